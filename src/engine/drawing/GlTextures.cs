using Silk.NET.OpenGL;
using SkiaSharp;

namespace Pelvane;

/// <summary>Uploads textures to the GPU and keeps the uploads up to date.</summary>
sealed unsafe class GlTextures(GL gl)
{
    /// <summary>The pixel format of windows. Software renderers are faster when they need not swap channels.</summary>
    public const PixelFormat Order = PixelFormat.Bgra;

    sealed class Copy
    {
        public uint Id;
        public int Version;
        public bool IsOwn,
            IsUsed;
    }

    const int LargePixels = 512 * 512;

    readonly Dictionary<Texture, Copy> copies = [];
    readonly List<Texture> gone = [];

    /// <summary>The highest <see cref="Texture.AnisoLevel"/> that the graphics card has; 1 when it has none.</summary>
    readonly float maxAnisotropy = gl.IsExtensionPresent("GL_EXT_texture_filter_anisotropic")
        ? gl.GetFloat((GetPName)GLEnum.MaxTextureMaxAnisotropy)
        : 1;

    readonly bool canClear = gl.IsExtensionPresent("GL_ARB_clear_texture");

    /// <summary>
    /// An empty atlas page that the next <see cref="AtlasPage"/> takes, or 0. The last page of a cleared atlas becomes one, since the memory of a
    /// new page would take a software renderer longer than a frame.
    /// </summary>
    uint sparePage;

    public IEnumerable<Texture> All => copies.Keys;

    /// <summary>Associates a texture with an OpenGL texture that the caller fills and deletes.</summary>
    public void RegisterExternal(Texture texture, uint id) => copies[texture] = new() { Id = id, Version = texture.Version };

    /// <summary>Binds the texture to the active texture unit and uploads pending changes.</summary>
    public void Bind(Texture texture)
    {
        if (texture is VolumeTexture volume)
        {
            Bind(volume);
            return;
        }
        if (!copies.TryGetValue(texture, out var copy))
            copies[texture] = copy = new()
            {
                Id = Make(texture),
                Version = -1,
                IsOwn = true,
            };
        copy.IsUsed = true;
        gl.BindTexture(TextureTarget.Texture2D, copy.Id);
        if (texture is AtlasPage page)
            while (page.TryTakeUpload(out var u))
                fixed (byte* p = u.Pixels)
                    gl.TexSubImage2D(
                        TextureTarget.Texture2D,
                        u.Level,
                        u.X,
                        u.Y,
                        (uint)u.Width,
                        (uint)u.Height,
                        PixelFormat.Rgba,
                        PixelType.UnsignedByte,
                        p
                    );
        else if (copy.IsOwn)
            Update(copy, texture);
    }

    void Update(Copy copy, Texture texture)
    {
        if (copy.Version == texture.Version || texture.Pixels is not { } pixels)
            return;
        // The driver could compute the smaller mip levels, but without a graphics card it needs 2 ms even for a tiny texture.
        Upload(level: 0, pixels);
        for (int i = 0; i < texture.SmallerPixels.Length; i++)
            Upload(i + 1, texture.SmallerPixels[i]);
        copy.Version = texture.Version;
        texture.IsUploaded = true;
        if (maxAnisotropy > 1)
            gl.TexParameter(
                TextureTarget.Texture2D,
                (TextureParameterName)GLEnum.TextureMaxAnisotropy,
                Math.Clamp(texture.AnisoLevel, 1, maxAnisotropy)
            );
        texture.DropPixels();
    }

    void Upload(int level, SKBitmap pixels)
    {
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, pixels.RowBytes / 4);
        gl.TexImage2D(
            TextureTarget.Texture2D,
            level,
            InternalFormat.Rgba8,
            (uint)pixels.Width,
            (uint)pixels.Height,
            0,
            PixelFormat.Rgba,
            PixelType.UnsignedByte,
            (void*)pixels.GetPixels()
        );
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, 0);
    }

    void Bind(VolumeTexture volume)
    {
        bool isNew = !copies.TryGetValue(volume, out var copy);
        if (isNew)
            copies[volume] = copy = new() { Id = gl.GenTexture(), IsOwn = true };
        copy!.IsUsed = true;
        gl.BindTexture(TextureTarget.Texture3D, copy.Id);
        if (!isNew)
            return;
        uint side = (uint)volume.Width;
        fixed (byte* p = volume.Bytes)
            gl.TexImage3D(
                TextureTarget.Texture3D,
                0,
                InternalFormat.Rgba8,
                side,
                side,
                side,
                0,
                PixelFormat.Rgba,
                PixelType.UnsignedByte,
                p
            );
        gl.GenerateMipmap(TextureTarget.Texture3D);
        gl.TexParameter(TextureTarget.Texture3D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.LinearMipmapNearest);
    }

    /// <summary>Starts to watch which textures are drawn, for <see cref="DeleteIdle"/>.</summary>
    public void ForgetUse()
    {
        foreach (var copy in copies.Values)
            copy.IsUsed = false;
    }

    /// <summary>Deletes the GPU copies that were not drawn since <see cref="ForgetUse"/>. They are uploaded again when they are needed.</summary>
    public void DeleteIdle() => Delete(static (texture, copy) => copy is { IsOwn: true, IsUsed: false } && texture is not AtlasPage);

    /// <summary>Notes that a texture is still seen, in an image that is not drawn anew.</summary>
    public void Keep(Texture texture)
    {
        if (copies.TryGetValue(texture, out var copy))
            copy.IsUsed = true;
    }

    /// <summary>Deletes the GPU copies of large textures that were not seen since <see cref="ForgetUse"/>, and starts to watch anew.</summary>
    public void DeleteLargeIdle()
    {
        Delete(
            static (texture, copy) =>
                copy is { IsOwn: true, IsUsed: false } && texture is not AtlasPage && texture.Width * texture.Height > LargePixels
        );
        ForgetUse();
    }

    /// <summary>Deletes the GPU copies of released textures.</summary>
    public void DeleteUnused() => Delete(static (texture, _) => texture.Destroyed);

    void Delete(Func<Texture, Copy, bool> isUnneeded)
    {
        foreach (var (texture, copy) in copies)
            if (isUnneeded(texture, copy))
                gone.Add(texture);
        foreach (var texture in gone)
        {
            copies.Remove(texture, out var copy);
            texture.IsUploaded = false;
            if (texture is AtlasPage && sparePage == 0)
                ClearPage(sparePage = copy!.Id);
            else if (copy!.IsOwn)
                gl.DeleteTexture(copy.Id);
        }
        gone.Clear();
    }

    uint Make(Texture texture)
    {
        if (texture is not AtlasPage)
            return Make(texture.Tiles);
        uint spare = sparePage;
        sparePage = 0;
        return spare != 0 ? spare : MakePage();
    }

    /// <summary>Makes the first atlas page before there is an atlas.</summary>
    public void PreparePage() => sparePage = MakePage();

    uint MakePage()
    {
        uint id = Make(tiles: false);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, AtlasPage.Levels - 1);
        for (int level = 0; level < AtlasPage.Levels; level++)
        {
            uint side = (uint)(AtlasPage.Side >> level);
            gl.TexImage2D(TextureTarget.Texture2D, level, InternalFormat.Rgba8, side, side, 0, Order, PixelType.UnsignedByte, null);
        }
        ClearPage(id);
        return id;
    }

    void ClearPage(uint id)
    {
        gl.BindTexture(TextureTarget.Texture2D, id);
        for (int level = 0; level < AtlasPage.Levels; level++)
            ClearLevel(id, level, (uint)(AtlasPage.Side >> level));
    }

    uint Make(bool tiles)
    {
        uint id = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, id);
        int edge = (int)(tiles ? TextureWrapMode.Repeat : TextureWrapMode.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, edge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, edge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.LinearMipmapNearest);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
        return id;
    }

    /// <summary>
    /// Makes a mip level transparent. Older drivers cannot clear it themselves. They get strips, because an array for the whole level takes
    /// longer to allocate.
    /// </summary>
    void ClearLevel(uint id, int level, uint side)
    {
        const int StripRows = 32;
        if (canClear)
        {
            gl.ClearTexImage(id, level, Order, PixelType.UnsignedByte, null);
            return;
        }
        fixed (byte* empty = new byte[side * StripRows * 4])
            for (int y = 0; y < side; y += StripRows)
                gl.TexSubImage2D(TextureTarget.Texture2D, level, 0, y, side, StripRows, Order, PixelType.UnsignedByte, empty);
    }
}
