namespace GameFramework.Runtime.Utils;

public sealed class SpriteUtility : AbstractUtility
{
    /// <summary>A sprite of the whole picture, held at its centre.</summary>
    public Sprite Texture2Sprite(Texture tex) => new(tex);
}
