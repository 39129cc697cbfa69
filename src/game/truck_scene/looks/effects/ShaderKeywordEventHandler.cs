namespace Zanth.Game;

/// <summary>Switches a shader keyword of some renderers. A vehicle's clips call its methods at chosen times.</summary>
public abstract class ShaderKeywordSwitch : Component
{
    public List<MeshRenderer> targetRenderers = [];
    public string keyword = "_DISSOLVE_ON";

    /// <summary>The shader property that is 1 while the keyword is on, and 0 otherwise.</summary>
    public string keywordFloat = "_DISSOLVE";

    protected void Switch(bool on)
    {
        foreach (var material in targetRenderers.SelectMany(static renderer => renderer.Materials))
        {
            material.SetKeyword(keyword, on);
            material.SetFloat(keywordFloat, on ? 1 : 0);
        }
    }
}

public sealed class ShaderKeywordEventHandler : ShaderKeywordSwitch
{
    [Unused]
    public void EnableKeyword() => Switch(on: true);

    [Unused]
    public void DisableKeyword() => Switch(on: false);
}

/// <summary>A second switch for the same object. Its methods have names of their own, so that clips can call the two apart.</summary>
public sealed class ShaderKeywordEventHandler2 : ShaderKeywordSwitch
{
    [Unused]
    public void EnableKeyword2() => Switch(on: true);

    [Unused]
    public void DisableKeyword2() => Switch(on: false);
}
