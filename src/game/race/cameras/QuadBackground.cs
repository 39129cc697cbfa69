namespace Race;

/// <summary>Fits the quad on its object, one metre square, to a camera's view, so that its texture covers the view undistorted.</summary>
public sealed class QuadBackground : Component
{
    /// <summary>The quad is this much higher than the view, so that rounding leaves no gap.</summary>
    const float Overlap = .01f;

    [Optional]
    public Camera? mainCamera;

    [Optional]
    public Texture? backgroundTexture;
    public float distance = 10;

    public void Set(Camera camera)
    {
        mainCamera = camera;
        Adjust();
    }

    protected override void OnEnable() => Adjust();

    protected override void OnScreenResize() => Adjust();

    void Adjust()
    {
        if (!mainCamera.IsAlive() || backgroundTexture == null)
            return;
        var eye = mainCamera.Transform;
        Transform.Position = eye.Position + eye.Forward * distance;
        Transform.Rotation = eye.Rotation;

        var screen = Engine.Screen.Size;
        var upperEdge = mainCamera.FromScreen(new(screen.X / 2, screen.Y, distance));
        float viewHeight = 2 * Vector3.Distance(upperEdge, Transform.Position) + Overlap,
            textureAspect = (float)backgroundTexture.Width / backgroundTexture.Height,
            height = viewHeight * MathF.Max(1, screen.X / screen.Y / textureAspect);
        Transform.LocalScale = new(height * textureAspect, height, 1);
    }
}
