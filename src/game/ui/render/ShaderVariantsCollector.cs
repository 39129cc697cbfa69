namespace Render;

/// <summary>
/// Renders its object's mesh with every combination of shader keywords, one per frame, so that the GPU has compiled all
/// these shader variants before the player sees them.
/// </summary>
/// <example><code>
/// &lt;MeshRenderer mesh="truck/door" materials="truck/paint"&gt;
///   &lt;With type="ShaderVariantsCollector" config="#paint #light" /&gt;
///   &lt;KeywordConfig name="paint" keywords="FLAKES|PEARL" /&gt;
///   &lt;KeywordConfig name="light" keywords="STORED_LIGHT" /&gt;
/// &lt;/MeshRenderer&gt;
/// </code></example>
public sealed class ShaderVariantsCollector : Component
{
    public KeywordConfig[] config = [];

    protected override void OnStart()
    {
        if (config.Length > 0)
            StartRoutine(Collect(Object.Get<MeshRenderer>()!.Materials[0]));
    }

    IEnumerator Collect(Material material)
    {
        foreach (var words in Combinations())
        {
            Log.Info("Render " + string.Concat(words.Select(static word => word + " ")));
            foreach (string word in words)
                material.SetKeyword(word, true);
            yield return Wait.EndOfFrame;
            foreach (string word in words)
                material.SetKeyword(word, false);
        }
    }

    IEnumerable<string[]> Combinations() =>
        config.Aggregate<KeywordConfig, IEnumerable<string[]>>(
            [
                [],
            ],
            static (all, next) => all.SelectMany(words => (string[][])[words, .. next.keywords.Select(word => (string[])[.. words, word])])
        );
}
