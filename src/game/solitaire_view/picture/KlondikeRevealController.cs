namespace Zanth;

/// <summary>
/// The table's side of a picture's deal. From the moment that a token leaves for a foundation until the picture has ended its step, no
/// other card starts to move: a second magnifier would replace the first, and the picture could not be finished.
/// </summary>
public sealed class KlondikeRevealController : Component, ICanSendEvent
{
    const float QuickPlayDelaySeconds = .6f;

    KlondikeLogicalController table = null!;
    ClickBlock? block;

    /// <summary>Whether the cards must rest, because a layer is coming off or the player is searching.</summary>
    public bool HoldsTable => table.IsHeldBy(this);

    internal void Init(KlondikeLogicalController logicalController)
    {
        table = logicalController;
        this.Hear<MagnifierArrivedEvent>(_ => block?.Release());
        this.Hear<FindHiddenEvent>(_ =>
        {
            table.Hold(this);
            BlockClicks();
        });
    }

    /// <summary>Collects the token of a card that is leaving for a foundation. The animation follows when the card has landed.</summary>
    public void Collect(GameCard card)
    {
        int token = StripDataController.instance.TryCollectCardToken(card);
        if (token <= 0)
            return;
        table.Hold(this);
        StartRoutine(CollectAfterLanding(card, token));
    }

    IEnumerator CollectAfterLanding(GameCard card, int token)
    {
        yield return null; // The card's flight starts later in this frame.
        if (KlondikeDelayController.IsCovered)
            BlockClicks(); // The card may have been the last move, and the wand that is offered then needs the table.
        yield return Wait.For(() => !card.IsMoving);
        CollectCardToken(card, token);
    }

    /// <summary>Lets the token hop, then hides the cards and hands the token to the picture.</summary>
    public void CollectCardToken(GameCard gameCard, int token) => StartRoutine(HopAndHandOver(gameCard, token));

    IEnumerator HopAndHandOver(GameCard gameCard, int token)
    {
        bool hasHopped = false;
        gameCard.GetCardData().token = -1;
        AudioKit.PlaySound(AudioRes.STRIP_CLOTH_SOUND);
        table.klondikeCardController.JumpCardOrCardToken(gameCard, () => hasHopped = true, forToken: true);
        // The table looks as usual until here, so it takes presses, and makes up for them when the cards are back. Whoever is in the middle of a drag or
        // has opened a panel ends that first.
        yield return Wait.For(() => hasHopped && (block != null || Engine.Input.TouchCount == 0 && !KlondikeDelayController.IsCovered));
        BlockClicks();
        this.SendEvent(new AllGameCardFadeEvent(show: false, StripBg.FadeSeconds));
        gameCard.RefreshToken();
        var view = gameCard.Token.Object;
        int magnifier = StripDataQuery.instance.GetCurStripMagnifierState();
        if (StripDataQuery.instance.CurrentPicture.IsExplore)
            this.SendEvent(new MagnifierStateChangeEvent(magnifier > 0, magnifier == StripConst.PlusMagnifier, view));
        else
            this.SendEvent(new CollectCardStripClothEvent((StripClothType)token, gameCard.Transform.Position, view));
    }

    void BlockClicks()
    {
        block?.Release();
        block = UIKit.Root.BlockClicks(this);
    }

    /// <summary>Holds the table for a search that the game was left in.</summary>
    public void GoOnSearching()
    {
        if (StripDataQuery.instance.GetCurStripMagnifierState() > 0)
            table.Hold(this);
    }

    /// <summary>Gives the table back to the player, and lets the automatic moves go on.</summary>
    public void Resume()
    {
        EndStep();
        table.LetGo(this);
        table.klondikeDelayController.DelayCheckQuickPlay(QuickPlayDelaySeconds);
    }

    public void EndStep()
    {
        block?.Release();
        block = null;
        StopRoutines();
    }

    protected override void OnDisable() => EndStep();
}
