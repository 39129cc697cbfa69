using System.Runtime.CompilerServices;
using Newtonsoft.Json;

namespace Zanth.ResLoad;

/// <summary>Cuts sprite sheets into the inline sprites that texts name by number, and caches them for each settings file.</summary>
sealed class GlyphSheets(Func<TextAsset?> loadDefaultSettings)
{
    /// <param name="Cell">Width and height in pixels.</param>
    /// <param name="Height">This and the next two are parts of the text's size.</param>
    sealed record Setting(string Sheet, int[] Cell, int Columns, int Count, float Height, float Advance, float Depth);

    readonly ConditionalWeakTable<TextAsset, InlineIcon[]> cache = [];
    TextAsset? defaultSettings;

    public InlineIcon? Find(TextAsset? settings, string name)
    {
        settings ??= defaultSettings ??= loadDefaultSettings();
        if (settings == null || !int.TryParse(name, out int number))
            return null;
        return cache.GetValue(settings, Cut).ElementAtOrDefault(number);
    }

    static InlineIcon[] Cut(TextAsset file)
    {
        if (JsonConvert.DeserializeObject<Setting>(file.Text) is not { } s || Engine.Assets.Load<Texture>(s.Sheet) is not { } sheet)
            return [];
        return
        [
            .. from i in Enumerable.Range(0, s.Count)
            let cell = new Sprite(sheet, i % s.Columns * s.Cell[0], i / s.Columns * s.Cell[1], s.Cell[0], s.Cell[1])
            select new InlineIcon(cell, s.Height, s.Advance, s.Depth),
        ];
    }
}
