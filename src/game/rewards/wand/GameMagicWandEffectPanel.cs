namespace Zanth;

/// <param name="magicWorldPos">The world position of the effect.</param>
public sealed record GameMagicWandEffectPanelData(Vector3 magicWorldPos) : IUIData;

/// <summary>Shows a wand waving over the card that it fetches.</summary>
public sealed class GameMagicWandEffectPanel : UIPanel
{
    protected override void OnOpen(IUIData? uiData)
    {
        if (uiData is GameMagicWandEffectPanelData { magicWorldPos: var place } && Camera.Main is { } eye)
            Transform.Position = eye.ToScreen(place) with { Z = Transform.Position.Z };
        AudioKit.PlaySound(AudioRes.MAGIC_WAND);
    }
}
