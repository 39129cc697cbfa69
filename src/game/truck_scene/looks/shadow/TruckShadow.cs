namespace Zanth.Game;

/// <summary>A vehicle's soft ground shadow. Its camera renders only while parts move; the render texture keeps the last frame.</summary>
public sealed class TruckShadow : Component
{
    const string MainTex = "_MainTex";

    /// <summary>The shadow texture's resolution, which can be low because the shadow is blurred.</summary>
    const int PixelsPerMetre = 16;

    public Camera shadowCamera = null!;
    public MeshRenderer shadow = null!;

    RenderTexture? mRenderTexture;
    bool mRefreshOneFrame,
        isDrawn,
        follows;

    public void Init()
    {
        Object.SetLayerRecursively(TruckConst.TRUCK_SHADOW_LAYER);
        RefreshOneFrame();
    }

    /// <summary>Renders the shadow in every frame from now on.</summary>
    public void StartRefresh()
    {
        follows = true;
        EnableCamera();
    }

    /// <summary>Stops rendering after one more frame, because this frame's movement is not in the texture yet.</summary>
    public void StopRefresh()
    {
        if (follows)
            RefreshOneFrame();
        follows = false;
    }

    public void RefreshOneFrame()
    {
        mRefreshOneFrame = true;
        isDrawn = false;
        EnableCamera();
    }

    void EnableCamera()
    {
        shadowCamera.Object.SetActive(true);
        if (mRenderTexture != null)
            return;
        var metres = shadow.Transform.LocalScale;
        mRenderTexture = new((int)(metres.X * PixelsPerMetre), (int)(metres.Z * PixelsPerMetre), name: "_ShadowTexture");
        shadowCamera.Target = mRenderTexture;
        shadowCamera.Subject = Transform.Parent;
        shadow.Overrides = new("");
        shadow.Overrides.Set(MainTex, mRenderTexture);
        shadow.Object.SetActive(true);
    }

    // Cameras render after the late update, so the texture is ready only at the second call.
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
