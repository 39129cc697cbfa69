/*
 * Maps card ranks and suits to rich-text sprite tags that can be put straight into a text. The
 * numbers run without a gap from 0 to 42: three sets of thirteen ranks, then four suits. They are
 * indexes into a set of sprites, so reordering those sprites changes what each tag draws.
 */
namespace Zanth.Common;

/// <summary>Rich-text tags that draw card values and suits as inline sprites.</summary>
public static class GlyphCardSprite_Zanth
{
    /// <summary>
    /// Within a set the index is the rank minus one, with the ace as 1 and the king as 13.
    /// </summary>
    public const string LightA_Zanth = "<sprite=0>",
        Light2_Zanth = "<sprite=1>",
        Light3_Zanth = "<sprite=2>",
        Light4_Zanth = "<sprite=3>",
        Light5_Zanth = "<sprite=4>",
        Light6_Zanth = "<sprite=5>",
        Light7_Zanth = "<sprite=6>",
        Light8_Zanth = "<sprite=7>",
        Light9_Zanth = "<sprite=8>",
        Light10_Zanth = "<sprite=9>",
        LightJ_Zanth = "<sprite=10>",
        LightQ_Zanth = "<sprite=11>",
        LightK_Zanth = "<sprite=12>";

    /// <summary>
    /// This set starts at 13, so the queen, rank 12, is 13 + 11 = 24.
    /// </summary>
    public const string BlackA_Zanth = "<sprite=13>",
        Black2_Zanth = "<sprite=14>",
        Black3_Zanth = "<sprite=15>",
        Black4_Zanth = "<sprite=16>",
        Black5_Zanth = "<sprite=17>",
        Black6_Zanth = "<sprite=18>",
        Black7_Zanth = "<sprite=19>",
        Black8_Zanth = "<sprite=20>",
        Black9_Zanth = "<sprite=21>",
        Black10_Zanth = "<sprite=22>",
        BlackJ_Zanth = "<sprite=23>",
        BlackQ_Zanth = "<sprite=24>",
        BlackK_Zanth = "<sprite=25>";

    /// <summary>
    /// This set starts at 26, so the seven is 26 + 6 = 32.
    /// </summary>
    public const string RedA_Zanth = "<sprite=26>",
        Red2_Zanth = "<sprite=27>",
        Red3_Zanth = "<sprite=28>",
        Red4_Zanth = "<sprite=29>",
        Red5_Zanth = "<sprite=30>",
        Red6_Zanth = "<sprite=31>",
        Red7_Zanth = "<sprite=32>",
        Red8_Zanth = "<sprite=33>",
        Red9_Zanth = "<sprite=34>",
        Red10_Zanth = "<sprite=35>",
        RedJ_Zanth = "<sprite=36>",
        RedQ_Zanth = "<sprite=37>",
        RedK_Zanth = "<sprite=38>";

    /// <summary>
    /// The suits follow the last king, in the order club, heart, spade, diamond.
    /// </summary>
    public const string Club_Zanth = "<sprite=39>",
        Heart_Zanth = "<sprite=40>",
        Spade_Zanth = "<sprite=41>",
        Diamond_Zanth = "<sprite=42>";
}
