using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth;

// The debug panel's ways to the other developer panels, and its tools for adverts and the picture's quality.
partial class CommonDebugPanel
{
    const int SharpestTextures = 9;

    /// <summary>Whether <see cref="SetAnisoLevel"/> sharpens slanted textures, rather than returning them to plain filtering.</summary>
    public bool mTestTruck;

    // ---- other panels; they lie below this one, so its tools make room ----

    public void OnOpenProfilerTestClick() => Open(UICfg.ProfilerTestPanel);

    public void OnOpenGameStatusTestClick()
    {
        if (!UIKit.IsOpen(UICfg.GameStatusTestPanel))
            Open(UICfg.GameStatusTestPanel, UILevel.Top);
    }

    public void OnClickChangeServer() => Open(UICfg.CommonChangeServerPanel);

    public void OnClickBlockDebugBtn() => Open(PrefabRes_Zanth.BLOCK_DEBUG_PANEL);

    public void OnOpenRaceBotEditorClick()
    {
        TruckMainPanel.Current?.ToggleRaceBotEditor();
        ctn_testBtnScroll.SetActive(false);
    }

    void Open(string panel, UILevel level = UILevel.Default, IUIData? uiData = null)
    {
        UIKit.OpenPanel(panel, level, uiData: uiData);
        ctn_testBtnScroll.SetActive(false);
    }

    /// <summary>Opens the replay of a recorded deal, which begins in the hall.</summary>
    public void OnClickStartSimulate()
    {
        if (!IsAt(SceneRes.Truck) || UIKit.IsOpen(UICfg.MainOperationSimulatePanel))
            return;
        Game.isSimulateLevel = false;
        Open(UICfg.MainOperationSimulatePanel, uiData: new MainOperationSettingPanelData(isShowInputPanel: true));
    }

    public void OnClickAllLog() => DebugSettings.Instance.ToggleLogDebugView();

    // ---- adverts ----

    public void OnCommonTestBtnClick() =>
        AdSdk_Zanth.Instance.ShowAd(new(ENUM_AD_TYPE_Zanth.Reward_Zanth, ENUM_AD_LOCATION_Zanth.DefaultLoadAd));

    public void AdTest() => AdSdk_Zanth.Instance.CurAdSdkZanthZanth?.ShowMediationDebugger();

    public void ResetCmp() => Platform.Instance.GoogleUMPResetConsent();

    // ---- quality ----

    /// <summary>Switches between a 3D picture in full and in reduced resolution.</summary>
    public void ChangeGameQuality() =>
        GameQuality.InstanceZanth.SetRenderPipelineRenderScale(highRenderQuality: Engine.Quality.RenderScale < 1);

    /// <summary>Sets how sharp the textures of the vehicle and the garage stay where they are seen at a slant.</summary>
    public void SetAnisoLevel()
    {
        var hall = TruckManager.InstanceZanth;
        var textures = new[] { hall.CurTruck?.Object, hall.truckRoot.IsAlive() ? hall.truckRoot.garage?.Object : null }
            .OfType<SceneObject>()
            .SelectMany(static root => SceneTextures.Of(root));
        foreach (var texture in textures)
            texture.AnisoLevel = mTestTruck ? SharpestTextures : 1;
    }
}
