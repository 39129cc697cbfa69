namespace Pelvane.Server;

/// <summary>What a handler answers; the rest of the envelope is filled in on the way out.</summary>
internal sealed record Reply(object? Data = null)
{
    public static readonly Reply Empty = new();

    /// <summary>The version of the game in which the account was created.</summary>
    public string CreateVersion { get; init; } = "";
}
