namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>The animation with which a panel opens and closes.</summary>
public enum PanelOpenAction
{
    None,
    Scale,
    Fade,
    Custom,
    ScaleWithOutFade,
}
