namespace Zanth.Common;

/// <summary>This part looks for newer progress when the player comes back to a game that was left running.</summary>
partial class LoadingScene
{
    /// <summary>Hardly anybody chooses another name or picture on another computer in less time.</summary>
    const double ProfileSeconds = 60;

    /// <summary>The player waits this long for the answer, and then goes on without it. Whoever has only thought for a while waits less.</summary>
    const float AnswerSeconds = 2,
        QuickAnswerSeconds = .5f;

    /// <summary>A server that takes longer is not asked after every short pause.</summary>
    const double SlowSeconds = .25;

    bool isServerSlow;

    /// <summary>The player may be on his way to another computer when he has done nothing for so long.</summary>
    const float RestSeconds = 8;

    /// <summary>What could not be saved is tried again so often.</summary>
    const float RetrySeconds = 60;

    /// <summary>A change is saved no later than this. Looking for one takes a tenth of a millisecond.</summary>
    const float UnsavedSeconds = .25f;

    /// <summary>
    /// Saves what was played without a save of its own, such as a claim or the start of a race. It would otherwise count as played later than what
    /// the player does on another computer after closing this game.
    /// </summary>
    IEnumerator SaveChanges()
    {
        var saves = SynchroniesController.Instance;
        double tried = 0;
        while (true)
        {
            yield return Wait.RealSeconds(UnsavedSeconds, wakes: false);
            if (!HasOtherComputers || saves.IsAboutToReplaceProgress)
                continue;
            // What could not be saved is tried again whenever the player rests, and each minute: the network may come back without him.
            double now = Engine.Clock.Real,
                lastUse = Engine.Input.LastUse;
            bool isDue = now - tried >= RetrySeconds || tried < lastUse && now - lastUse >= RestSeconds;
            if (isDue)
                tried = now;
            if (isDue ? !saves.IsUpToDate : saves.HasUnsentChange())
                saves.TrySynchroniesUserData(SynchroniesTiming.Unknown);
        }
    }

    /// <summary>Whether the player may have gone on elsewhere. A guest cannot.</summary>
    bool HasOtherComputers => this.GetModel<UserModel>() is { isLogin: true } user && user.IsLastLoginWithSdk();

    /// <summary>
    /// Whoever has used another computer lately may have bought something there within a second or two. What he pays for here would undo it. Cards
    /// never wait for the server.
    /// </summary>
    bool IsBackAndForth() =>
        SynchroniesController.Instance is { IsUsedElsewhere: true, IsAboutToReplaceProgress: false }
        && !isServerSlow
        && PlayerPlace.Now == ProcedureState.TruckEnter
        && HasOtherComputers;

    /// <summary>
    /// Without this, the next automatic save would bring the newer progress, and what was played until then would be lost. A game that is not
    /// logged in sends the progress with its login.
    /// </summary>
    void OnPlayerReturned(double awaySeconds)
    {
        if (!HasOtherComputers)
            return;
        bool isAnswered = WebProxy.InstanceZanth.IsServerSilent; // Nobody must wait after each pause for a server that is gone.
        double asked = Engine.Clock.Real;
        isServerSlow = true;
        SynchroniesController.Instance.TrySynchroniesUserData(SynchroniesTiming.Loading, onSynSuccess: OnAnswer);
        var patience = Wait.RealSeconds(awaySeconds < ProfileSeconds ? QuickAnswerSeconds : AnswerSeconds);
        Engine.Input.HoldUntil(() => isAnswered && !ControllerManager.Instance.WebCommonController.IsLoggingIn || patience.IsOver);

        void OnAnswer(bool isSaved)
        {
            isAnswered = true;
            isServerSlow = Engine.Clock.Real - asked > SlowSeconds;
            if (!isSaved || awaySeconds < Input.AwaySeconds)
                return;
            this.SendEvent(new PlayerReturnedEvent());
            // What was claimed on another computer is in no copy until somebody plays there. A login asks for it too, and only that brings the
            // name and the picture.
            if (awaySeconds >= ProfileSeconds)
                this.SendEvent(new WebQuickLoginEvent());
            else
                this.SendEvent(new WebGetMissingClaimsEvent());
        }
    }
}
