/*
 * Tests TypeEventSystem, which delivers events by the type they are sent as, and EasyEvent, whose
 * registrations can end with a scene object. The listeners write to heard, so its content shows
 * who was called and in which order. xUnit makes a new instance for each test, so bus and list
 * start empty.
 */
namespace Pelvane.Tests;

public class EventTests
{
    class Moved
    {
        public int Way = 7;
    }

    sealed class Jumped : Moved;

    readonly TypeEventSystem bus = new();
    readonly List<string> heard = [];

    void Hear(Moved e) => heard.Add("hear " + e.Way);

    [Fact]
    public void Listeners_hear_exactly_their_type_in_order_and_as_often_as_they_registered()
    {
        // Removing a listener that was never registered is no error.
        bus.UnRegister<Moved>(Hear);
        bus.Register<Moved>(Hear);
        bus.Register<Moved>(e => heard.Add("other"));
        bus.Register<Moved>(Hear);
        // Without an argument a new Moved is sent, hence Way 7. The Jumped sent next goes out
        // under its own type and reaches no listener of Moved.
        bus.Send<Moved>();
        bus.Send(new Jumped());
        Assert.Equal(["hear 7", "other", "hear 7"], heard);

        heard.Clear();
        // Takes away one registration, the later one: of hear, other, hear there remain hear,
        // other.
        bus.UnRegister<Moved>(Hear);
        bus.Send<Moved>(new Jumped { Way = 1 });
        Assert.Equal(["hear 1", "other"], heard);
    }

    [Fact]
    public void Who_comes_or_goes_during_a_send_does_so_for_the_next_one()
    {
        // Hear is removed here but still hears the current send, while the new listener waits for
        // the next, which reaches it alone: 2 + 1 = 3 entries.
        void Once(Moved e)
        {
            heard.Add("once");
            bus.UnRegister<Moved>(Once);
            bus.UnRegister<Moved>(Hear);
            bus.Register<Moved>(_ => heard.Add("new"));
        }
        bus.Register<Moved>(Once);
        bus.Register<Moved>(Hear);
        bus.Send<Moved>();
        Assert.Equal(["once", "hear 7"], heard);
        bus.Send<Moved>();
        Assert.Equal("new", heard[^1]);
        Assert.Equal(3, heard.Count);
    }

    [Fact]
    public void An_error_reaches_the_sender_and_leaves_every_registration()
    {
        bool angry = true;
        bus.Register<Moved>(_ =>
        {
            if (angry)
                throw new InvalidOperationException("no");
        });
        bus.Register<Moved>(Hear);
        // The error also ends this send, so Hear is called only by the second one.
        Assert.Throws<InvalidOperationException>(() => bus.Send<Moved>());
        angry = false;
        bus.Send<Moved>();
        Assert.Equal(["hear 7"], heard);
    }

    [Fact]
    public void A_registration_ends_with_its_scene_object()
    {
        using var world = new TestWorld();
        var host = new SceneObject("host");
        var happened = new EasyEvent<int>();
        ((IEasyEvent)happened).Register(() => heard.Add("plain")).UnRegisterWhenHostObjectDestroyed(host);
        happened.Register(i => heard.Add("with " + i)).UnRegisterWhenHostObjectDestroyed(host);
        happened.Trigger(3);
        host.DestroyNow();
        happened.Trigger(4);
        Assert.Equal(["plain", "with 3"], heard);
    }
}
