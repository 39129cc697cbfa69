namespace Pelvane.Gallery;

/// <summary>The command line.</summary>
sealed record Options(string[] Words) : StartOptions(Words)
{
    public const string Help = $"""
        gallery [TEMPLATE]     opens a template, such as common/UI/prefab/game/GameLosePanel or sheets/kit; without one, a list of all
        {Shared}
          --tour               opens and closes every panel and tells what they leave behind
          --vehicle N          shows that vehicle in the hall in place of a template; keys and robot words: docs/vehicles.md
          --step N             … when it is that step's turn
          --sheet FILE         saves a picture of all its steps before, during and after; without --vehicle, of one step of each kind
          --studio             takes the list pictures of all vehicles and the icons of their parts anew, into content/
        Run it in the folder that holds content/: templates are read from there. F5 reads them again, Escape goes back to the list.
        """;

    public string? Template { get; private set; }
    public bool Tour { get; private set; }
    public int? Vehicle { get; private set; }
    public int? Step { get; private set; }
    public string? Sheet { get; private set; }
    public bool ShowsVehicles => Vehicle != null || Sheet != null;
    public bool Studio { get; private set; }

    protected override bool Take(string word, Arguments rest)
    {
        if (word == "--tour")
            Tour = Offscreen = true;
        else if (word == "--vehicle")
            Vehicle = int.Parse(rest.Value());
        else if (word == "--step")
            Step = int.Parse(rest.Value());
        else if (word == "--sheet")
            (Sheet, Offscreen) = (rest.Value(), true);
        else if (word == "--studio")
            Studio = Offscreen = true;
        else if (word[0] != '-')
            Template = word;
        else
            return false;
        return true;
    }
}
