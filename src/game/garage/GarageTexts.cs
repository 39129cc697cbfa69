namespace Garage;

/// <summary>The garage's texts whose number stands out in colour.</summary>
public static class GarageTexts
{
    const string Gold = "#FBCA19",
        Red = "#e91f0b";

    public static string WinUpTo(int gems) => Emphasize("garage_win_up_to", gems, Gold);

    /// <summary>Says how many wrenches the die needs.</summary>
    public static string DiceLocked() => Emphasize("garage_dice_unlock", GlobalFunc.instance.GetDiceUnlockWrenches(), Gold);

    public static string GarageLocked() => Emphasize("garage_unlock_level", GlobalFunc.instance.GetGarageUnlockLevel(), Red);

    static string Emphasize(string key, int number, string colour) => Localization_Zanth.Format(key, $"<color={colour}>{number}</color>");
}
