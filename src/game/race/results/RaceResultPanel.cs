namespace Race.UI;

public sealed class RaceWinPanel : RaceResultPanel;

public sealed class RaceLosePanel : RaceResultPanel;

/// <summary>Shows both runs of a race side by side, and the trophies that it has earned.</summary>
public abstract class RaceResultPanel : UIPanel, ICanGetModel, IBackKeyHandler
{
    public RaceResultItem player = null!,
        opponent = null!;
    public Text textTrophy = null!;
    public SceneObject trophyNode = null!;

    /// <summary>It takes the trophies' place after the tutorial race, which shows no figures.</summary>
    public SceneObject practiceNote = null!;

    /// <summary>Continue does nothing until the race's end has fetched what the race hall needs.</summary>
    [Runtime]
    public bool CanClose { get; set; }

    /// <summary>Builds both panels before the race, so that the finish does not stall.</summary>
    public static void OpenBothHidden()
    {
        foreach (string name in (string[])[UICfg.RaceWinPanel, UICfg.RaceLosePanel])
        {
            UIKit.OpenPanel(name);
            UIKit.HidePanel(name);
        }
    }

    public override void Show()
    {
        base.Show();
        Object.Get<ClipPlayer>()?.Play();
    }

    public void Set(RaceResultData data, int changeCup, bool isGuiding)
    {
        UIRoot.Instance.IgnoreLatePress();
        player.Set(data.playerData);
        opponent.Set(data.opponentData);
        trophyNode.SetActive(!isGuiding);
        practiceNote.SetActive(isGuiding);
        textTrophy.Value = $"{changeCup}";
        trophyNode.Transform.Find("plus")?.Object.SetActive(changeCup > 0);
    }

    public void OnClickContinue()
    {
        if (!CanClose)
            return;
        CanClose = false;
        // It fades while the door comes down, or the bright street would flash up between them.
        Object.GetOrAdd<CanvasGroup>().FadeTo(0, PanelOpenFade.FadeSeconds).Unscaled().OnComplete(CloseSelf);
        RaceSimulator.Instance?.Exit();
        var hasContinuedBefore = this.GetModel<RaceModel>().resultPanelContinue;
        if (hasContinuedBefore.Value)
            return;
        hasContinuedBefore.Value = true;
        Engine.Preferences.Flush();
        RaceHallManager.Instance.TrackGuideStep(buttonType: 5);
    }

    public void OnBackKey() => OnClickContinue();
}
