namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>An invisible place to touch, or to keep touches from what lies below.</summary>
public sealed class Empt4Raycast : HitArea;
