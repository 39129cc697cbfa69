/*
 * Switches the mouse cursor when the requested one differs from the last. Show creates each SDL
 * cursor at its first use and keeps it in an array indexed by the enum's value, so later switches
 * only look it up. Dispose destroys them all, so Show must not be called afterwards.
 */
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Pelvane;

/// <summary>Sets the window's mouse cursor. Systems have no common cursor for a closed hand, so that one is drawn here.</summary>
sealed unsafe class SdlCursors : IDisposable
{
    const int GripSide = 24;

    /// <summary>
    /// The length comes from Text, so a cursor with a higher value would fall outside the array.
    /// </summary>
    readonly SDL_Cursor*[] cursors = new SDL_Cursor*[(int)PointerCursor.Text + 1];
    /// <summary>
    /// Starts as the enum's zero value, so asking for that one first changes nothing.
    /// </summary>
    PointerCursor shown;

    public void Show(PointerCursor cursor)
    {
        if (shown == cursor)
            return;
        shown = cursor;
        if (cursors[(int)cursor] == null)
            cursors[(int)cursor] = Create(cursor);
        SDL_SetCursor(cursors[(int)cursor]);
    }

    static SDL_Cursor* Create(PointerCursor cursor) =>
        cursor switch
        {
            PointerCursor.Hand => SDL_CreateSystemCursor(SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER),
            PointerCursor.Grip => CreateGrip(),
            PointerCursor.Text => SDL_CreateSystemCursor(SDL_SystemCursor.SDL_SYSTEM_CURSOR_TEXT),
            _ => SDL_CreateSystemCursor(SDL_SystemCursor.SDL_SYSTEM_CURSOR_DEFAULT),
        };

    /// <summary>Draws a closed hand: four knuckles above a palm, and the thumb at its side.</summary>
    static SDL_Cursor* CreateGrip()
    {
        using var picture = new SKBitmap(GripSide, GripSide, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var canvas = new SKCanvas(picture);
        // The knuckles begin at x = 6, 9.2, 12.4 and 15.6 and are 3.6 wide, so neighbours overlap
        // by 0.4. The middle two reach one pixel higher.
        SKRoundRect[] hand =
        [
            new(SKRect.Create(6, 9, 13, 10), 4),
            new(SKRect.Create(3.5f, 10, 5, 6), 2.4f),
            .. Enumerable
                .Range(0, 4)
                .Select(static i => new SKRoundRect(SKRect.Create(6 + i * 3.2f, i is 1 or 2 ? 5.5f : 6.5f, 3.6f, 7), 1.8f)),
        ];
        using var outline = new SKPaint
        {
            Color = SKColors.Black,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 2.4f,
            IsAntialias = true,
        };
        using var fill = new SKPaint { Color = SKColors.White, IsAntialias = true };
        canvas.Clear();
        // All outlines come before any fill, so the fills cover the lines inside the hand and only
        // its outer edge stays black.
        foreach (var part in hand)
            canvas.DrawRoundRect(part, outline);
        foreach (var part in hand)
            canvas.DrawRoundRect(part, fill);
        outline.StrokeWidth = .8f;
        // Each line runs down the middle of an overlap: the first at 9.4, between 9.2 and 9.6.
        for (int gap = 1; gap < 4; gap++)
            canvas.DrawLine(6.2f + gap * 3.2f, 7, 6.2f + gap * 3.2f, 11, outline);
        var surface = SdlWindow.SurfaceOf(picture);
        var cursor = SDL_CreateColorCursor(surface, GripSide / 2, GripSide / 2);
        // The cursor has its own copy of the pixels, so the surface can go.
        SDL_DestroySurface(surface);
        return cursor;
    }

    public void Dispose()
    {
        foreach (var cursor in cursors)
            SDL_DestroyCursor(cursor);
    }
}
