namespace Zanth;

/// <summary>One of the game's own adverts, for one of its modes. Its picture and its line of text are named after the id.</summary>
/// <param name="IsNews">Whether the mode is open to the player, who has never played it.</param>
public sealed record AdvertCard(string Id, string TitleKey, Func<bool> IsBeingPlayed, Func<bool> IsNews)
{
    public static IReadOnlyList<AdvertCard> All { get; } =
    [
        new(
            "race",
            "home_race",
            static () => Engine.Scenes.Active.Name == SceneRes.Race,
            static () => RaceDataQuery.InstanceZanth.IsNews()
        ),
        new(
            "block",
            "select_block",
            static () => Engine.Scenes.Active.Name == SceneRes.BlockGame,
            static () => GameArchitecture.Interface.GetModel<GameModel>().IsBlockGameNews()
        ),
        new("garage", "home_garage", static () => UIKit.IsOpen(UICfg.GarageMainPanel), static () => GarageDataQuery.InstanceZanth.IsNews()),
        new(
            "reveal",
            "reveal_title",
            static () =>
                UIKit.IsOpen(UICfg.StripMainPanel) || Engine.Scenes.Active.Name == SceneRes.Game && StripDataQuery.instance.IsPictureDeal,
            static () => StripDataQuery.instance.IsNews()
        ),
    ];

    /// <summary>Whether there is anything to tell a player who has not asked for an advert.</summary>
    public static bool HasNews => All.Any(static card => card.IsNewsNow);

    bool IsNewsNow => IsNews() && !IsBeingPlayed();

    /// <summary>Goes round the cards from a position, which it advances, and passes over the mode that the player is in.</summary>
    public static AdvertCard Next(ref int position) => Next(ref position, static card => !card.IsBeingPlayed())!;

    /// <summary>Goes round the cards that are news to the player. Returns null when there are none.</summary>
    public static AdvertCard? NextNews(ref int position) => Next(ref position, static card => card.IsNewsNow);

    static AdvertCard? Next(ref int position, Func<AdvertCard, bool> fits)
    {
        for (int tried = 0; tried < All.Count; tried++)
            if (All[position++ % All.Count] is var card && fits(card))
                return card;
        return null;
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
