namespace Pelvane;

/// <summary>A line of text to be drawn into a picture.</summary>
public sealed class GlyphTextOverlayConfig
{
    public string text = "示例文字";
    public Vector2 size = new(400, 100), position = new(100, 100);
    public Color fontColor = Color.White;
    public float fontSize = 36;
    public AlignX alignment = AlignX.Center;
    public bool useOutline;
    public Color outlineColor = Color.Black;
    public float outlineWidth = .2f;
    public bool useShadow;
    public Vector2 shadowDistance = new(2, -2);
    public Color shadowColor = Color.Black with { A = .5f };
}
