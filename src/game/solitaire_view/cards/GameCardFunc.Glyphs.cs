/*
 * Looks up the inline glyphs for suits and values in fixed tables, and builds a whole card's text
 * from its index by joining the two lookups.
 */
using static Zanth.Common.GlyphCardSprite_Zanth;

namespace Zanth;

// These glyphs show cards as inline sprites in texts. Values run from 1 (ace) to 13; any other value has no glyph.

partial class GameCardFunc
{
    /// <summary>
    /// Indexed by the numeric value of CardSuit, so the order here must match that enum.
    /// </summary>
    static readonly string[] suitGlyphs = [Club_Zanth, Heart_Zanth, Spade_Zanth, Diamond_Zanth];
    static readonly string[] lightGlyphs =
    [
        LightA_Zanth,
        Light2_Zanth,
        Light3_Zanth,
        Light4_Zanth,
        Light5_Zanth,
        Light6_Zanth,
        Light7_Zanth,
        Light8_Zanth,
        Light9_Zanth,
        Light10_Zanth,
        LightJ_Zanth,
        LightQ_Zanth,
        LightK_Zanth,
    ];
    /// <summary>
    /// Position is the value minus 1, as in the other two value tables, so the order must stay ace
    /// to king.
    /// </summary>
    static readonly string[] blackGlyphs =
    [
        BlackA_Zanth,
        Black2_Zanth,
        Black3_Zanth,
        Black4_Zanth,
        Black5_Zanth,
        Black6_Zanth,
        Black7_Zanth,
        Black8_Zanth,
        Black9_Zanth,
        Black10_Zanth,
        BlackJ_Zanth,
        BlackQ_Zanth,
        BlackK_Zanth,
    ];
    static readonly string[] redGlyphs =
    [
        RedA_Zanth,
        Red2_Zanth,
        Red3_Zanth,
        Red4_Zanth,
        Red5_Zanth,
        Red6_Zanth,
        Red7_Zanth,
        Red8_Zanth,
        Red9_Zanth,
        Red10_Zanth,
        RedJ_Zanth,
        RedQ_Zanth,
        RedK_Zanth,
    ];

    /// <summary>
    /// ElementAtOrDefault gives null instead of throwing for an index outside the table, which then
    /// becomes an empty string.
    /// </summary>
    public string GetCardSuitGlyph(CardSuit suit) => suitGlyphs.ElementAtOrDefault((int)suit) ?? "";

    /// <summary>
    /// Value 13 reads element 12; value 0 gives index -1 and so an empty string.
    /// </summary>
    public string GetCardValueGlyph(int value, bool isBlack) => (isBlack ? blackGlyphs : redGlyphs).ElementAtOrDefault(value - 1) ?? "";

    [Unused]
    public string GetLightCardValueGlyph(int value) => lightGlyphs.ElementAtOrDefault(value - 1) ?? "";

    /// <summary>
    /// The remainder counts from 0 within a suit, hence the added 1: index 0 gives value 1, the
    /// ace.
    /// </summary>
    [Unused]
    public string GetCardSuitAndValueGlyph(int cardIndexId) =>
        GetCardSuitGlyph(GetCardSuitByCardIndexId(cardIndexId))
        + GetCardValueGlyph(cardIndexId % CardsOfSuit + 1, GetCardColorByCardIndexId(cardIndexId) == CardColor.Black);
}
