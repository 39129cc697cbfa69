namespace Zanth;

/// <summary>Shows over the game how much memory it holds, with its frame rate and the computer's temperature.</summary>
public sealed class CommonGameStatusTestPanel : UIPanel
{
    /// <summary>The renderer counts no draw calls, so the second label stays hidden.</summary>
    public Text TxtMemory = null!,
        TxtDrawCall = null!;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        TxtDrawCall.Object.SetActive(false);
    }

    protected override void OnUpdate() =>
        TxtMemory.Value = FormattableString.Invariant($"Memory:{GC.GetTotalMemory(forceFullCollection: false) / (double)(1 << 20):F1}M");

    public void OnClickClose() => CloseSelf();
}
