namespace Zanth;

/// <summary>One tutorial step: the elements that the player is to touch, and the explaining text.</summary>
public sealed class GuidePanelData : UIPanelData
{
    public string? guideId,
        desKey;

    /// <summary>The elements that are shown above the dimming mask.</summary>
    public List<RectTransform> allRect = [];

    /// <summary>The target buttons. A tap on any of them ends the step.</summary>
    public List<ScaleAniBtn_Zanth_Zanth> allBtn = [];
    public bool needDelay;

    /// <summary>The delay before the step is shown, in milliseconds.</summary>
    public int delay = 500;

    /// <summary>Whether an arrow replaces the hand, which has no room below a button at the lower edge of the screen.</summary>
    public bool hideHand;

    /// <summary>Whether the text is placed below the first button instead of above it.</summary>
    public bool down;

    /// <summary>Whether the text is placed at the upper edge of the screen, clear of the vehicle.</summary>
    public bool atTop;

    /// <summary>The distance from the button to the text.</summary>
    public float offset = 250;
    public bool clickAnywhere;

    /// <summary>Whether the scene stays bright, because the player is to judge how something looks in it.</summary>
    public bool isBright;

    /// <summary>Whether Escape ends it for good, because it only points at something that the player will find anyway.</summary>
    public bool isOnlyPointer;

    /// <summary>What Escape does in place of putting the step off, because the game stands still until the player has done it.</summary>
    public Action? onBackKey;

    /// <summary>Whether the text is shown in a speech bubble beside the button.</summary>
    public bool bubble;

    /// <summary>The pointing hand: 0 and 1 choose one, 2 shows none.</summary>
    public int handType;
}
