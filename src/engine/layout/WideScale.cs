namespace Pelvane;

/// <summary>Enlarges its object in wide windows, as far as the object's width and what stands around it fit beside each other.</summary>
public sealed class WideScale : Component
{
    public float Most { get; set; } = 1;

    /// <summary>The width of what the object shows, before it is enlarged.</summary>
    public float Width { get; set; }

    /// <summary>The width that must stay free.</summary>
    public float Around { get; set; }

    protected override void OnEnable() => Fit();

    protected internal override void OnScreenResize() => Fit();

    void Fit() => Transform.LocalScale = new(Engine.Screen.IsWide ? Math.Min(Most, (Engine.Screen.Width - Around) / Width) : 1);
}
