namespace Zanth;

/// <summary>The tutorial of the first deal, as far as the rules have to know of it.</summary>
static class CardTutorial
{
    /// <summary>The preference with the current step, counted from 1. It is negative when the tutorial is over.</summary>
    public const string StepKey = "_GameCardGuideIndex";

    public static bool IsRunning => Engine.Preferences.GetInt(StepKey) > 0;

    /// <summary>Whether this computer has explained the cards, or has dealt the player something else.</summary>
    public static bool HasBegun => Engine.Preferences.Has(StepKey);
}
