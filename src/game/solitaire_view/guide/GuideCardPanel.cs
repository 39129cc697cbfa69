using System.Globalization;

namespace Zanth;

/// <summary>Types out the text of the first deal's tutorial, letter by letter.</summary>
public sealed class GuideCardPanel : UIPanel
{
    const float FadeSeconds = .2f,
        SecondsPerLetter = .01f;

    public CanvasGroup ctn_all = null!;
    public Text text_guideDes = null!;

    Routine? typing;

    public void RefreshDes(string desKey)
    {
        ChangeDesTipShowState(show: true);
        StopRoutine(typing);
        typing = StartRoutine(DoText(Localization_Zanth.GetString_Zanth(desKey)));
    }

    IEnumerator DoText(string des)
    {
        int[] letters = [.. StringInfo.ParseCombiningCharacters(des), des.Length];
        text_guideDes.Value = "";
        for (float start = Engine.Clock.Time; text_guideDes.Value != des; )
        {
            yield return null;
            text_guideDes.Value = des[..letters[Math.Min(letters.Length - 1, (int)((Engine.Clock.Time - start) / SecondsPerLetter))]];
        }
    }

    public void ChangeDesTipShowState(bool show)
    {
        Engine.Tweens.Kill(ctn_all);
        ctn_all.FadeTo(show ? 1 : 0, FadeSeconds);
    }

    public void OnClickSkipCardGuide() => KlondikeLogicalController.OnScreen?.klondikeGuideController.SkipGuide();
}
