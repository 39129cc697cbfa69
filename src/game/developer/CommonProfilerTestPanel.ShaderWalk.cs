namespace Zanth;

// The rendering panel's walk through the 3D scenes, in which the graphics card compiles the shader variants that they use.
partial class CommonProfilerTestPanel
{
    const string Collectors = "truck/shaderVariantsCollector/",
        DissolvedWall = "garage_2/decoration/102_group.prefab";

    /// <summary>The walk and its click block outlive the panel, so both belong to the UI's root.</summary>
    public void OnClickCollectShaderVariants() => UIRoot.Instance.StartRoutine(CollectShaderVariants());

    static IEnumerator CollectShaderVariants()
    {
        var block = UIRoot.Instance.BlockClicks(UIRoot.Instance);
        try
        {
            if (Engine.Scenes.Active.Name != SceneRes.Truck)
                yield break;
            Place("ShaderVariantsCollector_Garage");
            if (Garage.GarageManager.InstanceZanth is { } garage && garage.GetGarageMaterialGroup(DissolvedWall) is { } wall)
                garage.StartRoutine(garage.garageWallAnimation.PlayAnimation(wall));
            yield return Wait.RealSeconds(2);

            AssetBundles.Runtime.ResLoad.ResourcesLoad.GetAssetBundle(AssetBundleRes.RaceSceneAb);
            yield return Engine.Scenes.Load(SceneRes.Race, AssetBundleRes.RaceSceneAb);
            yield return Wait.RealSeconds(1);
            GameQuality.InstanceZanth.SetRenderPipelineRenderScale(highRenderQuality: true);
            yield return Wait.RealSeconds(1);
            Place("RaceCamera");
            Place("ShaderVariantsCollector_Outside");
            yield return Wait.RealSeconds(2);

            yield return Engine.Scenes.Load(SceneRes.TruckDisplay);
            yield return Wait.RealSeconds(1);
            Place("ShaderVariantsCollector_Outside", Camera.Main?.Transform);
            yield return Wait.RealSeconds(1);
            // The scenes were loaded behind the back of the game's procedures, which now return to the hall.
            GameArchitecture.Interface.SendEvent(new RestartLoadEvent());
        }
        finally
        {
            block.Release();
        }
    }

    static void Place(string collector, Transform? parent = null) =>
        ResLoad_Zanth
            .InstanceZanth.GetAssetCache_Zanth_Zanth<SceneObject>(Collectors + collector, AssetBundleRes.TruckAb)
            ?.Instantiate(parent);
}
