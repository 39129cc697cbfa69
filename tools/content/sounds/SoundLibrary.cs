namespace Pelvane.Content.Sounds;

/// <summary>Every sound and piece of music of the game, made from its recipe to the bytes that bundles hold.</summary>
public static class SoundLibrary
{
    static readonly Dictionary<string, Sound> all = new Sound[][]
    {
        [.. Cards.All, .. Touches.All, .. Rewards.All, .. Tools.All, .. Trucks.All, .. Races.All, .. Blocks.All, .. Cargo.All, .. Dice.All],
        [.. Workshop.All, .. OpenRoad.All, .. Garage.All, .. RaceHall.All, .. Highway.All],
    }
        .SelectMany(static group => group)
        .ToDictionary(static sound => sound.Path);

    static readonly SortedDictionary<string, string> code = MakersCode.In("sounds");
    static readonly string shared = Digest.Of([.. code.Keys.Except(all.Values.Select(FileOf)).Select(static file => code[file])]);

    /// <summary>Few pieces at a time: the players of one fill half a gigabyte, and use all processors.</summary>
    static readonly SemaphoreSlim studio = new(2);

    /// <summary>As the game asks for them, without extension. Music, which takes longest, comes last.</summary>
    public static IReadOnlyCollection<string> Paths => all.Keys;

    /// <summary>Changes with the file that holds the sound's recipe and with everything that recipes share; not with other recipes.</summary>
    public static string DigestOf(string path) => Digest.Of(shared, code[FileOf(all[path])], path);

    /// <summary>The same bytes on every machine.</summary>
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

    /// <summary>Recipes stand in the file that is named after their class.</summary>
    static string FileOf(Sound sound)
    {
        var type = sound.Recipe.Method.DeclaringType!;
        while (type.DeclaringType is { } outer)
            type = outer; // a lambda lives in a class of its own
        return type.Name + ".cs";
    }

    /// <summary>Writes files for the ear, and tells how loud they are.</summary>
    /// <param name="part">Only paths that hold this text.</param>
    public static void Export(string folder, string part) =>
        Parallel.ForEach(
            all.Values.Where(sound => sound.Path.Contains(part, StringComparison.OrdinalIgnoreCase)),
            sound =>
            {
                var clip = sound.Render();
                WholeFile.Write(Path.Combine(folder, sound.Path + ".wav"), WavFile.Of(clip.ToShorts()));
                Console.WriteLine(
                    $"{sound.Path}: {clip.Length / (double)Clip.Rate:0.00} s, {Loudness.OfEffect(clip):0.0} LUFS at its loudest, {Loudness.OfMusic(clip):0.0} on the whole, peak {Maths.Decibels(clip.Peak()):0.0} dB"
                );
            }
        );
}
