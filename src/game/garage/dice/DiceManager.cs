namespace Garage;

/// <summary>The rules of the lucky die, which turns wrenches into gems.</summary>
public sealed class DiceManager
{
    static int Wrenches => GamePropQuery.instance.Wrenches;

    /// <summary>Whether the player has use for gems and the wrenches to win them.</summary>
    public bool CanOpen() =>
        !GarageDataQuery.InstanceZanth.IsGarageComplete()
        && Wrenches >= GlobalFunc.instance.GetDiceUnlockWrenches()
        && GetBetCounts().Count > 0;

    /// <summary>Returns the stakes that the player holds enough wrenches to be offered, in the order of the table.</summary>
    public List<int> GetBetCounts() =>
        [.. GarageFunc.Instance.DiceData.Values.Where(static tier => tier.unlockNum <= Wrenches).Select(static tier => tier.bet)];

    /// <summary>Takes the stake, draws a face by its weight and grants its gems, all in one frame. The gem counter is not told.</summary>
    /// <returns>The index of the face, or null when the player cannot pay.</returns>
    public int? Roll(DiceData tier)
    {
        var props = GamePropController.instance;
        if (!props.DecreasePropCountCommand(GamePropId.WrenchToken, PropSource.dice, tier.bet, isWithEvent: true))
            return null;
        int face = tier.weight.GetRandomByWeight();
        props.IncreasePropCountCommand(GamePropId.Gem, PropSource.dice, tier.num[face], isWithEvent: false);
        return face;
    }
}
