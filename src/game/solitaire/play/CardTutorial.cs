namespace Zanth;

/// <summary>The tutorial of the first deal, as far as the rules have to know of it.</summary>
static class CardTutorial
{
    /// <summary>The preference with the current step, counted from 1. It is negative when the tutorial is over.</summary>
    public const string StepKey = "_GameCardGuideIndex";

    /// <summary>The player has left the tutorial on another computer, and it begins anew here with the first deal.</summary>
    const int Due = 0;

    public static bool IsRunning => Engine.Preferences.GetInt(StepKey) > 0;

    public static bool IsDue => Engine.Preferences.GetInt(StepKey, otherwise: -1) == Due;

    /// <summary>Whether this computer has explained the cards, or has dealt the player something else.</summary>
    public static bool HasBegun => Engine.Preferences.Has(StepKey) && !IsDue;

    /// <summary>Takes over from another computer whether the cards are still being explained to the player.</summary>
    public static void GoOn(bool learnsCards)
    {
        if (HasBegun)
            return;
        if (learnsCards)
            Engine.Preferences.Set(StepKey, Due);
        else
            Engine.Preferences.Delete(StepKey);
    }
}
