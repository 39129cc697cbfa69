using GameFramework.Runtime.Base.Model;
using GameFramework.Runtime.Kits.UIKit;
using Tovak.Common;

namespace Pelvane.Gallery;

/// <summary>The samples of one feature. A subclass adds them in its constructor, and the gallery finds the subclass by itself.</summary>
abstract class SampleSet
{
    readonly Dictionary<Type, Sample> byPanel = [];

    public IReadOnlyDictionary<Type, Sample> ByPanel => byPanel;

    /// <example><code>Add&lt;CommonTipPanel&gt;(UILevel.Toast, () => new CommonTipData { TextID = "coming_soon" });</code></example>
    protected void Add<TPanel>(UILevel level, Func<IUIData>? data = null, Action<TPanel>? then = null)
        where TPanel : UIPanel => byPanel.Add(typeof(TPanel), new(level, data, then == null ? null : panel => then((TPanel)panel)));

    protected static T Model<T>()
        where T : class, IModel => GameArchitecture.Interface.GetModel<T>();
}
