namespace Zanth;

/// <summary>
/// Replays a recorded card game. In the truck hall it asks for the deal and the operations. At the table it performs them, one by one or by
/// itself.
/// </summary>
public sealed partial class MainOperationSimulatePanel : UIPanel, ICanGetModel, ICanSendEvent
{
    const string OperationKey = "TestLevelOperation";

    public SceneObject ctn_panelInput = null!,
        ctn_simulate = null!;

    GameModel Game => this.GetModel<GameModel>();

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        bool isForm = uiData is MainOperationSettingPanelData { isShowInputPanel: true };
        ctn_panelInput.SetActive(isForm);
        ctn_simulate.SetActive(!isForm);
        inputField_level.Value = Game.tempSimulateLevel.Value;
        inputField_step.Value = Game.tempSimulateOperationData.Value;
        if (!isForm)
            mKlondikeOperationRecord = GameStorageTool
                .LoadJson(OperationKey, Array.Empty<int>())
                .Select(KlondikeOperationRecord.ParseData)
                .ToList();
        MoveTo(Game.GetOperationRecordCount()); // A resumed game goes on where it was left.
        SetAuto(false);
    }

    public void OnCloseBtnClick() => CloseSelf();
}
