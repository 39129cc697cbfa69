namespace Pelvane.Gallery;

/// <summary>The command line.</summary>
sealed record Options(string[] Words) : StartOptions(Words)
{
    public const string Help = $"""
        gallery [TEMPLATE]     opens a template, such as common/UI/prefab/game/GameLosePanel or sheets/kit; without one, a list of all
        {Shared}
          --tour               opens and closes every panel and tells what they leave behind
        Run it in the folder that holds content/: templates are read from there. F5 reads them again, Escape goes back to the list.
        """;

    public string? Template { get; private set; }
    public bool Tour { get; private set; }

    protected override bool Take(string word, Arguments rest)
    {
        if (word == "--tour") Tour = Offscreen = true;
        else if (word[0] != '-') Template = word;
        else return false;
        return true;
    }
}
