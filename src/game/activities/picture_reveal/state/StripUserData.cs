namespace Zanth;

/// <summary>The player's pictures and the state of the one in play, as they are stored.</summary>
public sealed class StripUserData
{
    public string curStripId = StripConst.DEFAULT_STRIP_ID;
    public Dictionary<string, bool> unlockStripData = [],
        completeStripData = [];

    /// <summary>The pictures that have been reached. The value is true until the player has seen the picture in the list.</summary>
    public Dictionary<string, bool> stripLevelToRedPointData = [];
    public bool haveRedPoint;

    /// <summary>The cloth types that have come off the current picture, in that order.</summary>
    public List<int> stripedCloth = [];

    /// <summary>The won deals that count towards pictures. It stops at the last picture's requirement.</summary>
    public int stripLevelCount;

    /// <summary>This member is part of the stored format, and has no effect.</summary>
    public int curStripLimitLevelCount;

    /// <summary>The indexes of the hidden items that have been found in the current picture, in that order.</summary>
    public Dictionary<int, bool> itemIndexToFindStateMap = [];

    /// <summary>The magnifier in the player's hand; see <see cref="StripConst"/>.</summary>
    public int magnifierState;
}
