using GameFramework.Runtime.Kits.UIKit;

namespace Zanth;

/// <param name="magicWorldPos">Where the wand acts.</param>
public sealed record GameMagicWandEffectPanelData(Vector3 magicWorldPos) : IUIData;
