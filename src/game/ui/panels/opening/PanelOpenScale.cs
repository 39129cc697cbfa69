namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>Scales a panel up from a point when it opens, and swells and fades it when it closes.</summary>
public sealed class PanelOpenScale : Component
{
    /// <summary>The object to scale; the whole panel if unset.</summary>
    [Optional]
    public SceneObject? Container;

    bool mWithFade;

    Transform Scaled => Container.IsAlive() ? Container.Transform : Transform;

    public void Open(bool withFade)
    {
        Scaled.LocalScale = new(.01f);
        Scaled.ScaleTo(1, .35f).Ease(Ease.OutBack).Unscaled();
        mWithFade = withFade;
        if (withFade)
            Object.GetOrAdd<PanelOpenFade>().Open();
    }

    public void Close(Action closeEnd)
    {
        Scaled.ScaleTo(1.05f, .15f).Unscaled();
        if (mWithFade)
            Object.GetOrAdd<PanelOpenFade>().Close(closeEnd);
        else
            closeEnd();
    }
}
