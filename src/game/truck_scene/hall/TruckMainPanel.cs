using GameFramework.Runtime.Kits.UIKit;
using Zanth.Localization;

namespace Zanth;

/// <summary>The truck hall's screen.</summary>
public sealed partial class TruckMainPanel : UIPanel, ICanGetModel
{
    public Text text_level = null!;
    public SceneObject enterGameBtn = null!;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        text_level.Value = string.Format(Localization_Zanth.GetString_Zanth("push_map_level_title"), this.GetModel<GameModel>().GetLevelProgress() + 1);
    }

    public void OnEnterGameBtnClick() => GameEnterFlowController.Instance.TryEnterGame(DealEntrance.HallPlay_NewDeal, recordAudioTime: true, stopMusic: true, increaseBlockClickCount: true);
    public void OnSettingBtnClick() => UIKit.OpenPanel(UICfg.MainSettingPanel, UILevel.Default);
}
