namespace Zanth;

/// <summary>Shows a hint's move with ghosts: copies of the cards that glide to the target pile.</summary>
sealed class HintGhosts(KlondikeLogicalController table) : ICanSendEvent
{
    const float IntervalSeconds = 1.1f,
        GlideSeconds = .4f,
        QuickGlideSeconds = .2f,
        FadeDelaySeconds = .9f;
    const int DrawPulses = 4,
        AboveTable = 13;

    readonly List<SceneObject> mAllHintGameCard = [];

    /// <summary>The cards that are hidden while their ghosts stand in for them.</summary>
    readonly List<GameCard> replaced = [];

    KlondikePileController Views => table.klondikePileController;

    public IEnumerator ShowLoopHint(HintData hint) => hint.hintType == HintType.Draw ? ShowDrawHint() : ShowMoveHint(hint);

    IEnumerator ShowMoveHint(HintData hint)
    {
        var cards = Views.GetPileData(hint.fromPileType).upCards;
        if (hint.hintCardCount < 1 || cards.Count < hint.hintCardCount)
            yield break;
        GameCardPosFunc.instance.AwaitCards(hint.targetPileType, hint.hintCardCount);
        for (int i = 0; i < hint.hintCardCount; i++)
        {
            var ghost = CreateGhost(cards[cards.Count - hint.hintCardCount + i]);
            ghost.Transform.LocalMoveTo(PlaceOf(hint.targetPileType, i), GlideSeconds).Ease(Ease.InOutQuad);
            CardFade(ghost.GetAllInChildren<SpriteRenderer>(inactive: true), FadeDelaySeconds, IntervalSeconds - FadeDelaySeconds);
        }
        yield return Wait.Seconds(IntervalSeconds);
    }

    /// <summary>Fades a ghost out.</summary>
    /// <param name="firstDuration">Seconds for which it stays fully visible.</param>
    /// <param name="secondDuration">The duration of the fade, in seconds.</param>
    static void CardFade(IEnumerable<SpriteRenderer> renderers, float firstDuration, float secondDuration)
    {
        foreach (var part in renderers)
            part.FadeTo(0, secondDuration).Delay(firstDuration);
    }

    /// <summary>Returns where one of several cards will lie once the awaited ones have been moved to the pile.</summary>
    Vector3 PlaceOf(PilesType pile, int index)
    {
        var target = Views.GetPileData(pile);
        return GameCardPosFunc.instance.GetCardPosByPileTypeAndCount(pile, target.downCards.Count, target.upCards.Count + index);
    }

    IEnumerator ShowDrawHint()
    {
        for (int pulse = 1; pulse < DrawPulses; pulse++)
        {
            this.SendEvent(
                new KlondikeChangeHintStepEvent(
                    DrawPulses,
                    pulse,
                    IsDrawHint: true,
                    (int)(GlideSeconds * 1000),
                    (int)((IntervalSeconds - GlideSeconds) * 1000)
                )
            );
            yield return Wait.Seconds(IntervalSeconds);
        }
    }

    /// <summary>
    /// Shows a plan of several steps: ghosts leave the foundations, then a run follows onto them. All ghosts stay until the end.
    /// </summary>
    public IEnumerator ShowSmartLoopHint(List<MoveStep> steps)
    {
        var taken = new Dictionary<PilesType, int>();
        var brought = new Dictionary<PilesType, int>();
        foreach (var step in steps)
        {
            bool isLast = step == steps[^1];
            if (isLast)
                yield return Wait.Seconds(GlideSeconds);
            var cards = Views.GetPileData(step.From).upCards;
            int count = CountOf(step),
                above = taken.GetValueOrDefault(step.From);
            if (count + above > cards.Count)
                yield break;
            GameCardPosFunc.instance.AwaitCards(step.To, steps.Where(other => other.To == step.To).Sum(CountOf));
            for (int i = cards.Count - above - count; i < cards.Count - above; i++)
            {
                int already = brought.GetValueOrDefault(step.To);
                var ghost = CreateGhost(cards[i], AboveTable + already);
                cards[i].IsReplaced = true;
                replaced.Add(cards[i]);
                ghost.Transform.LocalMoveTo(PlaceOf(step.To, already), isLast ? GlideSeconds : QuickGlideSeconds).Ease(Ease.InOutQuad);
                brought[step.To] = already + 1;
            }
            taken[step.From] = above + count;
            yield return Wait.Seconds(isLast ? GlideSeconds + IntervalSeconds - QuickGlideSeconds : QuickGlideSeconds);
        }

        // A run moves with all cards on top of the step's card.
        int CountOf(MoveStep step)
        {
            var cards = Views.GetPileData(step.From).upCards;
            return step.From.IsTable() ? cards.Count - cards.FindIndex(card => card.CardIndexId == step.Card.cardIndexId) : 1;
        }
    }

    /// <summary>Creates a glowing copy of the card, drawn above all piles.</summary>
    SceneObject CreateGhost(GameCard card, int? order = null)
    {
        var ghost = card.Copy(table.klondikeCardController.AniRootTrans);
        if (order is { } place)
            ghost.Get<SortingGroup>()!.Order = place;
        var glow = new SceneObject("glow", ghost.Transform, flat: false) { Layer = ghost.Layer };
        glow.Transform.LocalPosition = Vector3.Zero;
        glow.Transform.LocalScale = Vector3.One;
        var light = glow.Add<SpriteRenderer>();
        light.Sprite = ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<Sprite>("card/texture/card_glow");
        light.Order = -1;
        mAllHintGameCard.Add(ghost);
        return ghost;
    }

    /// <summary>Removes the ghosts, and shows the cards again for which they have stood in.</summary>
    public void Clear()
    {
        GameCardPosFunc.instance.AwaitNoCards();
        foreach (var ghost in mAllHintGameCard)
            ghost.Destroy();
        mAllHintGameCard.Clear();
        foreach (var card in replaced)
            card.IsReplaced = false;
        replaced.Clear();
    }
}
