namespace Pelvane;

/// <summary>A radio group: at most one of its toggles is on.</summary>
public sealed class ToggleGroup : Component
{
    readonly List<Toggle> members = [];

    /// <summary>Whether tapping the selected toggle turns it off.</summary>
    public bool AllowsNone { get; set; }

    public Toggle? Chosen => members.Find(static t => t.IsOn);

    internal void Join(Toggle toggle)
    {
        if (!members.Contains(toggle))
            members.Add(toggle);
        if (toggle.IsOn)
            TurnOffOthers(toggle);
    }

    internal void Leave(Toggle toggle) => members.Remove(toggle);

    internal void TurnOffOthers(Toggle chosen)
    {
        foreach (var other in members.ToArray())
            if (other != chosen)
                other.IsOn = false;
    }
}
