namespace Pelvane.Bench;

/// <summary>The monkey has found something that a player must never meet.</summary>
sealed class MonkeyFaultException(string what) : Exception(what);
