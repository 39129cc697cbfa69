namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>
/// Fades out the sheet of a panel while another panel's sheet lies over it. Two sheets of different sizes would both show their edges. A panel may
/// do the same to the sheets below without having one.
/// </summary>
sealed class CoveredPanels
{
    const float FadeSeconds = .15f;

    readonly List<UIPanel> sheets = [],
        covers = [];
    readonly HashSet<UIPanel> covered = [];

    /// <summary>Compares the open panels with those that are faded out. Called every frame, because panels open and close in many ways.</summary>
    public void Check()
    {
        sheets.Clear();
        covers.Clear();
        // The table's own enumerator would allocate in every frame.
        foreach (var named in UIKit.Table.HostObjectNameIndex.Dictionary.Values)
        foreach (var open in named)
        {
            if (open is not UIPanel panel)
                continue;
            bool hasSheet = HasSheet(panel);
            if (hasSheet)
                sheets.Add(panel);
            if (hasSheet || panel is { hidesSheets: true, State: PanelState.Opening or PanelState.Show } && panel.IsAlive())
                covers.Add(panel);
        }
        if (covers.Count < 2 && covered.Count == 0)
            return;
        covered.RemoveWhere(static panel => !panel.IsAlive());
        foreach (var panel in sheets)
            if (covers.Exists(other => IsAbove(other, panel)) ? covered.Add(panel) : covered.Remove(panel))
                panel.scaleContainer!.Object.GetOrAdd<CanvasGroup>().FadeTo(covered.Contains(panel) ? 0 : 1, FadeSeconds).Unscaled();
    }

    /// <summary>Whether another panel's sheet lies over a panel, which need not have one itself.</summary>
    public bool HasSheetAbove(UIPanel panel) => sheets.Exists(other => HasSheet(other) && IsAbove(other, panel));

    static bool HasSheet(UIPanel panel) =>
        panel is { State: PanelState.Opening or PanelState.Show, IsSheetHidden: false }
        && panel.IsAlive()
        && panel.scaleContainer.IsAlive();

    static bool IsAbove(UIPanel a, UIPanel b) => (a.Info!.Level, a.Transform.Index).CompareTo((b.Info!.Level, b.Transform.Index)) > 0;
}
