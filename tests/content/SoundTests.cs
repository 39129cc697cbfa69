using Pelvane.Content.Sounds;
using Tovak.Framework.Audio;
using Zanth.Common;

namespace Pelvane.Tests;

public sealed class SoundTests
{
    [Fact]
    public void EverySoundThatTheGameNamesIsComposed()
    {
        var composed = SoundLibrary.Paths.Select(AssetPath.Key).ToHashSet();
        var names = typeof(AudioRes)
            .GetFields()
            .Where(static name => !name.IsDefined(typeof(UnusedAttribute), inherit: false))
            .Select(static name => (string)name.GetValue(null)!);
        var paths = names
            .SelectMany(static name => Enumerable.Range(0, name.Contains("{0}") ? 10 : 1).Select(i => string.Format(name, i)))
            .Concat(
                SoundTakes.Varied.SelectMany(static name => Enumerable.Range(0, SoundTakes.Count).Select(i => SoundTakes.PathOf(name, i)))
            )
            .ToList();
        Assert.NotEmpty(paths);
        Assert.All(paths, path => Assert.Contains(AssetPath.Key(path), composed));
    }
}
