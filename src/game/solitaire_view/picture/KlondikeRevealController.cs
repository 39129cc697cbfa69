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
    bool isStepRunning;

    /// <summary>Whether the cards must rest, because a layer is coming off or the player is searching.</summary>
    public bool HoldsTable => isStepRunning || StripDataQuery.instance.GetCurStripMagnifierState() > 0;

    internal void Init(KlondikeLogicalController logicalController)
    {
        table = logicalController;
        this.Hear<MagnifierArrivedEvent>(_ => block?.Release());
        this.Hear<FindHiddenEvent>(_ => BeginStep());
    }

    /// <summary>Collects the token of a card that is leaving for a foundation. The animation follows when the card has landed.</summary>
    public void Collect(GameCard card)
    {
        int token = StripDataController.instance.TryCollectCardToken(card);
        if (token <= 0)
            return;
        BeginStep();
        table.klondikePileController.CutAutoCollection(this);
        StartRoutine(CollectAfterLanding(card, token));
    }

    IEnumerator CollectAfterLanding(GameCard card, int token)
    {
        yield return null; // The card's flight starts later in this frame.
        yield return Wait.For(() => !card.IsMoving);
        CollectCardToken(card, token);
    }

    /// <summary>Lets the token hop, then hides the cards and hands the token to the picture.</summary>
    public void CollectCardToken(GameCard gameCard, int token)
    {
        gameCard.GetCardData().token = -1;
        AudioKit.PlaySound(AudioRes.STRIP_CLOTH_SOUND);
        table.klondikeCardController.JumpCardOrCardToken(gameCard, HandOver, forToken: true);

        void HandOver()
        {
            this.SendEvent(new AllGameCardFadeEvent(show: false, StripBg.FadeSeconds));
            gameCard.RefreshToken();
            var view = gameCard.Token.Object;
            int magnifier = StripDataQuery.instance.GetCurStripMagnifierState();
            if (StripDataQuery.instance.CurrentPicture.IsExplore)
                this.SendEvent(new MagnifierStateChangeEvent(magnifier > 0, magnifier == StripConst.PlusMagnifier, view));
            else
                this.SendEvent(new CollectCardStripClothEvent((StripClothType)token, gameCard.Transform.Position, view));
        }
    }

    void BeginStep()
    {
        isStepRunning = true;
        block?.Release();
        block = UIKit.Root.BlockClicks(this);
    }

    /// <summary>Gives the table back to the player, and lets the automatic moves go on.</summary>
    public void Resume()
    {
        EndStep();
        table.klondikePileController.CheckResumeAutoCollection(this);
        table.klondikeDelayController.DelayCheckQuickPlay(QuickPlayDelaySeconds);
    }

    public void EndStep()
    {
        isStepRunning = false;
        block?.Release();
        StopRoutines();
    }

    protected override void OnDisable() => EndStep();
}
