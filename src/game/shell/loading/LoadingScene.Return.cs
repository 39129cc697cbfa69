namespace Zanth.Common;

/// <summary>This part looks for newer progress when the player comes back to a game that was left running.</summary>
partial class LoadingScene
{
    /// <summary>Hardly anybody chooses another name or picture on another computer in less time.</summary>
    const double ProfileSeconds = 60;

    /// <summary>The player waits this long for the answer, and then goes on without it. Whoever has only thought for a while waits less.</summary>
    const float AnswerSeconds = 2,
        QuickAnswerSeconds = .5f;

    /// <summary>
    /// Without this, the next automatic save would bring the newer progress, and what was played until then would be lost. A game that is not
    /// logged in sends the progress with its login, and a guest has no other computer.
    /// </summary>
    void OnPlayerReturned(double awaySeconds)
    {
        var user = this.GetModel<UserModel>();
        if (!user.isLogin || !user.IsLastLoginWithSdk())
            return;
        bool isAnswered = WebProxy.InstanceZanth.IsServerSilent; // Nobody must wait after each pause for a server that is gone.
        SynchroniesController.Instance.TrySynchroniesUserData(SynchroniesTiming.Loading, onSynSuccess: OnAnswer);
        var patience = Wait.RealSeconds(awaySeconds < ProfileSeconds ? QuickAnswerSeconds : AnswerSeconds);
        Engine.Input.HoldUntil(() => isAnswered && !ControllerManager.Instance.WebCommonController.IsLoggingIn || patience.IsOver);

        void OnAnswer(bool isSaved)
        {
            isAnswered = true;
            if (isSaved && awaySeconds >= ProfileSeconds)
                this.SendEvent(new WebQuickLoginEvent()); // Only a login brings the name and the picture.
        }
    }
}
