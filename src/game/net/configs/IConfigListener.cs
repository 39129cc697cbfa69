namespace Pelvane;

/// <summary>A plug-in that refreshes what a feature has cached of a config. Implementing it is enough: see <see cref="Plugins{TPlugin}"/>.</summary>
public interface IConfigListener
{
    /// <summary>Called for each newer config from the server, once it is stored. Configs of the "common" group are not announced.</summary>
    void OnConfigUpdated(string name, string json);
}
