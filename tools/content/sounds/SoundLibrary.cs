namespace Pelvane.Content.Sounds;

/// <summary>The library synthesises every sound effect and piece of music for the bundles.</summary>
public static class SoundLibrary
{
    static readonly Dictionary<string, Sound> all = new Sound[][]
    {
        [.. Cards.All, .. Touches.All, .. Rewards.All, .. Tools.All, .. Trucks.All, .. Races.All, .. Blocks.All, .. Cargo.All, .. Dice.All],
        [.. Workshop.All, .. OpenRoad.All, .. Garage.All, .. RaceHall.All, .. Highway.All],
    }
        .SelectMany(static group => group)
        .ToDictionary(static sound => sound.Path);

    static readonly SortedDictionary<string, string> code = GeneratorSources.In("sounds");
    static readonly string shared = Digest.Of([.. code.Keys.Except(all.Values.Select(FileOf)).Select(static file => code[file])]);

    /// <summary>Only two pieces of music render at a time, because each takes half a gigabyte and uses all processors.</summary>
    static readonly SemaphoreSlim studio = new(2);

    /// <summary>These are the sounds' asset paths without extension. Music comes last because it takes longest.</summary>
    public static IReadOnlyCollection<string> Paths => all.Keys;

    /// <summary>Returns a sound's cache key, which changes with its recipe's file and the shared code but not with other recipes.</summary>
    public static string DigestOf(string path) => Digest.Of(shared, code[FileOf(all[path])], path);

    /// <summary>Renders and encodes a sound. The bytes are the same on every machine.</summary>
    public static byte[] Render(string path)
    {
        var sound = all[path];
        if (sound.Level != Level.Music)
            return PackedSamples.Pack(sound.Render().ToShorts());
        studio.Wait();
        try
        {
            var piece = sound.Render();
            return MusicClip.Encode(piece.ToFloats(), piece.Loops);
        }
        finally
        {
            studio.Release();
        }
    }

    /// <summary>Returns the source file of a recipe, which is named after the recipe's class.</summary>
    static string FileOf(Sound sound)
    {
        var type = sound.Recipe.Method.DeclaringType!;
        while (type.DeclaringType is { } outer)
            type = outer; // a lambda lives in a class of its own
        return type.Name + ".cs";
    }

    /// <summary>Exports sounds as WAV files to listen to, and prints their loudness.</summary>
    /// <param name="part">Only sounds whose path contains this text are exported.</param>
    public static void Export(string folder, string part) =>
        Parallel.ForEach(
            all.Values.Where(sound => sound.Path.Contains(part, StringComparison.OrdinalIgnoreCase)),
            sound =>
            {
                var clip = sound.Render();
                AtomicFile.Write(Path.Combine(folder, sound.Path + ".wav"), WavFile.Of(clip.ToShorts()));
                Console.WriteLine(
                    $"{sound.Path}: {clip.Length / (double)Clip.Rate:0.00} s, {Loudness.OfEffect(clip):0.0} LUFS at its loudest, {Loudness.OfMusic(clip):0.0} on the whole, peak {Maths.Decibels(clip.Peak()):0.0} dB"
                );
            }
        );
}
