namespace Pelvane;

/// <summary>Lets the mailbox ask for its letters at each login.</summary>
sealed class MailPlugin : IStartsWithTheGame
{
    public void StartWithTheGame() => _ = EmailWebManager.Instance;
}
