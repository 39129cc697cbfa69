namespace Zanth;

/// <summary>Leads a new player through the first moves.</summary>
public sealed class KlondikeGuideController(KlondikeLogicalController logicalController)
{
    readonly KlondikeLogicalController mKlondikeLogicalController = logicalController;

    /// <summary>The step on show, from 1; -1 when there is no guide.</summary>
    public PlayerPrefsIntProperty mCurGameGuideId { get; } = new("_GameCardGuideIndex", -1);

    public bool HaveGameGuide() => mCurGameGuideId.Value > 0;

    /// <param name="delay">Milliseconds.</param>
    public void CheckGameGuide(int delay, bool delayShowMask) { }
    public void CheckNextGameGuide(int delay) { }
}
