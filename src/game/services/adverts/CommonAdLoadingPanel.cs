/// <summary>Takes all input between the request for an advert and its appearance. It closes by itself if the advert never comes.</summary>
public sealed class CommonAdLoadingPanel : UIPanel, Zanth.IBackKeyHandler
{
    /// <summary>An advert that comes at once is not preceded by a flash of this panel.</summary>
    const int HiddenSteps = 20;
    const int MaxSteps = 210;

    public SceneObject notice = null!;

    /// <summary>The fixed steps since the panel opened.</summary>
    int duration;

    protected override void OnFixedUpdate()
    {
        notice.SetActive(++duration > HiddenSteps);
        if (duration == MaxSteps)
            CloseSelf();
    }

    /// <summary>Swallows the key, which would otherwise close the panel that waits for its reward.</summary>
    public void OnBackKey() { }
}
