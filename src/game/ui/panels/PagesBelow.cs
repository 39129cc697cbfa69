namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>Fades out the pages whose titles and buttons would show around a smaller panel that lies over them.</summary>
public static class PagesBelow
{
    static readonly string[] pages =
    [
        UICfg.TruckNewRefitPanel,
        UICfg.TruckPreviewPanel,
        UICfg.TruckMultiSelectOnePanel,
        UICfg.GarageDicePanel,
    ];

    /// <summary>The panels that lie over them. The shop may open over the question for wrenches, and stay open longer.</summary>
    static readonly PerRun<HashSet<UIPanel>> covers = new(static () => []);

    public static void HideFor(UIPanel cover)
    {
        covers.Value.Add(cover);
        Fade(0);
    }

    public static void ShowAfter(UIPanel cover)
    {
        if (covers.Value.Remove(cover) && covers.Value.Count == 0)
            Fade(1);
    }

    static void Fade(float alpha)
    {
        foreach (string name in pages)
            if (UIKit.GetPanel(name) is UIPanel { State: not PanelState.Closed } page)
                page.Object.GetOrAdd<CanvasGroup>().FadeTo(alpha, PanelOpenFade.FadeSeconds).Unscaled();
    }
}
