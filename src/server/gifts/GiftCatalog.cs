using Zanth.Common;

namespace Pelvane.Server;

/// <summary>How a node is claimed. Games read these numbers as "buytype".</summary>
internal enum GiftKind
{
    Free = 1,
    Advert = 2,
    Paid = 3,
}

/// <param name="num">The count, or the seconds of a timed prop.</param>
internal sealed record GiftProp(int id, int num);

internal sealed record Gift(GiftKind Kind, string ProductId, GiftProp[] Award);

/// <summary>Lists the chains that the periods run in turn. Paid orders name their node by period and index, so released chains stay.</summary>
internal static class GiftCatalog
{
    // Each chain starts with six nodes that cost no money, and each paid node gives more than the shop does for its price.
    static readonly Gift[][] chains =
    [
        [
            Free(Wrenches(5)),
            Free(Gems(15)),
            Advert(Wrenches(10), Gems(10)),
            Free(Wands(1)),
            Advert(DoubleWrenches(minutes: 10)),
            Free(Wrenches(5), Coupons(1)),
            Paid(ProductId.CAEGO_TREASURE_1, Wrenches(40), Gems(30)),
            Free(DoubleWrenches(minutes: 30)),
            Advert(Gems(30), Wands(1)),
            Free(Wrenches(15), Coupons(1)),
            Paid(ProductId.CAEGO_TREASURE_2, Wrenches(220), Gems(120), Wands(3)),
            Free(DoubleWrenches(minutes: 60)),
            Advert(Wrenches(30), Gems(30)),
            Free(Wrenches(40), Gems(60), Coupons(3)),
        ],
        [
            Free(Gems(15)),
            Advert(Wrenches(15)),
            Free(DoubleWrenches(minutes: 10)),
            Free(Wrenches(5), Gems(10)),
            Advert(Wands(1), Gems(10)),
            Free(Coupons(1)),
            Paid(ProductId.CAEGO_TREASURE_5, Wrenches(80), Gems(60)),
            Free(Wands(2)),
            Advert(DoubleWrenches(minutes: 30)),
            Free(Wrenches(20), Gems(20)),
            Paid(ProductId.CAEGO_TREASURE_3, Wrenches(480), Gems(250), Coupons(5)),
            Free(DoubleWrenches(minutes: 60)),
            Advert(Wrenches(40), Wands(2)),
            Paid(ProductId.CAEGO_TREASURE_4, Wrenches(1100), Gems(500), Wands(8)),
            Free(DoubleWrenches(minutes: 120)),
            Free(Wrenches(100), Gems(150), Coupons(5)),
        ],
    ];

    public static IReadOnlyList<Gift> ChainOf(int period) => chains[period % chains.Length];

    static Gift Free(params GiftProp[] award) => new(GiftKind.Free, "", award);

    static Gift Advert(params GiftProp[] award) => new(GiftKind.Advert, "", award);

    static Gift Paid(string productId, params GiftProp[] award) => new(GiftKind.Paid, productId, award);

    static GiftProp Wrenches(int count) => new((int)GamePropId.WrenchToken, count);

    static GiftProp Coupons(int count) => new((int)GamePropId.RewardCoupons, count);

    static GiftProp Gems(int count) => new((int)GamePropId.Gem, count);

    static GiftProp Wands(int count) => new((int)GamePropId.Magic, count);

    static GiftProp DoubleWrenches(int minutes) => new((int)GamePropId.WrenchRewardMult, minutes * 60);
}
