namespace Zanth.Game;

/// <summary>A vehicle's soft shadow on the ground. Its camera works only while parts move; the patch keeps the last picture.</summary>
public sealed class TruckShadow : Component
{
    const string MainTex = "_MainTex";

    /// <summary>It is blurred anyway.</summary>
    const int PixelsPerMetre = 16;

    public Camera shadowCamera = null!;
    public MeshRenderer shadow = null!;

    RenderTexture? mRenderTexture;
    bool mRefreshOneFrame,
        isDrawn,
        follows;

    public void Init() => RefreshOneFrame();

    /// <summary>Follows every move from now on.</summary>
    public void StartRefresh()
    {
        follows = true;
        Wake();
    }

    /// <summary>Rests after one more picture: what moved in this frame is not in the last one yet.</summary>
    public void StopRefresh()
    {
        if (follows)
            RefreshOneFrame();
        follows = false;
    }

    public void RefreshOneFrame()
    {
        (mRefreshOneFrame, isDrawn) = (true, false);
        Wake();
    }

    void Wake()
    {
        shadowCamera.Object.SetActive(true);
        if (mRenderTexture != null)
            return;
        var metres = shadow.Transform.LocalScale;
        mRenderTexture = new((int)(metres.X * PixelsPerMetre), (int)(metres.Z * PixelsPerMetre), name: "_ShadowTexture");
        (shadowCamera.Target, shadowCamera.Subject) = (mRenderTexture, Transform.Parent);
        shadow.Overrides = new("");
        shadow.Overrides.Set(MainTex, mRenderTexture);
        shadow.Object.SetActive(true);
    }

    // Cameras draw after this, so the second call is the first behind the picture.
    protected override void OnLateUpdate()
    {
        if (!mRefreshOneFrame)
            return;
        if (isDrawn)
        {
            mRefreshOneFrame = false;
            shadowCamera.Object.SetActive(follows);
        }
        isDrawn = true;
    }

    protected override void OnDestroy() => mRenderTexture?.Release();
}
