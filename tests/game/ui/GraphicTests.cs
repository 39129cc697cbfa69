/*
 * Checks drawn results by their numbers: colours at the corners of a gradient, vertices of a ring
 * sector, sizes of a background, and the picture chosen by a switch. Gradient and background need
 * a frame to take effect, so their tests run one before they look. The sector is rebuilt by
 * calling UpdateMesh after its fields change, and the switch acts at once.
 */
using SkiaSharp;

namespace Pelvane.Tests;

public class GraphicTests
{
    static readonly Vector2 Middle = new(540, 960);

    /// <summary>
    /// Runs a frame first, so changes made just before the call are in the vertices. They cover all
    /// that was painted, so the scene must hold nothing but the shape under test.
    /// </summary>
    static uint[] Drawn(GameWorld game)
    {
        game.Frame();
        return Engine.Painter.Current.Vertices.ToArray().Select(static v => v.Colour).ToArray();
    }

    [Fact]
    public void A_gradient_runs_from_one_end_to_the_other_also_when_turned()
    {
        using var game = new GameWorld();
        var box = TestWorld.Box(TestWorld.Canvas(), "box", Middle, new(100, 100));
        var gradient = box.Add<UIGradient>();
        (gradient.color1, gradient.color2) = (new(1, 0, 0), new(0, 0, 1));
        uint red = new Color(1, 0, 0).Packed,
            blue = new Color(0, 0, 1).Packed,
            half = new Color(127 / 255f, 0, 127 / 255f).Packed;
        // The corners are listed as upper left, upper right, lower right and lower left.
        Assert.Equal([red, red, blue, blue], Drawn(game));
        box.Transform.LocalAngles = new(0, 0, 90);
        // The vertices keep the box's own order when it turns, so equal colours mean that the
        // gradient turns with the box.
        Assert.Equal([red, red, blue, blue], Drawn(game));
        gradient.isFlip = true;
        Assert.Equal([blue, blue, red, red], Drawn(game));
        (gradient.isFlip, gradient.range) = (false, .5f);
        Assert.Equal(half, Drawn(game)[0]);
        (gradient.range, gradient.dir) = (0, Dir.Horizontal);
        Assert.Equal([blue, red, red, blue], Drawn(game));
    }

    [Fact]
    public void A_sector_s_borders_lie_on_its_ends()
    {
        using var game = new GameWorld();
        var sector = new SceneObject("sector", TestWorld.Canvas().Transform).Add<HollowSectorGraphic>();
        sector.Rect.Pivot = Vector2.Zero;
        using var pixels = new SKBitmap(100, 50);
        sector.Sprite = new Sprite(new Texture(pixels)) { Border = new(10, 5, 20, 5) };
        (sector.angleSegments, sector.radialSegments, sector.fixedAngleWidth) = (4, 1, 70);
        sector.UpdateMesh();
        // The two borders share an angle of 90 degrees, so a width of 70 is cut to half of that,
        // 45.
        Assert.Equal(45, sector.fixedAngleWidth);
        sector.fixedAngleWidth = 10;
        sector.UpdateMesh();

        var corners = sector.Mesh.Vertices;
        // Four segments have five edges with an inner and an outer vertex each, which makes 10.
        // Each segment is two triangles, so there are 4 * 2 * 3 = 24 indices.
        Assert.Equal((10, 24), (corners.Count, sector.Mesh.Triangles.Count));
        float[] angles =
        [
            .. corners.Where((_, i) => i % 2 == 0).Select(static c => MathF.Round(MathF.Atan2(c.At.Y, c.At.X) * 180 / MathF.PI, 2)),
        ];
        // The borders take 10 degrees at either end, and the two segments left share the 70
        // between them. The texture follows its own borders: 10 of 100 pixels on the left give .1,
        // 20 on the right give .8, and .45 lies midway.
        Assert.Equal([0, 10, 45, 80, 90], angles);
        Assert.Equal([0, .1f, .45f, .8f, 1], corners.Where((_, i) => i % 2 == 0).Select(static c => MathF.Round(c.Uv.X, 3)));
        Assert.Equal([50, 100], corners.Take(2).Select(static c => MathF.Round(c.At.Length(), 2)));

        (sector.angleSegments, sector.endAngle) = (1, 200);
        sector.UpdateMesh();
        // Vertex 3 is the outer one at the end angle: 100 * cos 200° is about -94 and 100 * sin
        // 200° about -34.
        Assert.Equal(new Vector2(-94, -34), Vector2.Round(sector.Mesh.Vertices[3].At));
    }

    [Fact]
    public void A_background_covers_the_canvas_and_what_the_camera_sees()
    {
        using var game = new GameWorld();
        var canvas = TestWorld.Canvas();
        var ground = TestWorld.Box(canvas, "ground", Middle, new(100, 100)).Add<BGUniformToFill>();
        ground.textureSize = new(200, 100);
        game.Frame();
        // The screen is 1080 by 1920 and the texture twice as wide as high. Filling the height
        // takes 3840 by 1920, whereas fitting the width would leave the height at 540.
        Assert.Equal(new(3840, 1920), Vector2.Round(ground.Rect.Size));

        var eye = new SceneObject("eye").Add<Camera>();
        (eye.IsOrthographic, eye.Size, eye.Object.Tag) = (true, 6.4f, Camera.MainTag);
        using var pixels = new SKBitmap(720, 1000);
        var picture = new SceneObject("picture").Add<SpriteRenderer>();
        picture.Sprite = new(new Texture(pixels));
        picture.Object.Add<BGUniformToFill>().textureSize = new(720, 1000);
        game.Frame();
        // Without a canvas the scale changes instead of the rectangle. A size of 6.4 is half the
        // height seen, 12.8, and 1000 pixels are 10 units, so the scale is 1.28 and the width 7.2
        // * 1.28 = 9.216.
        Assert.Equal(12.8f, picture.Transform.LocalScale.Y * 10, .001f);
        Assert.Equal(9.216f, picture.Transform.LocalScale.X * 7.2f, .001f);
    }

    [Fact]
    public void A_picture_can_be_switched_before_it_is_first_shown()
    {
        using var game = new GameWorld();
        using var pixels = new SKBitmap(10, 10);
        var row = new SceneObject("row");
        row.SetActive(false);
        var picture = row.Add<Image>();
        var choice = row.Add<SpriteAndColorSwitch>();
        choice.sprites.Add(new(new Texture(pixels)));
        // The row has been inactive since before its components were added, so the switch has to
        // find its image without relying on having been shown.
        choice.RefreshView(0);
        Assert.Same(choice.sprites[0], picture.Sprite);
    }
}
