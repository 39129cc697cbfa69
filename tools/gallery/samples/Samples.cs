using GameFramework.Runtime.Kits.UIKit;

namespace Pelvane.Gallery;

/// <summary>How the gallery opens a panel: on which level, with which data, and what it does to the open panel.</summary>
sealed record Sample(UILevel Level, Func<IUIData>? Data = null, Action<UIPanel>? Then = null);

/// <summary>The samples of every <see cref="SampleSet"/> in this program, found by reflection.</summary>
static class Samples
{
    static readonly Dictionary<Type, Sample> byPanel = typeof(SampleSet)
        .Assembly.GetTypes()
        .Where(static type => type.IsSubclassOf(typeof(SampleSet)))
        .SelectMany(static type => ((SampleSet)Activator.CreateInstance(type)!).ByPanel)
        .ToDictionary();

    /// <summary>A panel without a sample opens on the default level, without data.</summary>
    public static Sample For(UIPanel panel) => byPanel.GetValueOrDefault(panel.GetType()) ?? new(UILevel.Default);
}
