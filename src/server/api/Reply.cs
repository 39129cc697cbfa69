namespace Pelvane.Server;

/// <summary>The data that a handler returns. <see cref="Api"/> wraps it in the response envelope.</summary>
internal sealed record Reply(object? Data = null)
{
    public static readonly Reply Empty = new();

    /// <summary>2 tells the game that the data is a cloud copy which replaces its own progress.</summary>
    public int Cover { get; init; }

    /// <summary>The version of the game in which the account was created.</summary>
    public string CreateVersion { get; init; } = "";
}
