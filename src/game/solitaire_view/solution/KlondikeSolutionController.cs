namespace Zanth;

/// <summary>Asks the server how a deal is won.</summary>
public sealed class KlondikeSolutionController;
