namespace Pelvane.Content.Sounds;

/// <summary>Every sound and piece of music of the game, made from its recipe.</summary>
static class SoundLibrary
{
    static readonly Sound[] music = [.. Workshop.All, .. OpenRoad.All, .. Garage.All, .. RaceHall.All, .. Highway.All];

    static readonly Sound[] effects =
        [.. Cards.All, .. Touches.All, .. Rewards.All, .. Tools.All, .. Trucks.All, .. Races.All, .. Blocks.All, .. Cargo.All, .. Dice.All];

    /// <summary>Few pieces at a time: the players of one fill half a gigabyte, and use all processors.</summary>
    static readonly SemaphoreSlim studio = new(2);

    /// <summary>A sound is made again when the file that holds its recipe changes, or anything that recipes share.</summary>
    public static IEnumerable<Piece> Pieces
    {
        get
        {
            var code = MakersCode.In("sounds");
            Sound[] all = [.. music, .. effects];
            string shared = Digest.Of([.. code.Keys.Except(all.Select(FileOf)).Select(file => code[file])]);
            return all.Select(sound => new Piece(BundleNames.Of(sound.Path), sound.Path, AssetKind.Sound, FileOf(sound), Digest.Of(shared, code[FileOf(sound)], sound.Path), () => Make(sound)) { IsKept = true });
        }
    }

    /// <summary>The same bytes on every machine.</summary>
    static byte[] Make(Sound sound)
    {
        if (sound.Level != Level.Music) return PackedSamples.Pack(sound.Render().ToShorts());
        studio.Wait();
        try
        {
            var piece = sound.Render();
            return MusicClip.Encode(piece.ToFloats(), piece.Loops);
        }
        finally { studio.Release(); }
    }

    /// <summary>Recipes stand in the file that is named after their class.</summary>
    static string FileOf(Sound sound)
    {
        var type = sound.Recipe.Method.DeclaringType!;
        while (type.DeclaringType is { } outer) type = outer;       // a lambda lives in a class of its own
        return type.Name + ".cs";
    }

    /// <summary>Writes files for the ear, and tells how loud they are.</summary>
    /// <param name="part">Only paths that hold this text.</param>
    public static void Export(string folder, string part) =>
        Parallel.ForEach(music.Concat(effects).Where(sound => sound.Path.Contains(part, StringComparison.OrdinalIgnoreCase)), sound =>
        {
            var clip = sound.Render();
            WholeFile.Write(Path.Combine(folder, sound.Path + ".wav"), WavFile.Of(clip.ToShorts()));
            Console.WriteLine($"{sound.Path}: {clip.Length / (double)Clip.Rate:0.00} s, {Loudness.OfEffect(clip):0.0} LUFS at its loudest, {Loudness.OfMusic(clip):0.0} on the whole, peak {Maths.Decibels(clip.Peak()):0.0} dB");
        });
}
