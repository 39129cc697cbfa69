namespace Pelvane;

/// <summary>Scales a background to cover the canvas or the camera's view, and keeps its aspect ratio.</summary>
public sealed class BGUniformToFill : Component
{
    /// <summary>The size of the background's texture, which gives its aspect ratio.</summary>
    public Vector2 textureSize = new(100);

    /// <summary>Whether to scale the transform instead of resizing the rectangle.</summary>
    public bool imageScaleMode;

    bool isBuilt;

    protected override void OnStart() => Build();

    protected override void OnEnable()
    {
        // The screen may have been resized while the picture was hidden.
        if (isBuilt)
            Build();
    }

    protected override void OnScreenResize() => Build();

    protected override void OnResize()
    {
        if (Object.ActiveInHierarchy)
            Build();
    }

    public void Build()
    {
        isBuilt = true;
        if (Object.Get<Image>() != null && Transform.Parent?.Object.GetInParents<Canvas>() is { } canvas)
        {
            var cover = textureSize * Covering(canvas.Rect.Size);
            if (imageScaleMode)
                Transform.LocalScale = new(cover / Rect.Size, 1);
            else
                Rect.Size = cover;
        }
        if (Object.Get<SpriteRenderer>() is { Sprite: { } sprite } && Camera.Main is { } eye)
        {
            var corner = eye.FromScreen(new(Engine.Screen.Size, eye.Near));
            float scale = Covering(new Vector2(corner.X, corner.Y) * 2);
            Transform.LocalScale = new(textureSize * scale / (new Vector2(sprite.Width, sprite.Height) / sprite.PixelsPerUnit), scale);
        }
    }

    float Covering(Vector2 view) => Math.Max(view.X / textureSize.X, view.Y / textureSize.Y);
}
