namespace Zanth.Common;

/// <summary>Enlarges an image that was designed for one aspect ratio, so that it covers a screen of another.</summary>
public sealed class FitImageToScreen : Component
{
    public RectTransform imgRect = null!;
    public float mDesignWidth = 1080,
        mDesignHeight = 1920;

    protected override void OnCreate()
    {
        var screen = Engine.Screen.Size;
        var size = imgRect.Size;
        float shape = screen.Y / screen.X,
            design = mDesignHeight / mDesignWidth;
        if (design < shape)
            imgRect.Size = size * (mDesignWidth * shape / mDesignHeight);
        else if (size.Y / size.X > shape && design > shape)
            imgRect.Size = size * (size.Y / shape / size.X);
    }
}
