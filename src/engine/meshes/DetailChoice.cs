namespace Pelvane;

/// <summary>The level of detail of a 3D image. Quick uses coarse meshes, a smaller shadow map and no MSAA.</summary>
public enum Detail
{
    Fine,
    Quick,
}

/// <summary>Decides for each frame whether a camera's image is rendered, and in which detail.</summary>
public sealed class DetailChoice
{
    /// <summary>
    /// The time without a change after which motion counts as over. It bridges the frames in which a dragging hand stands still.
    /// </summary>
    public const double RestSeconds = .15;

    /// <summary>The time of the first unchanged frame after a quick image.</summary>
    double? stillSince;
    Detail shown;

    /// <param name="now">The real time in seconds.</param>
    /// <returns>The detail to render in, or null to keep the last image.</returns>
    public Detail? Next(bool hasChanged, bool isQuickInMotion, double now)
    {
        if (hasChanged)
        {
            shown = isQuickInMotion ? Detail.Quick : Detail.Fine;
            stillSince = null;
            return shown;
        }
        // The rest counts from the first frame after rendering, so that a slow frame is not mistaken for a rest.
        if (shown == Detail.Fine || now - (stillSince ??= now) < RestSeconds)
            return null;
        return shown = Detail.Fine;
    }
}
