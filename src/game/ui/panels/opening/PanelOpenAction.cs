namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>How a panel comes and goes.</summary>
public enum PanelOpenAction
{
    None,
    Scale,
    Fade,
    Custom,
    ScaleWithOutFade,
}
