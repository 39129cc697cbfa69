namespace Pelvane.Desktop;

/// <summary>The command line.</summary>
sealed record Options(string[] Words) : StartOptions(Words)
{
    public const string Help = $"""
        Pelvane
        {Shared}
          --server ADDRESS     another game server; "off" plays without one
        """;

    public string? Server { get; private set; }

    protected override bool Take(string word, Arguments rest)
    {
        if (word != "--server")
            return false;
        Server = rest.Value();
        return true;
    }
}
