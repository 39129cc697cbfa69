using Zanth.Common;

namespace Pelvane.Server;

/// <summary>One prop of an invitation's reward. Games read the id as decimal text.</summary>
internal sealed record InviteAward(string id, int num);

/// <summary>What invitations ask for and what they pay.</summary>
internal static class InviteRewards
{
    /// <summary>The level that a friend must reach to count.</summary>
    public const int TargetLevel = 10;

    /// <summary>Games report won levels. Whoever has won as many is at the next one.</summary>
    public const int TargetWins = TargetLevel - 1;

    static readonly string Wrenches = IdOf(GamePropId.WrenchToken),
        Coupons = IdOf(GamePropId.RewardCoupons),
        Gems = IdOf(GamePropId.Gem),
        MagicWands = IdOf(GamePropId.Magic);

    static string IdOf(GamePropId prop) => $"{(int)prop}";

    /// <summary>The game promises that both get this, so it is also the reward for the first friend.</summary>
    public static readonly InviteAward[] ForInvited = [new(Wrenches, 30), new(Coupons, 2)];

    public static readonly OrderedDictionary<int, InviteAward[]> ByFriendCount = new()
    {
        [1] = ForInvited,
        [3] = [new(Coupons, 3), new(Gems, 60)],
        [5] = [new(Wrenches, 150), new(MagicWands, 2)],
        [10] = [new(Wrenches, 400), new(Gems, 200), new(MagicWands, 5)],
    };
}
