/*
 * Resizes the screen twice in quick succession and checks that a picture already on show is
 * refined once, after the size has settled, and not once per resize.
 */
namespace Pelvane.Tests;

public sealed class StillPictureTests
{
    [Fact]
    public void The_still_picture_gets_its_full_detail_back_when_a_resize_is_over()
    {
        var renderer = new PaperRenderer();
        using var game = new ShellGame(options => options with { Renderer = renderer });
        new SceneObject("Camera") { Tag = Camera.MainTag }.Add<Camera>();
        var still = new SceneObject("Still").Add<GarageRenderTextureCapturer>();
        still.garageImage = new SceneObject("Picture", UIKit.Root.Transform).Add<RawImage>();
        still.Show();
        game.Run(1);
        // Drops what the first display added, so the final count covers the resizes only.
        renderer.Refined = 0;

        Engine.Resize(new(960, 540));
        game.Run(.1f);
        Engine.Resize(new(800, 600));
        game.Run(1);

        Assert.Equal(1, renderer.Refined);
    }
}
