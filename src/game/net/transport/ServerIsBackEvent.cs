namespace Zanth.Game.Net;

/// <summary>The server answers again, after a request had got no answer. A login that has failed is tried again, and after it the features ask for what they lack.</summary>
public sealed record ServerIsBackEvent;
