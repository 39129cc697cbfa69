using GameFramework.Runtime.Kits.UIKit;
using Zanth;
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Pelvane.Gallery;

/// <summary>How panels are opened here: on which level, with which data, and what is done to them then. One without an entry gets none.</summary>
static partial class Samples
{
    public sealed record Sample(UILevel Level, Func<IUIData>? Data = null, Action<UIPanel>? Then = null);

    static readonly Dictionary<Type, Sample> all = [];

    /// <example><code>Add&lt;CommonTipPanel&gt;(UILevel.Toast, () => new CommonTipData { TextID = "coming_soon" });</code></example>
    static void Add<TPanel>(UILevel level, Func<IUIData>? data = null, Action<TPanel>? then = null) where TPanel : UIPanel =>
        all[typeof(TPanel)] = new(level, data, then == null ? null : panel => then((TPanel)panel));

    static Samples()
    {
        Add<ListPanel>(UILevel.Default);
        AddShell();
        Add<SheetPanel>(UILevel.Default, then: static sheet => sheet.Press());
        Add<CommonGameSelectTipPanel>(UILevel.Default, static () =>
        {
            Tovak.Common.GameArchitecture.Interface.GetModel<GameModel>().SupportGame.supportgames = [1, 2];
            return new CommonGameSelectTipPanelData();
        });
        Add<AdvertPanel>(UILevel.Top, static () => new AdvertPanelData(ENUM_AD_LOCATION_Zanth.ShowMagicWandAds, static () => { }));
    }

    public static Sample For(UIPanel panel) => all.GetValueOrDefault(panel.GetType()) ?? new(UILevel.Default);
}
