namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>The layers of the screen, from the lowest to the highest.</summary>
public enum UILevel
{
    AlwaysBottom = -3,
    Bg,
    Truck,
    AnimationUnder,
    TruckHallMenuItem,
    TruckHallMenu,
    GuideHand,
    TruckGuideOrStory,
    Default,
    PopUI,
    AnimationOn,
    Toast,
    Forward,
    Net,
    Top,
    CommonDebug = 100,
    BlockClickMask,
    Privacy,
}
