namespace Game.UI.common;

/// <summary>The thumbnail of a picture in the feedback form, which owns the texture.</summary>
public sealed class ScreenshotItem : Component
{
    public Image img_screenshot = null!;
    public FeedbackComponent feedbackComponent = null!;

    Texture mTexture = null!;

    /// <summary>The picture covers the whole thumbnail, whose mask cuts off the rest.</summary>
    public void Init(Texture texture)
    {
        mTexture = texture;
        var sprite = new Sprite(texture);
        img_screenshot.Sprite = sprite;
        img_screenshot.Rect.Size = sprite.Size * MathF.Max(Rect.Width / sprite.Width, Rect.Height / sprite.Height);
    }

    public void OnBtnShowScreenshotClick() =>
        UIKit.OpenPanel(UICfg.ShowScreenshotPanel, uiData: new ShowScreenshotPanelData { screenshot = img_screenshot.Sprite });

    public void OnBtnDeleteClick()
    {
        feedbackComponent.DeleteTexture(mTexture);
        Object.Destroy();
    }
}
