namespace Pelvane.Desktop;

/// <summary>A reason why the game cannot start. Its message is one plain sentence for the player.</summary>
sealed class StartException(string message) : Exception(message);
