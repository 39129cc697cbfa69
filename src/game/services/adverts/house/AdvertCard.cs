using Zanth.Localization;
using Zanth.ResLoad;

namespace Zanth;

/// <summary>One of the game's own adverts. Its picture and its line of text are named after the id.</summary>
public sealed record AdvertCard(string Id, string TitleKey)
{
    public static IReadOnlyList<AdvertCard> All { get; } =
    [new("race", "home_race"), new("block", "select_block"), new("garage", "home_garage"), new("reveal", "reveal_title")];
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
