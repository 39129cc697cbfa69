namespace Zanth;

/// <summary>Types out the text of the first deal's tutorial, letter by letter.</summary>
public sealed class GuideCardPanel : UIPanel, IBackKeyHandler
{
    const float FadeSeconds = .2f;

    public CanvasGroup ctn_all = null!;
    public Text text_guideDes = null!;

    protected override bool CoversPlay => false;

    protected override void OnInit(IUIData? uiData)
    {
        base.OnInit(uiData);
        // A step may come up just as the player is taken elsewhere, where nothing could close it.
        Hear<KlondikeClearCardsEventArgs>(_ => CloseSelf());
    }

    public void RefreshDes(string desKey)
    {
        ChangeDesTipShowState(show: true);
        text_guideDes.Type(Localization_Zanth.GetString_Zanth(desKey));
    }

    public void ChangeDesTipShowState(bool show)
    {
        Engine.Tweens.Kill(ctn_all);
        ctn_all.FadeTo(show ? 1 : 0, FadeSeconds);
    }

    public void OnClickSkipCardGuide() => KlondikeLogicalController.OnScreen?.klondikeGuideController.SkipGuide();

    public void OnBackKey() => OnClickSkipCardGuide();
}
