namespace Zanth.Common;

/// <summary>This part looks for newer progress when the player comes back to a game that was left running.</summary>
partial class LoadingScene
{
    /// <summary>Hardly anybody plays on another computer in less time.</summary>
    const double AwaySeconds = 60;

    /// <summary>The player waits this long for the answer, and then goes on without it.</summary>
    const float AnswerSeconds = 2;

    /// <summary>
    /// Without this, the next automatic save would bring the newer progress, and what was played until then would be lost. A game that is not
    /// logged in sends the progress with its login.
    /// </summary>
    void OnPlayerReturned(double awaySeconds)
    {
        if (awaySeconds < AwaySeconds || !this.GetModel<UserModel>().isLogin)
            return;
        bool isAnswered = WebProxy.InstanceZanth.IsServerSilent; // Nobody must wait each minute for a server that is gone.
        SynchroniesController.Instance.TrySynchroniesUserData(SynchroniesTiming.Loading, onSynSuccess: OnAnswer);
        var patience = Wait.RealSeconds(AnswerSeconds);
        Engine.Input.HoldUntil(() => isAnswered && !ControllerManager.Instance.WebCommonController.IsLoggingIn || patience.IsOver);

        void OnAnswer(bool isSaved)
        {
            isAnswered = true;
            // Only a login brings the name and the picture. A guest has no other computer on which to choose new ones.
            if (isSaved && this.GetModel<UserModel>().IsLastLoginWithSdk())
                this.SendEvent(new WebQuickLoginEvent());
        }
    }
}
