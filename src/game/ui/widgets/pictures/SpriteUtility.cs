namespace GameFramework.Runtime.Utils;

public sealed class SpriteUtility : AbstractUtility
{
    /// <summary>Creates a sprite of the whole texture, with its pivot at the centre.</summary>
    [Unused]
    public Sprite Texture2Sprite(Texture tex) => new(tex);
}
