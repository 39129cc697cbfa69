namespace Zanth;

/// <summary>One of the game's own adverts. Its picture and its line of text are named after the id.</summary>
public sealed record AdvertCard(string Id, string TitleKey, Func<bool> IsBeingPlayed)
{
    public static IReadOnlyList<AdvertCard> All { get; } =
    [
        new("race", "home_race", static () => Engine.Scenes.Active.Name == SceneRes.Race),
        new("block", "select_block", static () => Engine.Scenes.Active.Name == SceneRes.BlockGame),
        new("garage", "home_garage", static () => UIKit.IsOpen(UICfg.GarageMainPanel)),
        new("reveal", "reveal_title", static () => Engine.Scenes.Active.Name == SceneRes.Game && StripDataQuery.instance.IsPictureDeal),
    ];

    /// <summary>Goes round the cards from a position, which it advances, and passes over the mode that the player is in.</summary>
    public static AdvertCard Next(ref int position)
    {
        var card = All[position++ % All.Count];
        return card.IsBeingPlayed() ? All[position++ % All.Count] : card;
    }
}

/// <summary>Shows an <see cref="AdvertCard"/>, in the panel and in the banner.</summary>
public sealed class AdvertCardView : Component
{
    public Image picture = null!;
    public LocalizationText_Zanth title = null!,
        line = null!;

    public void Show(AdvertCard card)
    {
        picture.Sprite = ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<Sprite>($"common/UI/texture/ad/{card.Id}.png");
        title.ChangeKey_Zanth(card.TitleKey);
        line.ChangeKey_Zanth($"ad_{card.Id}_line");
    }
}
