namespace Zanth.Common;

/// <summary>Switches between several sprites or colours by index.</summary>
public sealed class SpriteAndColorSwitch : Component
{
    public List<Sprite> sprites = [];
    public List<Color> colors = [];

    /// <summary>The components to change. Each defaults to the one on this object when the template sets none.</summary>
    [Optional]
    public Image? img;

    [Optional]
    public SpriteRenderer? spriteRenderer;

    [Optional]
    public Text? text;

    /// <summary>A row that is filled before it is first shown has not been created yet, so this runs at each use.</summary>
    void FindTargets()
    {
        img ??= Object.Get<Image>();
        spriteRenderer ??= Object.Get<SpriteRenderer>();
        text ??= Object.Get<Text>();
    }

    public void RefreshView(int index) => SwitchSpriteByIndex(index);

    public void SwitchSpriteByIndex(int index)
    {
        FindTargets();
        if (!img.IsAlive() && !spriteRenderer.IsAlive() || !Has(sprites.Count, index, "sprite", " sprites "))
            return;
        if (img.IsAlive())
            img.Sprite = sprites[index];
        if (spriteRenderer.IsAlive())
            spriteRenderer.Sprite = sprites[index];
    }

    [Unused]
    public void SwitchColor(int index)
    {
        FindTargets();
        if (!text.IsAlive() && !img.IsAlive())
        {
            Log.Error($"SpriteAndColorSwitch {Name} 该组件没有 Image 和 Text 组件！");
            return;
        }
        if (!Has(colors.Count, index, "color", "颜色"))
            return;
        if (text.IsAlive())
            text.Color = colors[index];
        if (img.IsAlive())
            img.Color = colors[index];
    }

    bool Has(int count, int index, string kind, string missing)
    {
        if (index >= 0 && index < count)
            return true;
        Log.Error(
            count == 0
                ? $"SpriteAndColorSwitch {Name} 该组件没有配置{missing}！"
                : $"SpriteAndColorSwitch switch {kind} {Name} 下标 {index} 越界！"
        );
        return false;
    }
}
