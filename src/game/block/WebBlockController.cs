namespace Zanth.Block;

/// <summary>This controller answers no request yet.</summary>
public sealed class WebBlockController : ServerController;
