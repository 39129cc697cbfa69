namespace Zanth;

// This part places the solution's piles, and its cards again when the window or a long column changes the places.

partial class GameSolution
{
    const float CloseUpSeconds = .2f;

    readonly KlondikeLayoutConfig layoutConfig = new();
    readonly Dictionary<PilesType, Vector2> startPos = [];
    readonly List<PlaceholderCard_Zanth> placeholders = [];

    void InitPos() => layoutConfig.UpdateLayout(startPos, leftHand: !GameCardPosFunc.instance.isRightHand);

    void InitPlaceholderCards()
    {
        foreach (var pile in Piles.All)
        {
            if (pile == PilesType.Waste)
                continue;
            var place = ResLoad_Zanth
                .InstanceZanth.GetAssetCache_Zanth_Zanth<SceneObject>(
                    "common/game/prefab/GameSolutionPlaceHolder.prefab",
                    AssetBundleRes.CommonAb
                )!
                .Instantiate(PlaceholderContaner)
                .Get<PlaceholderCard_Zanth>()!;
            place.CurTypeZanth =
                pile.IsFoundation() ? PlaceholderType.Ace_Zanth
                : pile == PilesType.Stock ? PlaceholderType.Update_Zanth
                : PlaceholderType.None_Zanth;
            placeholders.Add(place);
        }
        LayPlaceholders();
    }

    void LayPlaceholders()
    {
        foreach (var (place, pile) in placeholders.Zip(Piles.All.Where(static pile => pile != PilesType.Waste)))
            place.Transform.LocalPosition = GetTargetPos(pile, 0, 0) with { Z = 1 };
    }

    /// <summary>Returns the position of the next card of a pile that holds the given numbers of cards.</summary>
    Vector3 GetTargetPos(PilesType type, int upCount, int downCount) =>
        new(startPos[type] - new Vector2(0, type.IsTable() ? layoutConfig.Steps.To(downCount, upCount) : 0), 0);

    protected override void OnScreenResize()
    {
        InitPos();
        LayPlaceholders();
    }

    /// <summary>Moves the cards whose place has changed. Those that are on their way get another destination.</summary>
    protected override void OnLateUpdate()
    {
        foreach (var pile in containers.Values)
        {
            float rankRoom = pile.PilesType.IsTable() ? StepsOf(pile).Up * KlondikeConst.POINTS_PER_UNIT : float.PositiveInfinity;
            for (int i = 0; i < pile.GetTotalSize(); i++)
            {
                int down = pile.DownCards.Count;
                var card = i < down ? pile.DownCards[i] : pile.UpCards[i - down];
                card.SetRankRoom(rankRoom);
                var place = PlaceOf(pile, i);
                if (card.IsMoving)
                    card.Destination = place;
                else if (card.Transform.LocalPosition != place)
                {
                    card.StartMove(place);
                    card.Fly(CloseUpSeconds * timeScale).OnComplete(card.EndMove);
                }
            }
        }
    }

    /// <summary>Returns the spacing of a column, which is smaller where its cards have too little room.</summary>
    ColumnSteps StepsOf(CardsContainer column)
    {
        int last = column.GetTotalSize() - 1,
            down = Math.Min(column.DownCards.Count, last);
        return layoutConfig.Steps.Within(GameCardPosFunc.instance.ColumnRoom, down, last - down);
    }

    /// <summary>Returns the position of a card, counted from the bottom of its pile.</summary>
    Vector3 PlaceOf(CardsContainer pile, int index)
    {
        int down = pile.DownCards.Count,
            up = pile.UpCards.Count;
        var offset = pile.PilesType switch
        {
            PilesType.Waste => new Vector2(
                layoutConfig.WasteOffset(fromTop: index < down ? GameCardPosFunc.FanSize - 1 : down + up - 1 - index),
                0
            ),
            var type when type.IsTable() => new Vector2(0, ColumnOffset()),
            _ => Vector2.Zero,
        };
        return new(startPos[pile.PilesType] - offset, 0);

        float ColumnOffset()
        {
            int below = Math.Min(index, down);
            return StepsOf(pile).To(below, index - below);
        }
    }
}
