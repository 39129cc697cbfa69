namespace Zanth.Game;

/// <summary>The colours in which a vehicle shows a decal.</summary>
/// <param name="Decal">The mask that says which colour goes where.</param>
/// <param name="Body">The paint below it.</param>
/// <param name="Line">The pinstripe's colour.</param>
public readonly record struct DecalColours(Texture Decal, Color Body, Color Ink, Color Line)
{
    /// <summary>Whether the decal is a sign for doors and walls. A side paint is wide.</summary>
    public bool IsSign => Decal.Width == Decal.Height;
}
