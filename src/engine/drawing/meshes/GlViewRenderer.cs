/*
 * Turns a camera's view into a finished image in three passes: shadows, mirror and image. Begin
 * swaps in the next view, and GoOn runs the passes in that order, since the image samples the
 * results of the other two. The picture's Progress holds the current pass, the strip's row and the
 * next mesh, so a pass that runs out of time returns false and the next GoOn resumes there. Both
 * mesh passes share DrawMeshes, which sets scene values when the shader changes and mesh values
 * for each draw. GlMeshes, GlTextures and GlProbe supply what the shaders read.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Pelvane;

/// <summary>Draws the view of a 3D camera into its image: shadow maps, the floor's reflection, the meshes and post-processing.</summary>
sealed class GlViewRenderer
{
    /// <summary>These matrices flip y, because screen points count upwards and texture rows downwards.</summary>
    static readonly Matrix4x4 toPicture = Projections.ToGlDepth * Matrix4x4.CreateScale(1, -1, 1),
        mirrored = Matrix4x4.CreateScale(1, -1, 1);

    readonly GL gl;
    readonly GlTextures textures;
    readonly GlMeshes meshes;
    readonly GlSurfaceShaders shaders;
    readonly GlProbe probe;
    readonly GlPasses passes;
    readonly GlShader shadow,
        blur;
    /// <summary>
    /// Has no attributes. Full-screen passes bind it because core OpenGL does not draw without a
    /// vertex array.
    /// </summary>
    readonly uint emptyVertexArray;
    readonly GlColorBuffer transparent;

    public GlViewRenderer(GL gl, GlTextures textures, GlMeshes meshes)
    {
        this.gl = gl;
        this.textures = textures;
        this.meshes = meshes;
        shaders = new(gl);
        probe = new(gl);
        passes = new(gl, textures);
        shadow = new(gl, "shadow", MeshShaders.ShadowVertex, MeshShaders.ShadowFragment, MeshShaders.Attributes);
        blur = new(gl, "blur", MeshShaders.FullScreenVertex, MeshShaders.Blur);
        emptyVertexArray = gl.GenVertexArray();
        // One clear pixel, bound as the mirror or the opaque image when the picture has none, so
        // that those samplers do not read an old texture.
        transparent = new(gl, 1, 1);
        transparent.Clear();
    }

    public void Draw(GlCameraImage picture, Detail detail)
    {
        Begin(picture, detail);
        GoOn(picture, seconds: null);
    }

    /// <summary>Begins the image of the camera's next view. <see cref="GoOn"/> draws it.</summary>
    public void Begin(GlCameraImage picture, Detail detail)
    {
        // Comes before the swap: the constructor of GlShadows clears its map, and a scissor test
        // or depth mask left on by others would restrict that.
        BeginMeshes();
        picture.SwapViews(detail);
    }

    /// <summary>Draws what is left of an image, or as much as the time allows. Only an image without effects may have a limit.</summary>
    /// <returns>Whether the image is finished.</returns>
    public bool GoOn(GlCameraImage picture, double? seconds)
    {
        var progress = picture.Progress;
        progress.GoOn(seconds);
        meshes.IsTimed = seconds != null;
        BeginMeshes();
        // These are separate ifs, not a chain of else, so one call can go through several passes
        // while there is time.
        if (progress.Current == DrawProgress.Pass.Shadows && DrawShadows(picture))
            progress.EndPass();
        bool hasMirror = HasMirror(picture.Shown);
        // Without a mirror the pass ends at once, and picture.Mirror is not touched.
        if (progress.Current == DrawProgress.Pass.Mirror && (!hasMirror || DrawMirror(picture)))
            progress.EndPass();
        if (progress.Current == DrawProgress.Pass.Image && DrawImage(picture, hasMirror ? picture.Mirror.Texture : transparent.Texture))
            progress.EndPass();
        // A vertex array records the index buffer that is bound while it is active, so later code
        // could otherwise change that of the last mesh.
        gl.BindVertexArray(0);
        gl.ActiveTexture(TextureUnit.Texture0);
        return progress.IsFinished;
    }

    bool DrawImage(GlCameraImage picture, uint mirror)
    {
        var view = picture.Shown;
        var effects = view.Effects;
        var toTarget = toPicture;
        // The shift comes after the projection, so it moves the finished picture. The mirror pass
        // uses toPicture without it.
        if (effects != default)
            toTarget *= picture.PostProcessing.Shift(effects, cameraMoves: picture.Next.Projection != view.Projection);
        var progress = picture.Progress;
        // A height of 1000 in strips of 256 takes four rounds, from rows 0, 256, 512 and 768. Row
        // moves on only after a strip is resolved.
        for (; progress.Row < picture.Target.Height; progress.Row += picture.Target.StripHeight)
        {
            picture.Target.Begin(multisample: picture.Detail == Detail.Fine, progress.Row);
            // A strip that is resumed keeps its colours and depths. LeaveOut must follow Clear,
            // which would reset its depths.
            if (progress.Next == 0)
            {
                Clear(view.Background);
                LeaveOut(view.Covered, picture.Target);
            }
            if (!DrawMeshes(picture, view.Projection * toTarget, isMirror: false, mirror))
                return false;
            picture.Target.Resolve();
            progress.Next = 0; // Each strip draws all meshes.
        }

        // From here on all strips are done, because blur and effects work on the whole image.
        gl.BindVertexArray(emptyVertexArray);
        picture.ApplyBlur(blur);
        gl.Disable(EnableCap.DepthTest);
        if (effects != default)
            picture.PostProcessing.Run(passes, effects, isMoving: !picture.Next.Equals(view));
        return true;
    }

    /// <summary>Sets the OpenGL state that meshes and new shadow maps need, whatever the 2D renderer has left.</summary>
    void BeginMeshes()
    {
        // The scissor test and the masks restrict gl.Clear as well as drawing, so they must be
        // reset before any pass clears its target.
        gl.Disable(EnableCap.ScissorTest);
        gl.Disable(EnableCap.StencilTest);
        gl.Disable(EnableCap.Blend);
        gl.Enable(EnableCap.DepthTest);
        gl.DepthFunc(DepthFunction.Lequal);
        gl.DepthMask(true);
        gl.ColorMask(true, true, true, true);
    }

    bool DrawShadows(GlCameraImage picture)
    {
        var view = picture.Shown;
        if (!picture.Shadows.IsCurrent)
            picture.Shadows.Draw(view, view.ShadowSphere, shadow, meshes, picture.Progress);
        // Still not current after Draw means that the time ran out, so the pass stays open.
        if (!picture.Shadows.IsCurrent)
            return false;
        if (picture.NearShadows is { } near)
        {
            // The first map may have left Next at the last caster. Without the reset, Draw would
            // skip the clear and the new matrix, and draw nothing.
            picture.Progress.Next = 0;
            picture.Progress.GoOn(seconds: null); // Only graphics cards have a second map by themselves.
            near.Draw(view, view.NearShadowSphere, shadow, meshes, picture.Progress);
        }
        return true;
    }

    /// <summary>Whether the view holds both a polished floor and something that is reflected in it.</summary>
    static bool HasMirror(MeshView view)
    {
        bool isMirrored = false,
            isPolished = false;
        // The two flags may come from different items, such as a mirrored chair and a polished
        // floor.
        foreach (ref readonly var item in view.Draws)
        {
            isMirrored |= item.Draw.IsMirrored;
            isPolished = isPolished || item.Draw.Material.HasKeyword("POLISHED");
        }
        return isMirrored && isPolished;
    }

    /// <summary>Draws the floor's reflection.</summary>
    bool DrawMirror(GlCameraImage picture)
    {
        picture.Mirror.Begin();
        if (picture.Progress.Next == 0)
            Clear(Color.Clear);
        // The flip comes first and acts in world space, so the floor's plane is y = 0: a point at
        // height 2 is drawn at -2.
        if (!DrawMeshes(picture, mirrored * picture.Shown.Projection * toPicture, isMirror: true))
            return false;
        gl.BindVertexArray(emptyVertexArray);
        picture.Mirror.ApplyBlur(blur);
        return true;
    }

    void Clear(Color colour)
    {
        // Colours are premultiplied, as the blending in DrawMeshes expects: a red of 1 with an
        // alpha of .5 is stored as .5.
        gl.ClearColor(colour.R * colour.A, colour.G * colour.A, colour.B * colour.A, colour.A);
        gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
    }

    /// <summary>Sets the depth of areas to the nearest one, so that every mesh fails the depth test there.</summary>
    void LeaveOut(ReadOnlySpan<Rect> areas, GlTarget target)
    {
        if (areas.IsEmpty)
            return;
        gl.Enable(EnableCap.ScissorTest);
        gl.ClearDepth(0);
        foreach (var area in areas)
        {
            // Edges round inwards, so a pixel that is only partly covered is still drawn: at a
            // width of 100, .101 to .5 gives columns 11 to 49. Y is turned over because areas
            // count upwards.
            int left = (int)MathF.Ceiling(area.Min.X * target.Width),
                right = (int)MathF.Floor(area.Max.X * target.Width),
                top = (int)MathF.Ceiling((1 - area.Max.Y) * target.Height),
                bottom = (int)MathF.Floor((1 - area.Min.Y) * target.Height);
            // Rows are relative to the strip. An area from row 50 to 150 in a strip that starts at
            // 128 gets y = -78 and height 100, so it ends at the strip's row 22. Areas thinner
            // than a pixel may come out negative and become 0.
            gl.Scissor(left, top - target.FirstRow, (uint)Math.Max(0, right - left), (uint)Math.Max(0, bottom - top)); // The image's first row is the top.
            gl.Clear(ClearBufferMask.DepthBufferBit);
        }
        // Clear relies on a depth of 1, the farthest.
        gl.ClearDepth(1);
        gl.Disable(EnableCap.ScissorTest);
    }

    /// <summary>Draws the meshes that this pass has not drawn yet. Returns whether it has come to the last one.</summary>
    bool DrawMeshes(GlCameraImage picture, in Matrix4x4 projection, bool isMirror, uint mirror = 0)
    {
        // Starts as null in each call, so the first mesh sets the scene again, including the
        // strip's new first row.
        GlShader? current = null;
        bool copiesOpaque = picture.Shown.CopiesOpaqueImage && !isMirror;
        var draws = picture.Shown.Draws;
        var progress = picture.Progress;
        for (; progress.GoesOn(draws.Length); progress.Next++)
        {
            ref readonly var item = ref draws[progress.Next];
            var draw = item.Draw;
            var mesh = draw.Mesh.For(picture.Detail);
            bool seeThrough = item.Queue >= Material.TransparentQueue;
            var toClip = draw.World * projection;
            // Transparent meshes skip frustum culling, because halos and particles are billboards that reach outside their bounds.
            if (isMirror && !draw.IsMirrored || !seeThrough && mesh.Bounds.IsOutsideFrustum(toClip))
                continue;
            // The copy is made just before the first transparent mesh, so opaque ones must come
            // earlier in Draws. A view without transparent meshes makes no copy.
            if (seeThrough && copiesOpaque)
            {
                picture.CopyOpaqueImage();
                (copiesOpaque, current) = (false, null); // The next shader takes the new copy.
            }
            var (shader, surface) = shaders.For(draw.Material, ExtrasOf(picture, draw));
            if (shader != current)
            {
                (current = shader).Use();
                SetScene(shader, picture, projection, isMirror, mirror);
            }
            SetMesh(shader, surface.Defaults, draw);
            // A negative determinant and the mirror each reverse the winding, so a mesh with both
            // has its usual one, Ccw.
            gl.FrontFace(draw.World.GetDeterminant() < 0 != isMirror ? FrontFaceDirection.CW : FrontFaceDirection.Ccw);
            // Transparent meshes are tested against depth but do not write it, or they would hide
            // others that are drawn later behind them.
            gl.DepthMask(!seeThrough);
            // Back faces are skipped only in quick images, and there only if the mirror, the
            // picture or the surface allows it. Fine images show both sides.
            if (!seeThrough && picture.Detail == Detail.Quick && (isMirror || picture.CullsBackFaces || surface.IsClosed(draw.Material)))
                gl.Enable(EnableCap.CullFace);
            else
                gl.Disable(EnableCap.CullFace);
            if (seeThrough)
            {
                gl.Enable(EnableCap.Blend);
                // Adds the premultiplied colour to what is left of the background: .3 with an
                // alpha of .25 over .8 gives .3 + .6 = .9.
                gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
                meshes.Draw(mesh);
            }
            else
                meshes.DrawVisible(mesh, toClip);
        }
        // The depth mask must be on again before the next strip, whose clear would otherwise leave
        // the old depths.
        gl.Disable(EnableCap.CullFace);
        gl.DepthMask(true);
        gl.Disable(EnableCap.Blend);
        return progress.Next == draws.Length;
    }

    void SetScene(GlShader shader, GlCameraImage picture, in Matrix4x4 projection, bool isMirror, uint mirror)
    {
        var view = picture.Shown;
        shader.Set("view", projection);
        // The meshes keep their real places in the shader, so the eye goes below the floor
        // instead.
        shader.Set("eye", isMirror ? view.Eye with { Y = -view.Eye.Y } : view.Eye);
        shader.Set("right", view.Right);
        shader.Set("up", view.Up);
        shader.Set("fade", isMirror ? .7f : 0);
        shader.Set("sun", view.Sun.Towards);
        shader.Set("sunColour", view.Sun.Colour);
        shader.Set("fill", view.Fill.Towards);
        shader.Set("fillColour", view.Fill.Colour);
        shader.Set("pointPosition", view.Point.Position);
        shader.Set("pointColour", view.Point.Colour);
        shader.Set("pointAxis", view.Point.Axis);
        shader.Set("sunView", picture.Shadows.View);
        shader.Set("texel", picture.Shadows.Texel);
        shader.Set("shadowSamples", picture.Detail == Detail.Quick ? 1 : 4);
        // These belong to the Cascades variant, which ExtrasOf chooses under the same condition.
        if (picture.NearShadows is { } near)
        {
            shader.Set("nearSunView", near.View);
            shader.Set("nearTexel", near.Texel);
            shader.Bind("nearShadows", near.Texture);
        }
        shader.Set("room", view.Room);
        shader.Set("softLight", view.Probe.Harmonics);
        shader.Set("roomLow", view.Probe.Room.Min);
        shader.Set("roomHigh", view.Probe.Room.Max);
        shader.Set("roomCentre", view.Probe.Centre);
        // The index of the last level: six levels give 5.
        shader.Set("roughest", view.Probe.Levels - 1f);
        shader.Set("pixels", new Vector2(picture.Target.Width, picture.Target.Height));
        shader.Set("firstRow", (float)picture.Target.FirstRow);
        // Activating the sampler selects the texture unit that Bind then fills. If the shader
        // lacks it, the probe is not uploaded.
        if (shader.ActivateSampler("surroundings"))
            probe.Bind(view.Probe);
        shader.Bind("shadows", picture.Shadows.Texture);
        shader.Bind("mirror", mirror);
        shader.Bind("opaque", picture.OpaqueImage ?? transparent.Texture);
    }

    void SetMesh(GlShader shader, Material defaults, in MeshDraw draw)
    {
        SetMaterials(shader, defaults, draw);
        if (draw.Lightmap != null && shader.ActivateSampler("lightmap"))
        {
            textures.Bind(draw.Lightmap);
            shader.Set("lightmapPlace", draw.LightmapScaleOffset);
        }
        shader.Set("place", draw.World);
        // The inverse transpose keeps normals at right angles to a stretched surface: a scale of 2
        // along x becomes .5. A matrix flattened to zero size has no inverse, so the world matrix
        // is used as it is.
        shader.Set("turn", Matrix4x4.Invert(draw.World, out var back) ? Matrix4x4.Transpose(back) : draw.World);
    }

    void SetMaterials(GlShader shader, Material defaults, in MeshDraw draw)
    {
        // Numbers may be skipped only if the shader's last draw had the same stamp and neither
        // draw has overrides.
        bool isSame = Engine.Quality.BatchesMaterials && draw.Overrides == null && shader.ShownValues == draw.Material.ValueStamp;
        // Later values replace earlier ones, so the order is defaults, material, overrides.
        Set(shader, defaults, isSame);
        Set(shader, draw.Material, isSame);
        if (draw.Overrides != null)
            Set(shader, draw.Overrides);
        // Overrides leave values that no stamp describes. Null makes the next draw set everything
        // again.
        shader.ShownValues = draw.Overrides == null ? draw.Material.ValueStamp : null;
    }

    /// <param name="onlyTextures">Whether the shader still holds the numbers. Other shaders use the same texture units meanwhile.</param>
    void Set(GlShader shader, Material material, bool onlyTextures = false)
    {
        if (!onlyTextures)
            shader.Set(material);
        // A destroyed texture is passed over, so one bound just before under the same name, such
        // as the default, stays in place.
        foreach (var (name, value) in material)
            if (value is Texture { Destroyed: false } picture && shader.ActivateSampler(name))
                textures.Bind(picture);
    }

    /// <summary>
    /// Part of the key under which GlSurfaceShaders keeps programs. A destroyed lightmap counts as
    /// none.
    /// </summary>
    static ShaderExtras ExtrasOf(GlCameraImage picture, in MeshDraw draw) =>
        (picture.NearShadows != null ? ShaderExtras.Cascades : 0) | (draw.Lightmap is { Destroyed: false } ? ShaderExtras.Lightmap : 0);
}
