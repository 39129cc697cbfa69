namespace Pelvane;

/// <summary>Lets Tab come to its object after all others, because few players look for it, or because it has a key of its own.</summary>
public sealed class LastChosen : Component;
