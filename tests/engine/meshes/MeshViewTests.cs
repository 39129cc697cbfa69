/*
 * Checks what a MeshView collects from the scene for a camera, without reading any pixels. Look
 * fills a new view from the present state, so a test changes the world between two calls and
 * compares the results. Equals compares the whole picture, HasSameShadows only the shadows, and
 * Draws lists the draw calls in their order. Each test opens its own TestWorld before it makes
 * scene objects.
 */
using System.Numerics;

namespace Pelvane.Tests;

public class MeshViewTests
{
    static MeshView Look(Camera eye)
    {
        var view = new MeshView();
        view.Collect(eye);
        return view;
    }

    [Fact]
    public void A_hall_at_rest_is_the_same_picture_and_every_change_makes_another()
    {
        using var world = new TestWorld();
        var eye = Shapes.Eye();
        var material = new Material(SurfaceShaders.Lit);
        var cloth = new RenderTexture(4, 4);
        material.Set("_MainTex", cloth);
        var shape = Shapes.Show(new(0, 0, 5), material);
        var lamp = new SceneObject("Lamp").Add<Light>();
        var before = Look(eye);

        world.Frame(3);
        Assert.True(Look(eye).Equals(before));

        Changes(() => eye.FieldOfView = 70);
        Changes(() => shape.Transform.Position = new(1, 0, 5));
        Changes(() => material.Set("_Rough", .2f));
        Changes(() => material.SetKeyword("COATED", on: true));
        Changes(cloth.Changed);
        // The renderer keeps the same Mesh object here, and only its corners move from ±.5 to ±1,
        // so a view must notice new contents as well as a new reference.
        Changes(() => shape.Mesh!.SetVertices([.. shape.Mesh.Vertices.ToArray().Select(static v => v with { Position = v.Position * 2 })]));
        Changes(() => lamp.Colour = Vector3.One);
        // The lamp and then the shape are switched off last, because the steps above need them in
        // view to make a difference.
        Changes(() => lamp.Object.SetActive(false));
        Changes(() => shape.Object.SetActive(false));

        // Moves the reference on after each step. A change is thus compared with the state just
        // ahead of it and cannot pass because of an earlier one.
        void Changes(Action change)
        {
            change();
            var now = Look(eye);
            Assert.False(now.Equals(before));
            before = now;
        }
    }

    [Fact]
    public void Shadows_stay_while_only_the_camera_or_the_paint_changes()
    {
        using var world = new TestWorld();
        var eye = Shapes.Eye();
        var material = new Material(SurfaceShaders.Lit);
        var shape = Shapes.Show(new(0, 0, 5), material);
        var before = Look(eye);

        eye.Transform.Position = new(0, 0, 1);
        material.Set("_Color", Vector4.Zero);
        Assert.True(Look(eye).HasSameShadows(before));

        shape.Transform.LocalAngles = new(0, 10, 0);
        Assert.False(Look(eye).HasSameShadows(before));

        // When the casters spread beyond the shadow distance, the shadow map follows the camera.
        Shapes.Show(new(0, 0, 500), material);
        // The far square is a new caster and changes the shadows by itself, so the reference is
        // taken again before only the camera moves.
        before = Look(eye);
        eye.Transform.Position = new(0, 0, 100);
        Assert.False(Look(eye).HasSameShadows(before));
    }

    [Fact]
    public void A_camera_sees_the_layers_it_is_told_to()
    {
        using var world = new TestWorld();
        var eye = Shapes.Eye();
        Shapes.Show(new(0, 0, 5), new Material(SurfaceShaders.Lit)).Object.Layer = ObjectLayers.IndexOf("Truck");
        Shapes.Show(new(0, 0, 6), new Material(SurfaceShaders.Lit));

        Assert.Equal(2, Look(eye).Draws.Length);
        eye.Layers = 1u << ObjectLayers.IndexOf("Truck");
        // Both shapes use equal squares, so the depth of 5 tells that the one on the chosen layer
        // is left.
        Assert.Equal(5, Look(eye).Draws[0].Draw.World.Translation.Z);
        Assert.Equal(1, Look(eye).Draws.Length);
    }

    [Fact]
    public void Coats_of_paint_lie_on_each_other_in_the_order_of_their_queues()
    {
        using var world = new TestWorld();
        Material Coat(string name, int queue) => new(SurfaceShaders.Lit, name) { Queue = queue };
        // The queue decides first, even across objects: "other" (2001) comes between the coats of
        // the first shape. Equal queues keep the order of the materials, so "primer" stays ahead
        // of "colour".
        Shapes.Show(new(0, 0, 5), Coat("lacquer", 2002), Coat("primer", 2000), Coat("colour", 2000));
        Shapes.Show(new(0, 0, 6), Coat("other", 2001));

        var names = Look(Shapes.Eye()).Draws.ToArray().Select(static c => c.Draw.Material.Name);

        Assert.Equal(["primer", "colour", "other", "lacquer"], names);
    }

    [Fact]
    public void Copies_of_an_object_have_their_own_paint()
    {
        using var world = new TestWorld();
        var first = Shapes.Show(default, new Material(SurfaceShaders.Lit, "body"));
        var second = first.Object.Instantiate().Get<MeshRenderer>()!;

        second.FindMaterial("body")!.Set("_Metal", 1f);

        Assert.False(first.FindMaterial("body")!.Has("_Metal"));
        Assert.Same(first.Mesh, second.Mesh);
    }
}
