namespace Game.Controller;

/// <summary>This controller answers no request yet.</summary>
public sealed class InnerLinkController : ServerController;
