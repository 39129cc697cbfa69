using GameFramework.Runtime.Kits.UIKit;
using Zanth.Game.UI;

namespace Zanth;

/// <summary>One step of a tutorial: what the player shall touch, and what is said about it.</summary>
public sealed class GuidePanelData : UIPanelData
{
    public string? guideId,
        desKey;

    /// <summary>What shows above the dark.</summary>
    public List<RectTransform> allRect = [];

    /// <summary>A tap on any of them ends the step.</summary>
    public List<ScaleAniBtn_Zanth_Zanth> allBtn = [];
    public bool needDelay;

    /// <summary>Milliseconds.</summary>
    public int delay = 500;
    public bool hideHand;

    /// <summary>The words stand below the first button, and not above it.</summary>
    public bool down;

    /// <summary>From the button to the words.</summary>
    public float offset = 250;
    public bool clickAnywhere;

    /// <summary>The words stand beside the button.</summary>
    public bool bubble;

    /// <summary>0 and 1 choose a hand, 2 none.</summary>
    public int handType;

    /// <summary>All that the step is about is still there.</summary>
    internal bool IsValid
    {
        get
        {
            foreach (var element in allRect)
                if (!element.IsAlive())
                    return false;
            foreach (var button in allBtn)
                if (!button.IsAlive())
                    return false;
            return true;
        }
    }
}

/// <param name="endAll">Something that the step needs is gone: it was given up.</param>
public sealed record GuideEndEvent(string? guideId, bool endAll);
