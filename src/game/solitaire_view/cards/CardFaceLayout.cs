using Newtonsoft.Json;

namespace Zanth;

/// <summary>The layout of a card face: a rectangle for each part, in points from the card's upper left corner.</summary>
public sealed class CardFaceLayout
{
    static readonly PerRun<Dictionary<string, CardFaceLayout>> known = new(static () => []);

    readonly Dictionary<string, float[]> places;

    CardFaceLayout(Dictionary<string, float[]> places) => this.places = places;

    public static CardFaceLayout Of(string faceId)
    {
        if (known.Value.TryGetValue(faceId, out var layout))
            return layout;
        if (ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<TextAsset>($"card_face_{faceId}/layout") is not { } file)
            return new([]);
        return known.Value[faceId] = new(JsonConvert.DeserializeObject<Dictionary<string, float[]>>(file.Text)!);
    }

    public bool Has(string part) => places.ContainsKey(part);

    /// <summary>Moves and scales a sprite into the part's rectangle, whatever the sprite's size.</summary>
    /// <param name="room">How much of the card is seen, from its upper edge. A part that does not fit gets smaller.</param>
    public void Place(SpriteRenderer figure, string part, float room = float.PositiveInfinity)
    {
        if (!places.TryGetValue(part, out var place) || !places.TryGetValue("card", out var card) || figure.Sprite is not { } sprite)
            return;
        var (x, y) = (place[0], place[1]);
        float share = Math.Clamp((room - y) / place[3], .1f, 1),
            width = place[2] * share,
            height = place[3] * share;
        figure.Transform.LocalPosition =
            new Vector3(x + (width - card[0]) / 2, (card[1] - height) / 2 - y, 0) / GameConfig_Zanth.PixelsPerUnit_Zanth;
        figure.Transform.LocalScale = new(
            width * sprite.PixelsPerUnit / (GameConfig_Zanth.PixelsPerUnit_Zanth * sprite.Width),
            height * sprite.PixelsPerUnit / (GameConfig_Zanth.PixelsPerUnit_Zanth * sprite.Height),
            1
        );
    }

    /// <summary>Fits a UI element into the part's rectangle, on a parent card of any size.</summary>
    public void Place(RectTransform figure, string part)
    {
        if (!places.TryGetValue(part, out var place) || !places.TryGetValue("card", out var card) || figure.Parent is not RectTransform on)
            return;
        float scale = on.Width / card[0];
        figure.SetAnchors(new(0, 1));
        figure.Pivot = new(0, 1);
        figure.Size = new Vector2(place[2], place[3]) * scale;
        figure.At = new Vector2(place[0], -place[1]) * scale;
    }
}
