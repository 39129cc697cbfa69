namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>An invisible hit area that receives pointer input or shields what lies below it.</summary>
public sealed class Empt4Raycast : HitArea;
