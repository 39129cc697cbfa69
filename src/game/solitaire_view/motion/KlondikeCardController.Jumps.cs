namespace Zanth;

partial class KlondikeCardController
{
    /// <summary>Above all that lies on the table, such as the stock's count.</summary>
    const int CelebratedOrder = 65;
    const float HopHeight = .87f,
        AfterglowSeconds = 1,
        SecondsBetweenFoundations = .22f;
    const string Victory = nameof(Victory),
        CardEndEffect = "common/prefab/Fx_CardEnd.prefab";

    static readonly Vector3 thin = new(.9f, 1.06f, 1),
        fat = new(1.21f, .75f, 1);

    /// <summary>The light effect of the celebrated card.</summary>
    SceneObject? light;

    /// <summary>How high a card can hop until it reaches the window's edge, which is near the foundations of a wide window.</summary>
    static float RoomAbove(GameCard card)
    {
        if (Camera.Main is not { } eye)
            return HopHeight;
        float edge = card.Transform.ToLocalPoint(eye.FromScreen(new(0, Engine.Screen.Size.Y, 0))).Y;
        return Math.Max(0, edge - fat.Y * card.Collider.Size.Y / 2);
    }

    /// <summary>Plays a squash-and-stretch hop on a card or on its token alone.</summary>
    /// <param name="cb">Called after the hop, or at once for a card that is out of play.</param>
    public void JumpCardOrCardToken(GameCard card, Action? cb, bool forToken)
    {
        if (!card.IsOnTable)
        {
            cb?.Invoke();
            return;
        }
        var what = forToken ? card.Token.Transform : card.ctn_view;
        Engine.Tweens.Kill(what, complete: true); // A hop that is still running lands first.
        var ground = what.LocalPosition.Y;
        var size = what.LocalScale;
        var hop = Engine.Tweens.Sequence(what);
        float peak = forToken ? HopHeight : Math.Min(HopHeight, RoomAbove(card));
        foreach (
            var (height, shape, seconds) in (ReadOnlySpan<(float, Vector3, float)>)
                [(-.3f, fat, .15f), (.06f, thin, .1f), (peak, fat, .2f), (.06f, thin, .1f), (-.3f, fat, .15f), (0, Vector3.One, .15f)]
        )
        {
            hop.Append(what.LocalMoveYTo(ground + height, seconds));
            hop.Join(what.ScaleTo(size * shape, seconds));
        }
        card.IsHopping = true;
        hop.OnComplete(() =>
        {
            card.IsHopping = false;
            cb?.Invoke();
        });
    }

    /// <summary>Brings the hopping cards of a foundation down when the next card lands on them.</summary>
    void EndHopsBelow(GameCard card)
    {
        foreach (var other in Views.GetPileData(card.CurBelongPileType).upCards)
            if (other.IsHopping && other != card)
                Engine.Tweens.Kill(other.ctn_view, complete: true);
    }

    /// <summary>Lets the upper cards of the foundations, mostly the kings, hop one after the other in a burst of their suit.</summary>
    public void CelebrateFoundations()
    {
        float start = 0;
        foreach (var foundation in Piles.Foundations)
        {
            if (Views.GetTargetBottomUpCard(foundation) is not { } card)
                continue;
            mKlondikeLogicalController.After(start, () => Celebrate(card, foundation));
            start += SecondsBetweenFoundations;
        }
    }

    void Celebrate(GameCard card, PilesType foundation)
    {
        if (!card.IsOnTable)
            return;
        mKlondikeLogicalController.klondikeObjController.ShowCollectEffect((CardSuit)card.GetCardData().suitValue, foundation);
        JumpCardOrCardToken(card, null, forToken: false);
    }

    /// <summary>Celebrates the flip of the last face-down card. With quick play on, auto-collect starts afterwards.</summary>
    /// <param name="time">Seconds that the card takes to grow to its full size.</param>
    public void PlayCardVictoryAni(GameCard card, float time, Action? callBack)
    {
        Engine.Tweens.Kill(Victory, complete: true);
        var view = card.Transform;
        int order = card.SortingOrder;
        card.SetSortingGroupIndex(CelebratedOrder);
        light = ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<SceneObject>(CardEndEffect)?.Instantiate(card.ctn_view); // The light flips with the card.
        AudioKit.PlaySound(AudioRes.GAME_LAST_CARD_OPEN);

        Engine
            .Tweens.Sequence(view)
            .Append(view.ScaleTo(GameCard.CardDefaultScale * 2, time).Ease(Ease.OutBack))
            .AppendPause(CelebrationPauseSeconds)
            .Append(view.ScaleTo(GameCard.CardDefaultScale, time / 3).Ease(Ease.OutBack))
            .OnStep(() => KeepInWindow(card))
            .Named(Victory)
            .OnComplete(() =>
            {
                callBack?.Invoke();
                // A move that has started meanwhile has given the card its new order.
                if (card.SortingOrder == CelebratedOrder)
                    card.SetSortingGroupIndex(order);
                FadeOutLight();
                if (this.GetModel<UserModel>().userData.userSetData[SetType.QuickPlay])
                    this.SendEvent(new KlondikeStartAutoCollectionEvent());
            });
    }

    /// <summary>Moves the picture of a card that grows at the window's edge inwards.</summary>
    static void KeepInWindow(GameCard card)
    {
        if (Camera.Main is not { } eye)
            return;
        var place = card.Transform.Position;
        float half = card.Transform.ToWorldPoint(new(card.Collider.Size.X / 2, 0, 0)).X - place.X,
            left = eye.FromScreen(default).X + half,
            right = eye.FromScreen(new(Engine.Screen.Size.X, 0, 0)).X - half;
        var inside = card.Transform.ToLocalPoint(place with { X = Math.Clamp(place.X, left, right) });
        card.ctn_view.LocalPosition = card.ctn_view.LocalPosition with { X = inside.X };
    }

    void FadeOutLight()
    {
        if (light is not { } old)
            return;
        foreach (var part in old.GetAllInChildren<SpriteRenderer>())
            part.FadeTo(0, AfterglowSeconds);
        Engine.Tweens.Call(AfterglowSeconds, old.Destroy, old, unscaled: true);
    }

    /// <summary>Stops the celebration, since the card's pooled object may soon serve another deal.</summary>
    void CancelCelebration()
    {
        Engine.Tweens.Kill(Victory);
        light?.Destroy();
        light = null;
    }
}
