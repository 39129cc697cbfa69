using System.Numerics;

namespace Pelvane.Tests;

public class PaintingTests
{
    /// <summary>The renderer redraws only the dirty rectangle, and the result must equal a full redraw.</summary>
    [Fact]
    public void A_picture_drawn_in_parts_is_the_whole_picture()
    {
        using var window = new SdlWindow("Test", 270, 480, offscreen: true, waitsForDisplay: false);
        using var renderer = new GlRenderer(window.Gl, window);
        using var world = new TestWorld(o => o with { Renderer = renderer });
        var chance = new Random(5);
        var canvas = TestWorld.Canvas();
        var boxes = Enumerable.Range(0, 40).Select(i => Box(canvas, i)).ToList();

        for (int frame = 0; frame < 60; frame++)
        {
            var box = boxes[chance.Next(boxes.Count)];
            switch (frame % 6)
            {
                case 0:
                    box.SetActive(!box.ActiveSelf);
                    break;
                case 1:
                    box.Transform.SetLast();
                    break;
                case 2:
                    box.Get<Image>()!.Material = new("ColorMatrix");
                    break;
                case 3:
                    boxes.Add(Box(box, 1));
                    break;
                default:
                    box.Transform.Position = new(Anywhere(), 0);
                    box.Transform.LocalAngles = new(0, 0, frame * 7);
                    break;
            }
            world.Frame();
            using var parts = renderer.Capture();
            renderer.Draw(Engine.Painter.Current, new(Vector2.Zero, Engine.Screen.Size));
            using var whole = renderer.Capture();
            Assert.True(whole.GetPixelSpan().SequenceEqual(parts.GetPixelSpan()), $"frame {frame}");
        }

        SceneObject Box(SceneObject parent, int kind)
        {
            var box = TestWorld.Box(parent, "box", Anywhere(), new(chance.Next(20, 400), chance.Next(20, 400)));
            box.Get<Image>()!.Color = new(chance.NextSingle(), chance.NextSingle(), chance.NextSingle(), .7f);
            if (kind % 8 == 0)
                box.Add<ShapeMask>();
            if (kind % 8 == 4)
                box.Add<ClipArea>();
            return box;
        }

        Vector2 Anywhere() => new(chance.Next(1080), chance.Next(1920));
    }
}
