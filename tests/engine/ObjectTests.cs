namespace Pelvane.Tests;

public class ObjectTests
{
    sealed class Diary : Component
    {
        public static readonly List<string> Lines = [];

        [Runtime]
        public int Updates;

        protected override void OnCreate() => Lines.Add("create " + Name);

        protected override void OnEnable() => Lines.Add("enable " + Name);

        protected override void OnStart() => Lines.Add("start " + Name);

        protected override void OnDisable() => Lines.Add("disable " + Name);

        protected override void OnDestroy() => Lines.Add("destroy " + Name);

        protected internal override void OnUpdate() => Updates++;
    }

    sealed class Clumsy : Component
    {
        protected internal override void OnUpdate() => throw new InvalidOperationException("oops");
    }

    sealed class Knot : Component
    {
        public SceneObject? Friend;
        public List<Component> Others = [];
        public Dictionary<string, SceneObject> Named = [];
    }

    [Fact]
    public void Callbacks_come_in_their_order_and_a_sleeping_object_hears_nothing()
    {
        using var world = new TestWorld();
        Diary.Lines.Clear();
        var parent = new SceneObject("a");
        parent.SetActive(false);
        var child = new SceneObject("b", parent.Transform);
        var diary = child.Add<Diary>();
        world.Frame();
        Assert.Empty(Diary.Lines);

        parent.SetActive(true);
        Assert.Equal(["create b", "enable b"], Diary.Lines);
        world.Frame(2);
        Assert.Equal(2, diary.Updates);

        child.Destroy();
        Assert.False(diary.IsAlive());
        Assert.Same(child.Transform, parent.Transform.Child(0)); // A loop by index still sees every child.
        Assert.Null(Engine.Objects.Find("b"));
        world.Frame();
        Assert.Equal(2, diary.Updates);
        Assert.Equal(0, parent.Transform.ChildCount);
        Assert.Equal(["create b", "enable b", "start b", "disable b", "destroy b"], Diary.Lines);
    }

    [Fact]
    public void An_error_in_one_component_is_logged_and_the_others_go_on()
    {
        using var world = new TestWorld();
        new SceneObject("clumsy").Add<Clumsy>();
        var diary = new SceneObject("calm").Add<Diary>();
        world.Frame(3);
        Assert.Equal(3, diary.Updates);
        Assert.Equal(3, world.Errors);
    }

    [Fact]
    public void A_copy_of_a_live_branch_refers_to_its_own_parts()
    {
        using var world = new TestWorld();
        var outside = new SceneObject("outside");
        var root = new SceneObject("root");
        var inner = new SceneObject("inner", root.Transform);
        var diary = inner.Add<Diary>();
        var knot = root.Add<Knot>();
        knot.Friend = inner;
        knot.Others = [diary];
        knot.Named = new() { ["in"] = inner, ["out"] = outside };

        var copy = root.Instantiate().Get<Knot>()!;

        Assert.Equal("root(Clone)", copy.Object.Name);
        var copied = copy.Transform.Child(0).Object;
        Assert.NotSame(inner, copied);
        Assert.Same(copied, copy.Friend);
        Assert.Same(copied.Get<Diary>(), copy.Others[0]);
        Assert.Same(copied, copy.Named["in"]);
        Assert.Same(outside, copy.Named["out"]);
    }

    sealed class Born : Component
    {
        public readonly List<string> Heard = [];

        protected override void OnStart() => Heard.Add("start");

        protected internal override void OnUpdate() => Heard.Add("update");

        protected internal override void OnLateUpdate() => Heard.Add("late");
    }

    sealed class Mother : Component
    {
        [Runtime]
        public Born? Child;

        protected internal override void OnFixedUpdate() => Child ??= new SceneObject("child").Add<Born>();
    }

    [Fact]
    public void What_is_born_in_the_middle_of_a_frame_starts_before_it_hears_anything_else()
    {
        using var world = new TestWorld();
        var mother = new SceneObject("mother").Add<Mother>();
        world.Frame(2);
        Assert.Equal(["start", "update", "late"], mother.Child!.Heard);
    }

    [Fact]
    public void Nothing_is_buried_twice_and_nothing_wakes_in_a_grave()
    {
        using var world = new TestWorld();
        Diary.Lines.Clear();
        var parent = new SceneObject("a");
        new SceneObject("b", parent.Transform).Add<Diary>();
        parent.Transform.Child(0).Object.Destroy();
        parent.DestroyNow();
        world.Frame();
        Assert.Single(Diary.Lines, "destroy b");

        var late = parent.Add<Diary>();
        world.Frame();
        Assert.Equal(0, late.Updates);
    }

    [Fact]
    public void Keeping_an_object_carries_it_over_a_scene_change()
    {
        using var world = new TestWorld();
        var kept = new SceneObject("kept");
        var lost = new SceneObject("lost");
        Engine.Scenes.Keep(kept);
        Engine.Scenes.LoadNow("Next");
        Assert.True(kept.IsAlive());
        Assert.False(lost.IsAlive());
        Assert.Equal("Next", Engine.Scenes.Active.Name);
    }
}
