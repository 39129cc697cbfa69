using System.Reflection;
using System.Security.Cryptography;

namespace Pelvane.Content.Sounds;

/// <summary>Every sound and piece of music of the game, rendered from its recipe to the bytes that bundles hold.</summary>
public static class SoundLibrary
{
    static readonly Dictionary<string, Sound> all = new Sound[][]
    {
        [.. Cards.All, .. Touches.All, .. Rewards.All, .. Tools.All, .. Trucks.All, .. Races.All, .. Blocks.All, .. Cargo.All, .. Dice.All],
        [.. Workshop.All, .. OpenRoad.All, .. Garage.All, .. RaceHall.All, .. Highway.All],
    }.SelectMany(static group => group).ToDictionary(static sound => sound.Path);

    /// <summary>Source files by name, as this program was built from them: it carries them along.</summary>
    static readonly SortedDictionary<string, byte[]> sources = ReadSources();

    /// <summary>Pieces take turns: the players of one fill a gigabyte, and use all processors.</summary>
    static readonly SemaphoreSlim studio = new(2);

    static readonly byte[] shared = HashWhatRecipesShare();

    /// <summary>As the game asks for them, without extension. Music, which takes longest, comes last.</summary>
    public static IReadOnlyCollection<string> Paths => all.Keys;

    /// <summary>Changes with the file that holds the sound's recipe and with everything that recipes share; not with other recipes.</summary>
    public static string Digest(string path) => Convert.ToHexStringLower(SHA256.HashData([.. shared, .. sources[FileOf(all[path])]]));

    /// <summary>The same bytes on every machine.</summary>
    public static byte[] Render(string path)
    {
        var sound = all[path];
        if (sound.Level != Level.Music) return PackedSamples.Pack(sound.Render().ToShorts());
        Clip piece;
        studio.Wait();
        try { piece = sound.Render(); }
        finally { studio.Release(); }
        return MusicClip.Encode(piece.ToFloats(), piece.Loops);
    }

    /// <summary>Writes files for the ear, and tells how loud they are.</summary>
    /// <param name="part">Only paths that hold this text.</param>
    public static void Export(string folder, string part = "") =>
        Parallel.ForEach(all.Values.Where(sound => sound.Path.Contains(part, StringComparison.OrdinalIgnoreCase)), sound =>
        {
            var clip = sound.Render();
            string file = Path.Combine(folder, sound.Path + ".wav");
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllBytes(file, WavFile.Of(clip.ToShorts()));
            Console.WriteLine($"{sound.Path}: {clip.Length / (double)Clip.Rate:0.00} s, {Loudness.OfEffect(clip):0.0} LUFS at its loudest, {Loudness.OfMusic(clip):0.0} on the whole, peak {Maths.Decibels(clip.Peak()):0.0} dB");
        });

    /// <summary>Recipes stand in the file that is named after their class.</summary>
    static string FileOf(Sound sound)
    {
        var type = sound.Recipe.Method.DeclaringType!;
        while (type.DeclaringType is { } outer) type = outer;       // a lambda lives in a class of its own
        return type.Name + ".cs";
    }

    static byte[] HashWhatRecipesShare()
    {
        var recipes = all.Values.Select(FileOf).ToHashSet();
        return SHA256.HashData([.. sources.Where(source => !recipes.Contains(source.Key)).SelectMany(static source => source.Value)]);
    }

    static SortedDictionary<string, byte[]> ReadSources()
    {
        const string folder = "sounds/";
        var found = new SortedDictionary<string, byte[]>(StringComparer.Ordinal);
        var program = Assembly.GetExecutingAssembly();
        foreach (var name in program.GetManifestResourceNames().Where(static name => name.StartsWith(folder)))
        {
            using var source = program.GetManifestResourceStream(name)!;
            var text = new byte[source.Length];
            source.ReadExactly(text);
            found[name[folder.Length..]] = text;
        }
        return found;
    }
}
