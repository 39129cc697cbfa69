using System.Globalization;

namespace Pelvane;

/// <summary>What a won level, an advert or a roll of the lucky die has brought.</summary>
/// <param name="Level">How many levels of its game were won with it. A copy that has as many may hold the win already.</param>
/// <param name="Advert">The kind of advert that has brought it, or <see cref="PropSource.dice"/>.</param>
/// <param name="Claim">Names the reward of an advert or a roll, since no number of levels tells whether a copy holds it.</param>
/// <param name="IsForCoupon">Whether the player has given a coupon in place of watching the advert.</param>
/// <param name="Stake">The wrenches that a roll has cost.</param>
sealed record RecentGain(
    bool IsOfBlockPuzzle,
    int Level,
    GamePropId Prop,
    int Count,
    PropSource Advert = default,
    string? Claim = null,
    bool IsForCoupon = false,
    int Stake = 0
)
{
    public PropSource Source => Claim == null ? PropSource.outputWin : Advert;

    public bool IsPossible =>
        Prop is GamePropId.WrenchToken or GamePropId.Gem
        && this is { Level: >= 0, Count: >= 0 }
        && (Claim == null || (Stake > 0 ? Advert == PropSource.dice : IsOfAdvert(Advert)));

    /// <summary>
    /// Tells another computer what an advert or a roll has brought, behind the name of its reward. Earlier versions pass over a name with a stake.
    /// </summary>
    public string Description =>
        FormattableString.Invariant($"{(int)Prop}.{Count}.{(int)Advert}.{(IsForCoupon ? 1 : 0)}{(Stake > 0 ? $".{Stake}" : "")}");

    public static bool IsOfAdvert(PropSource source) =>
        source is PropSource.rewardFromWinGame or PropSource.rewardAdFromLack or PropSource.garageAd;

    /// <summary>
    /// Returns the gain that a claim in another computer's progress names, or null for other claims and for adverts of earlier versions, which do
    /// not tell what they have brought.
    /// </summary>
    public static RecentGain? Read(string claim)
    {
        string[] parts = claim.Split('.');
        var gain = GrantedClaims.MarkOf(claim) switch
        {
            GrantedClaims.AdvertMark when parts.Length is 6 or 7 => new RecentGain(
                IsOfBlockPuzzle: false,
                Level: 0,
                (GamePropId)Number(2),
                Number(3),
                (PropSource)Number(4),
                claim,
                IsForCoupon: Number(5) == 1,
                Stake: parts.Length == 7 ? Number(6) : 0
            ),
            GrantedClaims.CouponMark => new(
                IsOfBlockPuzzle: false,
                Level: 0,
                GamePropId.WrenchToken,
                Count: 0,
                PropSource.rewardAdFromLack,
                claim,
                IsForCoupon: true
            ),
            LevelGains.Mark when parts.Length == 4 && parts[1].Length > 1 => new(
                LevelGains.IsOfBlockPuzzle(parts[1]),
                int.TryParse(parts[1].AsSpan(1), CultureInfo.InvariantCulture, out int level) ? level : -1,
                (GamePropId)Number(2),
                Number(3)
            ),
            _ => null,
        };
        return gain is { IsPossible: true } ? gain : null;

        int Number(int part) => int.TryParse(parts[part], CultureInfo.InvariantCulture, out int number) ? number : -1;
    }
}
