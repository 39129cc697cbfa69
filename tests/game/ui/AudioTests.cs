/*
 * Tests effects, music, fades, timers and the binary heap without any sound files: each audio test
 * starts a GameWorld whose assets are one synthetic tone of half a second. game.Run moves the time
 * on which sounds end and timers fire, while Loudness mixes a buffer and returns its peak, so a
 * test can hear what is playing. Many expected numbers follow from the tone's length of .5 s and
 * its peak of 8000 / 32768, about .24.
 */
using Timer = Tovak.Framework.Audio.Timer;

namespace Pelvane.Tests;

public class AudioTests
{
    /// <summary>
    /// Serves a half-second tone for every path that does not contain "missing". Music is built in; other sounds are in bundles.
    /// </summary>
    sealed class Tones : IAssetSource
    {
        /// <summary>
        /// Two channels are interleaved: i / 2 is a whole-number division, so values 0 and 1 both
        /// belong to frame 0. That makes 24000 frames, half a second at 48000 a second.
        /// </summary>
        readonly SampleClip tone = new([.. Enumerable.Range(0, 48000).Select(i => (short)(8000 * Math.Sin(i / 2 * .06)))]);

        /// <summary>
        /// The comparison refuses both mix-ups: music that is asked for in a bundle and an effect
        /// that is asked for as built in. Either gives null like a missing file, so a wrong lookup
        /// shows up as silence.
        /// </summary>
        public EngineObject? Load(Type kind, string path, string? bundle) =>
            path.Contains("missing") || path.Contains("music") != (bundle == "") ? null : tone;
    }

    static GameWorld Game() => new(static options => options with { Assets = new Tones() });

    /// <summary>
    /// Only the second half of the buffer is measured, so a short fade at its start does not count.
    /// Tests that have just stopped or changed a sound call this once and drop the result, then
    /// measure with the next call.
    /// </summary>
    static float Loudness()
    {
        var heard = new float[9600];
        Engine.Sound.Mix(heard);
        return heard[4800..].Max(MathF.Abs);
    }

    [Fact]
    public void An_effect_ends_on_the_time_of_the_game()
    {
        using var game = Game();
        int ends = 0;
        var player = AudioKit.PlaySound("a/click.mp3", callBack: _ => ends++)!;
        // The tone lasts .5 s: after .4 s it still plays, two seconds at scale 0 add nothing, and
        // .15 s more make .55 s, which is past its end.
        game.Run(.4f);
        Assert.Equal(0, ends);
        Engine.Clock.Scale = 0;
        game.Run(2);
        Assert.Equal(0, ends);
        Engine.Clock.Scale = 1;
        game.Run(.15f);
        Assert.Equal(1, ends);
        Assert.Equal("", player.Name);

        player = AudioKit.PlaySound("a/click.mp3", callBack: _ => ends++)!;
        // The pause does not count either: .1 + .35 = .45 s is too short for an end, and the last
        // .1 s brings it to .55 s.
        game.Run(.1f);
        player.Pause();
        game.Run(2);
        player.Resume();
        game.Run(.35f);
        Assert.Equal(1, ends);
        game.Run(.1f);
        Assert.Equal(2, ends);
    }

    [Fact]
    public void An_effect_can_wait_and_go_on()
    {
        using var game = Game();
        AudioKit.PlaySound("a/engine.mp3");
        game.Run(.1f);
        AudioKit.PauseSound("a/engine.mp3", true);
        Loudness(); // What was mixed before fades out.
        Assert.Equal(0, Loudness());
        AudioKit.PauseSound("a/engine.mp3", false);
        Assert.True(Loudness() > .1f);
    }

    [Theory]
    [InlineData("its name")]
    [InlineData("all")]
    [InlineData("the switch")]
    [InlineData("its player")]
    public void A_looping_effect_can_be_stopped_after_any_number_of_passes(string by)
    {
        using var game = Game();
        int ends = 0;
        var player = AudioKit.PlaySound("truck/idle.mp3", loop: true, callBack: _ => ends++)!;
        // 1.7 s hold three full passes of .5 s, and the callback comes after each of them.
        // Stopping the loop must not count as another end, so the number stays at 3.
        game.Run(1.7f);
        Assert.Equal(3, ends);
        Assert.True(Loudness() > .2f);
        switch (by)
        {
            case "its name":
                AudioKit.StopSound("truck/idle.mp3");
                break;
            case "all":
                AudioKit.StopAllSound();
                break;
            case "the switch":
                AudioKit.Settings.IsSoundOn.Value = false;
                break;
            case "its player":
                player.Stop();
                break;
        }
        Loudness();
        Assert.Equal(0, Loudness());
        game.Run(2);
        Assert.Equal(3, ends);
    }

    [Fact]
    public void Switches_and_volumes_are_kept_and_obeyed()
    {
        using var game = Game();
        AudioKit.Settings.IsSoundOn.Value = false;
        AudioKit.Settings.SoundVolume.Value = .5f;
        Assert.Null(AudioKit.PlaySound("a/click.mp3"));
        // The restart proves that the settings are stored: the switch is still off, and the volume
        // set before it is what the first measurement below hears.
        game.Restart();
        Assert.Null(AudioKit.PlaySound("a/click.mp3"));
        AudioKit.Settings.IsSoundOn.Value = true;
        AudioKit.PlaySound("a/click.mp3", loop: true);
        Assert.Equal(8000 / 32768f * .5f, Loudness(), 2);
        // The loop is already playing, so the new volume has to reach running sounds too: .24 * .1
        // gives about .024.
        AudioKit.Settings.SoundVolume.Value = .1f;
        Loudness();
        Assert.Equal(8000 / 32768f * .1f, Loudness(), 2);
    }

    [Fact]
    public void A_missing_sound_gives_no_player_and_leaves_others_alone()
    {
        using var game = Game();
        Assert.Null(AudioKit.PlaySound("a/missing.mp3"));
        Assert.Null(AudioKit.PlaySound(""));
        var one = AudioKit.PlaySound("a/click.mp3")!;
        // The second click starts a little later on purpose, since equal effects at the same
        // moment are heard as one. Here they need separate players, so that stopping one leaves
        // the other playing.
        game.Run(.1f);
        var two = AudioKit.PlaySound("a/click.mp3")!;
        Assert.NotSame(one, two);
        one.Stop();
        Assert.True(two.AudioSource!.IsPlaying);
    }

    [Fact]
    public void Many_rewards_at_once_are_no_louder_than_one()
    {
        using var game = Game();
        AudioKit.PlaySound("a/click.mp3");
        float one = Loudness();
        // One second outlasts the first click, so the five that follow are measured without it.
        game.Run(1);
        for (int i = 0; i < 5; i++)
            AudioKit.PlaySound("a/click.mp3");
        Assert.Equal(one, Loudness(), 3);
        // A different volume keeps effects apart even at the same moment, so the quieter one is
        // neither merged nor raised to the level of the other.
        var own = AudioKit.PlaySound("a/click.mp3")!;
        var opponents = AudioKit.PlaySound("a/click.mp3", volume: .3f)!;
        Assert.NotSame(own, opponents);
        Assert.Equal(.3f, opponents.AudioSource!.Volume, 2);
    }

    [Fact]
    public void A_card_never_sounds_the_same_twice_in_a_row()
    {
        using var game = Game();
        // Comparing each draw with its neighbour finds repeats. The count of distinct paths makes
        // sure that all takes are used, which two alternating ones would not achieve.
        var takes = Enumerable.Range(0, 200).Select(static _ => SoundTakes.Next(AudioRes.GAME_OPEN_CARD)).ToArray();
        Assert.All(takes.Zip(takes.Skip(1)), static pair => Assert.NotEqual(pair.First.Path, pair.Second.Path));
        Assert.Equal(SoundTakes.Count, takes.DistinctBy(static take => take.Path).Count());
    }

    [Fact]
    public void A_jingle_stands_free_of_the_music_and_gives_way_again()
    {
        using var game = Game();
        AudioKit.PlayMusic("music/hall");
        float alone = Loudness();
        AudioKit.PlaySound(AudioRes.COMMON_GAIN_REWARD);
        game.Run(.2f);
        // The jingle is cut off so that only the music is measured, still lowered at this moment.
        // Ten decibels less is a factor of 10^(-.5), about .316, which takes .244 down to .077.
        // Two seconds later it is back at full level.
        AudioKit.StopAllSound();
        Loudness();
        Assert.Equal(alone * MathF.Pow(10, -10 / 20f), Loudness(), 2);
        game.Run(2);
        Assert.Equal(alone, Loudness(), 2);
    }

    [Fact]
    public void Music_waits_for_its_switch_and_starts_once()
    {
        using var game = Game();
        var diary = new List<string>();
        void Play(string name) =>
            AudioKit.PlayMusic(name, onBeganCallback: () => diary.Add("began " + name), onEndCallback: () => diary.Add("ended " + name));

        // With the switch off a track reports its beginning and end at once, so that callers
        // waiting for either are not stuck. The request is remembered all the same and sounds when
        // the switch goes on.
        AudioKit.Settings.IsMusicOn.Value = false;
        Play("music/hall");
        Assert.Equal(["began music/hall", "ended music/hall"], diary);
        Assert.Equal(0, Loudness());
        AudioKit.Settings.IsMusicOn.Value = true;
        Assert.True(Loudness() > .2f);
        diary.Clear();

        game.Run(.2f);
        Play("music/hall");
        // A restart would put the time near 0, which is .2 away and outside the tolerance of .15.
        Assert.Equal(.2f, AudioKit.MusicPlayer.AudioSource!.Time, .15f); // and not from the start again
        // Two seconds are four times the length of the tone, yet the end is reported once, and
        // asking for the running track again adds no second beginning.
        game.Run(2);
        Assert.Equal(["ended music/hall"], diary);
        Play("music/race");
        Assert.Equal("began music/race", diary[^1]);

        AudioKit.PauseMusic();
        game.Run(2);
        // The two entries are the end of the hall music and the beginning of the race music. A
        // paused track must not reach its end.
        Assert.Equal(2, diary.Count);
        AudioKit.ResumeMusic();
        game.Run(2);
        Assert.Equal("ended music/race", diary[^1]);

        AudioKit.StopMusic();
        AudioKit.PlayMusic("music/hall", volume: .5f);
        Loudness();
        Assert.Equal(8000 / 32768f * .5f, Loudness(), 2);
        AudioKit.Settings.IsMusicOn.Value = false;
        Loudness();
        Assert.Equal(0, Loudness());
        // allowMusicOff: false makes the track play although the switch is still off.
        AudioKit.PlayMusic("music/hall", allowMusicOff: false);
        Assert.True(Loudness() > .2f);
    }

    [Fact]
    public void The_end_of_one_track_can_start_the_next()
    {
        // The first track ends at .5 s and starts the second from inside its own callback, so at
        // .8 s the second is playing and at 1.2 s it is over. The name noted in the last callback
        // shows that the player is still named while it reports the end; clearing it must not hit
        // a track started there.
        using var game = Game();
        var ended = new List<string>();
        AudioKit.PlayMusic(
            "music/1",
            loop: false,
            onEndCallback: () => AudioKit.PlayMusic("music/2", loop: false, onEndCallback: () => ended.Add(AudioKit.MusicPlayer.Name))
        );
        game.Run(.8f);
        Assert.Equal("music/2", AudioKit.MusicPlayer.Name);
        game.Run(.4f);
        Assert.Equal(["music/2"], ended);
        Assert.Equal("", AudioKit.MusicPlayer.Name);
    }

    [Fact]
    public void A_fade_ends_its_own_sound_and_never_the_next_one()
    {
        using var game = Game();
        int done = 0;
        var player = AudioKit.PlaySound("truck/idle.mp3", loop: true)!;
        // The fade begins after .5 s and takes 1 s, so at 1 s it is halfway and at 1.6 s over,
        // with the sound stopped.
        player.FadeOut(1, () => done++, delay: .5f);
        game.Run(1);
        Assert.Equal(.5f, player.AudioSource!.Volume, .05f);
        game.Run(.6f);
        Assert.Equal(1, done);
        Assert.False(player.AudioSource.IsPlaying);

        player = AudioKit.PlaySound("truck/idle.mp3", loop: true)!;
        player.FadeOut(1, () => done++);
        // The sound is stopped halfway through its fade, and its player is handed out again at
        // once. The rest of the old fade must not lower or stop the new sound, and its callback
        // still comes exactly once, which makes 2.
        game.Run(.5f);
        player.Stop();
        Assert.Same(player, AudioKit.PlaySound("truck/horn.mp3", loop: true)); // from the pool
        game.Run(1);
        Assert.Equal(1, player.AudioSource!.Volume);
        Assert.True(player.AudioSource.IsPlaying);
        Assert.Equal(2, done);

        // A fade of no length is done before the call returns, without waiting for a frame.
        player.FadeOut(0, () => done++);
        Assert.Equal(3, done);
    }

    [Fact]
    public void The_kit_listens_only_while_no_scene_does()
    {
        using var game = Game();
        AudioKit.PlaySound("a/click.mp3");
        var own = Engine.Sound.Listener;
        Assert.True(own.IsAlive());
        // Once a scene brings its own listener, the kit has to step back at its next sound, and
        // take over again with the same object when the scene's is gone. That is why a click is
        // played before each check.
        var scene = new SceneObject("race").Add<SoundListener>();
        AudioKit.PlaySound("a/click.mp3");
        Assert.Same(scene, Engine.Sound.Listener);
        AudioKit.PlaySound("a/click.mp3");
        Assert.Same(scene, Engine.Sound.Listener);
        scene.Object.Destroy();
        game.Frame();
        AudioKit.PlaySound("a/click.mp3");
        Assert.Same(own, Engine.Sound.Listener);
    }

    [Fact]
    public void Timers_end_together_but_never_one_that_serves_somebody_else_by_now()
    {
        using var game = Game();
        var calls = new List<string>();
        var helper = new TimerHelper();
        helper.Add(Timer.Instance.Post2Scale(_ => calls.Add("short"), .1f));
        helper.Add(Timer.Instance.Post2Really(_ => calls.Add("late"), Engine.Clock.Local.AddSeconds(5)));
        game.Run(.5f);
        Timer.Instance.Post2Scale(_ => calls.Add("another"), .1f); // It reuses the first one's object.
        // The helper still knows the timer that has fired, whose object now serves "another".
        // Clearing must cancel "late", which is due only after 5 s, and leave that object alone.
        helper.Clear();
        game.Run(6);
        Assert.Equal(["short", "another"], calls);

        // A time that has already passed fires within the next frames instead of being dropped.
        Timer.Instance.Post2Really(_ => calls.Add("passed"), Engine.Clock.Local.AddHours(-1));
        game.Frame(2);
        Assert.Equal("passed", calls[^1]);
    }

    [Fact]
    public void A_named_countdown_gives_way_to_the_next_of_its_name()
    {
        using var game = Game();
        int rounds = 0;
        float progress = 0;
        TimerExtend.AddTimer("light", 1, () => Assert.Fail("replaced"));
        // The same name replaces the first countdown, whose callback would fail the test. Ignoring
        // the time scale, it runs on at scale 0: 2.5 s make two full rounds and leave the third at
        // .5.
        TimerExtend.AddTimer("light", 1, () => rounds++, done => progress = done, isLoop: true, ignoreTimeScale: true);
        Engine.Clock.Scale = 0;
        game.Run(2.5f);
        Assert.Equal(2, rounds);
        Assert.Equal(.5f, progress, .1f);
        TimerExtend.RemoveTimer("light");
        game.Run(2);
        Assert.Equal(2, rounds);
        Assert.Null(TimerExtend.GetTimer("light"));
    }

    sealed class Element(float score, string name = "") : IBinaryHeapElement
    {
        public float SortScore { get; set; } = score;
        /// <summary>
        /// The heap has to keep this up to date whenever it moves an element, because removal and
        /// rebuilding below find their element through it.
        /// </summary>
        public int HeapIndex { get; set; }
        public string Name => name;

        public void RebuildHeap<T>(BinaryHeap<T> heap)
            where T : class, IBinaryHeapElement => heap.RebuildAtIndex(HeapIndex);
    }

    [Theory]
    [InlineData(BinaryHeapBuildMode.kN)]
    [InlineData(BinaryHeapBuildMode.kNLog)]
    public void The_heap_gives_scores_in_order_whatever_changes(BinaryHeapBuildMode mode)
    {
        // The fixed seed repeats the same run each time. With 200 elements and only 50 possible
        // scores there are many ties.
        var chance = new Random(3);
        var all = Enumerable.Range(0, 200).Select(_ => new Element(chance.Next(50))).ToList();
        var heap = new BinaryHeap<Element>(0, BinaryHeapSortMode.kMin);
        // The heap gets a copy, so its reordering cannot disturb the list by which the test finds
        // its elements.
        heap.Insert([.. all], mode);
        foreach (var element in all.Take(60))
            Assert.Same(element, heap.GetElement(element.HeapIndex));
        // Elements 0 to 59 are removed while 100 to 159 get new scores. The ranges do not overlap,
        // so a changed element is still in the heap when it is rebuilt.
        for (int i = 0; i < 60; i++)
        {
            var gone = all[i];
            heap.RemoveAt(gone.HeapIndex);
            all[i + 100].SortScore = chance.Next(50);
            all[i + 100].RebuildHeap(heap);
        }
        // The order is reversed on the filled heap, so the 140 remaining elements must now come
        // out from the highest score to the lowest, until Pop returns null.
        heap.Sort(BinaryHeapSortMode.kMax);
        var given = new List<float>();
        while (heap.Pop() is { } top)
            given.Add(top.SortScore);
        Assert.Equal(all.Skip(60).Select(e => e.SortScore).OrderDescending(), given);

        // Of two equal scores the one inserted first comes out first, in both build modes.
        heap.Insert([new(1, "first"), new(1, "second")], mode);
        Assert.Equal(["first", "second"], [heap.Pop()!.Name, heap.Pop()!.Name]);
    }
}
