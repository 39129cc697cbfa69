namespace Pelvane;

/// <summary>A plug-in that refreshes what a feature has cached of a config. Implementing it is enough: see <see cref="Plugins{TPlugin}"/>.</summary>
public interface IConfigListener
{
    /// <summary>Called for each new config from the server, once it is stored. One of the "common" group is named "common/NAME".</summary>
    void OnConfigUpdated(string name, string json);
}
