using Newtonsoft.Json;

namespace Zanth.ResLoad;

/// <summary>One picture with many small ones that texts name by their number: card values and suits.</summary>
sealed class GlyphSheet(Func<TextAsset?> settings)
{
    /// <param name="Cell">Width and height in pixels.</param>
    /// <param name="Height">This and the next two are parts of the text's size.</param>
    sealed record Setting(string Sheet, int[] Cell, int Columns, int Count, float Height, float Advance, float Depth);

    InlineIcon[]? icons;

    public InlineIcon? Find(string name) =>
        int.TryParse(name, out int number) && (uint)number < (icons ??= Cut()).Length ? icons[number] : null;

    InlineIcon[] Cut()
    {
        if (
            settings() is not { } file
            || JsonConvert.DeserializeObject<Setting>(file.Text) is not { } s
            || Engine.Assets.Load<Texture>(s.Sheet) is not { } sheet
        )
            return [];
        return
        [
            .. from i in Enumerable.Range(0, s.Count)
            let cell = new Sprite(sheet, i % s.Columns * s.Cell[0], i / s.Columns * s.Cell[1], s.Cell[0], s.Cell[1])
            select new InlineIcon(cell, s.Height, s.Advance, s.Depth),
        ];
    }
}
