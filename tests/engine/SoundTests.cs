/*
 * Most of these tests pull blocks of sound straight from the mixer through Hear and judge them by
 * their peak, by their sharpest bend or against the source tone. The mixer keeps its state between
 * calls, so each block continues the last, and several tests throw one away to get past a change.
 * One test lets frames pass instead, to check playing times without any mixing. The last needs no
 * engine and checks the packing of samples and the refusal of damaged data.
 */
namespace Pelvane.Tests;

/// <summary>Tests the mixer's output sample by sample.</summary>
public class SoundTests
{
    /// <summary>Creates a quiet sine tone of whole periods, so that it loops seamlessly.</summary>
    static short[] Tone(int frames = 4800, double hertz = 440, double height = .25) =>
        [
            .. Enumerable
                .Range(0, frames * 2)
                .Select(i => (short)Math.Round(32767 * height * Math.Sin(Math.Tau * hertz * (i / 2) / SoundClip.Rate))),
        ];

    static SoundSource Source(SoundClip clip, bool loop = true, string name = "source")
    {
        var source = new SceneObject(name).Add<SoundSource>();
        source.Clip = clip;
        source.Loop = loop;
        return source;
    }

    /// <summary>
    /// Left and right samples alternate, so the array holds two per frame, with the left at even
    /// places.
    /// </summary>
    static float[] Hear(int frames)
    {
        var heard = new float[frames * 2];
        Engine.Sound.Mix(heard);
        return heard;
    }

    /// <summary>
    /// A side of 0 takes the left channel, 1 the right, and a negative one both.
    /// </summary>
    static float Loudest(float[] heard, int side = -1) => heard.Where((_, i) => side < 0 || i % 2 == side).Max(MathF.Abs);

    /// <summary>
    /// Returns the largest second difference of the samples. A click gives a far higher value than any tone in these tests.
    /// </summary>
    static float Sharpest(float[] heard)
    {
        float most = 0;
        // Steps of two stay within one channel. For a sine of height h that turns by w per frame
        // the result is about h * w * w: at 440 hertz, 48000 frames a second and height .25 that
        // is .0008, while a sudden jump of .25 gives about .25.
        for (int i = 4; i < heard.Length; i++)
            most = MathF.Max(most, MathF.Abs(heard[i] - 2 * heard[i - 2] + heard[i - 4]));
        return most;
    }

    [Theory]
    [InlineData("volume")]
    [InlineData("pause")]
    [InlineData("place")]
    [InlineData("clip")]
    [InlineData("everything")]
    [InlineData("hidden")]
    public void Nothing_that_changes_while_a_tone_plays_makes_a_click(string change)
    {
        using var world = new TestWorld();
        var clip = new SampleClip(Tone());
        var source = Source(clip);
        source.Play();
        // The start is left out, so that the clean value comes from the steady tone.
        Hear(4800);
        float clean = Sharpest(Hear(4800));

        var heard = new List<float>();
        for (int i = 0; i < 60; i++)
        {
            switch (change)
            {
                case "volume":
                    source.Volume = i * 7 % 10 / 10f;
                    break;
                case "pause":
                    if (i % 2 == 0)
                        source.Pause();
                    else
                        source.Play();
                    break;
                case "place":
                    // The remainder keeps the place inside the clip, which lasts .1 seconds: the
                    // eighth step gives .1096 and so .0096.
                    source.Time = (i + 1) * .0137f % .1f;
                    break;
                case "clip":
                    source.Clip = i % 2 == 0 ? null : clip;
                    source.Time = .0007f;
                    source.Play();
                    break;
                case "everything":
                    Engine.Sound.Volume = i % 3 / 2f;
                    break;
                case "hidden":
                    Engine.Sound.Muted = i % 2 == 0;
                    break;
            }
            // The blocks grow from 300 to 359 frames, so the changes fall on different points of
            // the wave.
            heard.AddRange(Hear(300 + i));
        }
        // A silent result has no clicks either, so this makes sure that the tone was heard.
        Assert.True(Loudest([.. heard]) > .2f);
        Assert.InRange(Sharpest([.. heard]), clean / 2, clean * 5);
    }

    [Fact]
    public void A_loop_has_no_seam_at_any_pitch()
    {
        using var world = new TestWorld();
        var source = Source(new SampleClip(Tone()));
        source.Play();
        foreach (float pitch in new[] { 1, .53f, 1.71f })
        {
            source.Pitch = pitch;
            Hear(600);
            var heard = Hear(48000);
            // The bound is the bend of a pure sine at this pitch, with a factor of 2.2 to spare.
            // One second takes the clip through its seam several times, ten times at pitch 1.
            Assert.InRange(Sharpest(heard), 0, .25f * MathF.Pow(MathF.Tau * 440 * pitch / SoundClip.Rate, 2) * 2.2f);
            Assert.InRange(Loudest(heard), .245f, .255f);
        }
    }

    [Fact]
    public void Music_goes_round_without_a_seam_and_starts_anywhere()
    {
        using var world = new TestWorld();
        var tone = Tone(frames: 48000, hertz: 441);
        var music = SoundClip.Decode(MusicClip.Encode([.. tone.Select(s => s / 32768f)], loops: true), "tune");
        Assert.Equal(1, music.Length);

        var source = Source(music);
        source.Play();
        // Three seconds of a clip that lasts one take it over its seam twice.
        var heard = Hear(3 * 48000);
        for (int i = 0; i < heard.Length; i++)
            // The limiter delays the mix by 96 frames.
            Assert.InRange(heard[i] - tone[Math.Max(0, i - 192) % tone.Length] / 32768f, -.02f, .02f);

        source.Stop();
        Hear(48000); // Music fades out.
        source.Time = .4321f;
        source.Play();
        Assert.Equal(.4321f, source.Time, 4);
        heard = Hear(2000);
        // The check begins 700 frames in, past the start of the sound. The cast comes before the
        // doubling, so that the index stays even and left is compared with left: .4321 seconds are
        // frame 20740, or sample 41480.
        for (int i = 1400; i < heard.Length; i++)
            Assert.InRange(heard[i] - tone[(int)(.4321f * 48000) * 2 + i - 192] / 32768f, -.02f, .02f);
    }

    [Fact]
    public void A_damaged_moment_of_music_is_silent_and_told_once()
    {
        using var world = new TestWorld();
        byte[] file = MusicClip.Encode([.. Tone(frames: 96000).Select(s => s / 32768f)], loops: true);
        file.AsSpan(file.Length / 2, 2000).Fill(0xff);
        var source = Source(SoundClip.Decode(file, "tune"));
        source.Play();
        // The clip lasts two seconds, so this plays four rounds, each with the damaged stretch,
        // and looks at the last half second. One error in the end shows that the later rounds do
        // not report it again.
        Assert.True(Loudest(Hear(4 * 96000)[^48000..]) > .2f);
        Assert.True(source.IsPlaying);
        world.Frame(2);
        Assert.Equal(1, world.Errors);
    }

    [Fact]
    public void Many_loud_sounds_stay_below_full_scale_and_keep_their_shape()
    {
        using var world = new TestWorld();
        var clip = new SampleClip(Tone(height: .7));
        // All start together and in step, so their sum would peak at 28 times full scale without
        // the limiter.
        for (int i = 0; i < 40; i++)
            Source(clip).Play();
        float sharpest = Sharpest(Hear(4800)[480..]);
        Assert.InRange(Loudest(Hear(4800)), .85f, .95f);
        Assert.InRange(sharpest, 0, .9f * MathF.Pow(MathF.Tau * 440 / SoundClip.Rate, 2) * 1.5f); // A clipped tone would bend sharply.
    }

    [Fact]
    public void What_stands_on_the_right_is_heard_on_the_right_and_softer_from_afar()
    {
        using var world = new TestWorld();
        var ear = new SceneObject("ear").Add<SoundListener>();
        var source = Source(new SampleClip(Tone()));
        source.NearDistance = 2;
        source.FarDistance = 12;
        source.Transform.Position = new(2, 0, 0);
        source.Play();
        var near = Hear(4800);
        Assert.InRange(Loudest(near, side: 0), 0, .01f);
        Assert.InRange(Loudest(near, side: 1), .24f, .26f);

        // A distance of 7 is halfway between 2 and 12, so half of the .25 is left, now on the
        // other side.
        source.Transform.Position = new(-7, 0, 0);
        world.Frame();
        Hear(600);
        var far = Hear(4800);
        Assert.InRange(Loudest(far, side: 0), .12f, .13f);
        Assert.InRange(Loudest(far, side: 1), 0, .01f);

        ear.Transform.LookAt(new(-7, 0, 0));
        world.Frame();
        Hear(600);
        var ahead = Hear(4800);
        Assert.Equal(Loudest(ahead, side: 0), Loudest(ahead, side: 1), 2);
    }

    [Fact]
    public void Without_a_device_sounds_last_as_long_as_they_should()
    {
        using var world = new TestWorld();
        var clip = new SampleClip(Tone(frames: 24000));
        var once = Source(clip, loop: false);
        var round = Source(clip);
        var paused = Source(clip, loop: false);
        var nothing = Source(new SampleClip([]));
        foreach (var source in new[] { once, round, paused, nothing })
            source.Play();
        Assert.False(nothing.IsPlaying);
        world.Run(.4f);
        paused.Pause();
        Assert.True(once.IsPlaying);
        Assert.Equal(.4f, once.Time, .02f);
        // After .8 seconds in all the clip of .5 has ended, the loop stands at .3 in its second
        // round, and the paused source is still at .4. The tolerance allows for a frame.
        world.Run(.4f);
        Assert.False(once.IsPlaying);
        Assert.True(round.IsPlaying);
        Assert.Equal(.3f, round.Time, .02f);
        Assert.Equal(.4f, paused.Time, .02f);
        round.Object.SetActive(false);
        paused.Object.Destroy();
        world.Frame();
        Assert.Equal(0, Loudest(Hear(4800)));
    }

    [Fact]
    public void Packed_samples_come_back_as_they_were_and_damage_is_told()
    {
        // The fixed seed gives the same noise in each run. The four values at the end add the
        // widest jumps, 65535 between neighbours, which is more than a short can hold.
        var chance = new Random(5);
        short[] wild =
        [
            .. Enumerable.Range(0, 4000).Select(_ => (short)chance.Next(short.MinValue, short.MaxValue + 1)),
            short.MaxValue,
            short.MinValue,
            short.MinValue,
            short.MaxValue,
        ];
        foreach (var samples in new[] { wild, Tone(), [] })
            Assert.Equal(samples, PackedSamples.Unpack(PackedSamples.Pack(samples)));

        var packed = PackedSamples.Pack(Tone());
        var music = MusicClip.Encode(new float[9600], loops: false);
        // In turn: nothing at all, packed samples cut after 20 bytes, four bytes overwritten
        // behind the first four, music without its last 30 bytes, and only the first 40 bytes of
        // music.
        foreach (var damaged in new[] { [], packed[..20], [.. packed[..4], 255, 255, 255, 127, .. packed[8..]], music[..^30], music[..40] })
            Assert.Throws<InvalidDataException>(() => SoundClip.Decode(damaged));
    }
}
