namespace Garage;

/// <summary>The garage's texts whose number stands out in colour.</summary>
public static class GarageTexts
{
    const string Gold = "#FBCA19",
        Red = "#e91f0b";

    public static string WinUpTo(int gems) => Emphasize("garage_win_up_to", gems, Gold);

    /// <summary>Says why the die does not roll.</summary>
    public static string DiceLocked() =>
        GarageDataQuery.InstanceZanth.IsGarageComplete()
            ? Localization_Zanth.GetString_Zanth("garage_complete")
            : Emphasize("garage_dice_unlock", GlobalFunc.instance.GetDiceUnlockWrenches(), Gold);

    public static string GarageLocked() => Emphasize("garage_unlock_level", GlobalFunc.instance.GetGarageUnlockLevel(), Red);

    static string Emphasize(string key, int number, string colour) => Localization_Zanth.Format(key, $"<color={colour}>{number}</color>");
}
