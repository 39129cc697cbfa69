/*
 * Checks two things about widgets: that a template's changed attributes call methods of a
 * component with fitting arguments, and that a clip area keeps hidden parts from being hit. Desk
 * writes down each call, so one list shows which handlers ran and in what order.
 */
namespace Pelvane.Tests;

public class BindingTests
{
    public sealed class Desk : Component
    {
        public readonly List<string> Heard = [];

        public void OnName(string name) => Heard.Add(name);

        public void OnSwitch(bool on) => Heard.Add(on ? "on" : "off");

        public void OnAny() => Heard.Add("any");

        public void OnNumber(int number) => Heard.Add($"{number}");
    }

    [Fact]
    public void Templates_bind_calls_that_take_the_value()
    {
        using var world = new TestWorld();
        // The reader must know Desk as a tag before Check meets it in the template.
        ComponentTypes.Add(typeof(Desk).Assembly);
        var (made, errors) = TemplateReader.Check(
            "desk",
            """
            <Desk name="desk">
              <Toggle name="toggle" isOn="true" changed="Desk.OnSwitch; Desk.OnAny; Desk.OnNumber(3)"/>
              <InputField name="field" text="#words" limit="3" changed="Desk.OnName"><Text name="words"/></InputField>
              <Slider name="slider" min="2" max="4" value="3" changed="Desk.OnSwitch"/>
            </Desk>
            """
        );
        Assert.Contains("OnSwitch", Assert.Single(errors).Message); // A float does not bind to a bool.

        var desk = made.Instantiate(TestWorld.Canvas().Transform).Get<Desk>()!;
        // Setting the values written in the template, such as isOn, must not call the handlers.
        Assert.Empty(desk.Heard);
        desk.Transform.Find("toggle")!.Object.Get<Toggle>()!.IsOn = false;
        desk.Transform.Find("field")!.Object.Get<InputField>()!.Value = "Oaken";
        // One change runs the bound calls in their written order. OnNumber gets the 3 from the
        // template and not the toggle's state, and the limit of 3 cuts "Oaken" before OnName hears
        // it.
        Assert.Equal(["off", "any", "3", "Oak"], desk.Heard);
        Assert.Equal(3, desk.Transform.Find("slider")!.Object.Get<Slider>()!.Value);
    }

    [Fact]
    public void What_a_clip_area_hides_cannot_be_hit()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var window = TestWorld.Box(TestWorld.Canvas(), "window", new(540, 960), new(400, 100));
        window.Get<Image>()!.TakesHits = false;
        var clip = window.Add<ClipArea>();
        var toggle = TestWorld.Box(window, "toggle", new(540, 960), new(400, 100)).Add<Toggle>();
        // The window reaches from 340 to 740. Taking 300 from its right leaves 340 to 440, so a
        // tap at 540 falls on the hidden part of the toggle.
        clip.Padding = new(0, 0, 300, 0);
        hand.Tap(new(540, 960));
        Assert.False(toggle.IsOn);
        Assert.Equal(new Rect(340, 910, 100, 100), Engine.Painter.Current.Commands[^1].Clip);
        clip.Padding = default;
        hand.Tap(new(540, 960));
        Assert.True(toggle.IsOn);
    }
}
