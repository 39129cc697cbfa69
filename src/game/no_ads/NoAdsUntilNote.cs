using Zanth.Localization;

namespace Zanth.Game;

/// <summary>
/// Replaces the note below an offer of a year without adverts while such a period runs. It says when the period ends, so that nobody buys
/// another year because he thinks that the first one did not work.
/// </summary>
public sealed class NoAdsUntilNote : Component, ICanGetModel
{
    public LocalizationText_Zanth text_note = null!;

    protected override void OnCreate() => this.Hear<NoAdsRemainingTimeChangeEvent>(_ => Refresh());

    protected override void OnStart() => Refresh();

    void Refresh()
    {
        var props = this.GetModel<GamePropModel>();
        if (props.IsNoAdsLimitTimeOpen)
            text_note.Value = Localization_Zanth.Format("no_ads_until", LocalTimes.Day(props.NoAdsEndTime.Value));
        else
            text_note.UpdateText_Zanth();
    }
}
