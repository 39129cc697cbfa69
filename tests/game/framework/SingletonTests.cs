/*
 * Exercises the singleton bases and their creators: components found in the scene or made on first
 * access, plain objects built through a hidden constructor, and component kinds that settle
 * duplicates by age. The nested classes are the subjects, and Bell and Clerk count their
 * OnSingletonInit calls so that a test can tell one making from two. Each test opens a TestWorld
 * before it touches an Instance, because the instances are static and have to begin afresh with
 * each world.
 */
namespace Pelvane.Tests;

public class SingletonTests
{
    sealed class Bell : MonoSingleton<Bell>
    {
        public int Inits;
        public Bell? SeenWhileWaking;

        /// <summary>
        /// Reads Instance while the component is still being made; a getter that knew the instance
        /// only afterwards would make a second Bell here.
        /// </summary>
        protected override void OnCreate() => SeenWhileWaking = Instance;

        public override void OnSingletonInit() => Inits++;
    }

    sealed class Clerk : Singleton<Clerk>
    {
        public int Inits;

        Clerk() { }

        public override void OnSingletonInit() => Inits++;
    }

    /// <summary>
    /// With no constructor declared, the language supplies a public one, and that is what makes
    /// Instance throw.
    /// </summary>
    sealed class Open : Singleton<Open>;

    /// <summary>A singleton of both families, each of which holds its own instance.</summary>
    sealed class Twin : ISingleton, ISingleton_Zanth
    {
        Twin() { }

        public void OnSingletonInit() { }

        public void OnSingletonInit_Zanth() { }
    }

    /// <summary>
    /// The two attributes name different paths, so the test can see that MonoSingletonProperty
    /// obeys the first and ignores the second.
    /// </summary>
    [MonoSingletonPath("Root/Middle/Desk")]
    [MonoSingletonPathAttribute_Zanth("Elsewhere")]
    sealed class Manager : Component, ISingleton
    {
        public void OnSingletonInit() { }
    }

    sealed class Flag : ReplaceableMonoSingleton<Flag>;

    sealed class Rock : PersistentMonoSingleton<Rock>;

    [Fact]
    public void The_oldest_of_a_persistent_kind_stays()
    {
        using var world = new TestWorld();
        var first = new SceneObject("first").Add<Rock>();
        var second = new SceneObject("second").Add<Rock>();
        Engine.Scenes.LoadNow("Next");
        Assert.Same(first, Rock.Instance);
        Assert.Equal((true, false), (first.IsAlive(), second.IsAlive()));
        // Once the survivor is destroyed, Instance has to hand out a living Rock and not the dead
        // reference.
        first.Object.DestroyNow();
        Assert.True(Rock.Instance.IsAlive());
    }

    [Fact]
    public void A_component_service_is_made_once_even_if_it_asks_for_itself_while_it_wakes()
    {
        using var world = new TestWorld();
        var bell = Bell.Instance;
        Assert.Same(bell, bell.SeenWhileWaking);
        Assert.Equal(("Bell", 1), (bell.Object.Name, bell.Inits));
        Assert.Single(Engine.Objects.FindAll<Bell>());

        Engine.Scenes.LoadNow("Next");
        Assert.Same(bell, Bell.Instance);

        bell.Dispose();
        Assert.NotSame(bell, Bell.Instance);
    }

    [Fact]
    public void One_that_stands_in_the_scene_is_taken()
    {
        using var world = new TestWorld();
        // The object is named "stage", so it was not made by the getter, yet its OnSingletonInit
        // must still run exactly once.
        var standing = new SceneObject("stage").Add<Bell>();
        Assert.Same(standing, Bell.Instance);
        Assert.Equal(1, standing.Inits);
    }

    [Fact]
    public void After_the_quit_it_is_gone_for_good_and_the_next_start_has_a_new_one()
    {
        Bell first;
        using (new TestWorld())
        {
            first = Bell.Instance;
            Engine.Quit();
            Assert.Null(Bell.Instance);
            Assert.True(Bell.IsApplicationQuit);
        }
        using var next = new TestWorld();
        // The quit flag is static and was true a moment ago; unless the next world clears it,
        // Instance would go on giving null.
        Assert.False(Bell.IsApplicationQuit);
        Assert.NotSame(first, Bell.Instance);
    }

    [Fact]
    public void A_path_of_its_own_family_is_built_below_one_kept_object()
    {
        using var world = new TestWorld();
        var desk = MonoSingletonProperty<Manager>.Instance.Object;
        Assert.Equal("Root › Middle › Desk", desk.Path);
        Assert.Null(Engine.Objects.Find("Elsewhere"));
        Engine.Scenes.LoadNow("Next");
        Assert.True(desk.IsAlive());
        // Root exists, but with build off the missing last step gives null.
        Assert.Null(SingletonCreator.FindHostObject("Root/Nobody", build: false, dontDestroy: false));
    }

    [Fact]
    public void A_plain_service_needs_a_hidden_constructor()
    {
        using var world = new TestWorld();
        var clerk = Clerk.Instance;
        Assert.Equal(1, clerk.Inits);
        // OnDestroy only lets go of the instance, so the next access makes another, whereas
        // OnApplicationQuit below leaves Instance null.
        clerk.OnDestroy();
        Assert.NotSame(clerk, Clerk.Instance);
        Clerk.Instance.OnApplicationQuit();
        Assert.Null(Clerk.Instance);

        var error = Assert.ThrowsAny<Exception>(() => Open.Instance);
        Assert.Equal("Non-Public Constructor() not found! in " + typeof(Open).FullName, error.Message);
    }

    [Fact]
    public void The_families_share_nothing_and_threads_agree_on_one()
    {
        using var world = new TestWorld();
        var seen = new Twin[8];
        // Eight reads race to make the first instance. Each writes to its own slot, so the array
        // itself needs no lock.
        Parallel.For(0, seen.Length, i => seen[i] = SingletonProperty<Twin>.Instance);
        Assert.Single(seen.Distinct());
        Assert.NotSame(seen[0], SingletonProperty_Zanth<Twin>.InstanceZanth);
    }

    [Fact]
    public void Of_replaceable_ones_the_newest_stays_and_equals_both()
    {
        using var world = new TestWorld();
        var old = new SceneObject("old").Add<Flag>();
        var equal = new SceneObject("equal").Add<Flag>();
        Assert.True(old.IsAlive());
        // The first two were added in the same frame and tie, so both live. The frame makes the
        // third strictly newer; without it all three would tie.
        world.Frame();
        var young = new SceneObject("young").Add<Flag>();
        Assert.Equal((false, false, true), (old.IsAlive(), equal.IsAlive(), young.IsAlive()));
        Assert.Same(young, Flag.Instance);
    }
}
