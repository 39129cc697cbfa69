namespace Zanth;

/// <summary>This controller answers no request yet.</summary>
public sealed class GameController : ServerController;
