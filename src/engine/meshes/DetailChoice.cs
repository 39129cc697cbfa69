namespace Pelvane;

/// <summary>Quick: coarse meshes, smaller shadows, no smooth edges.</summary>
public enum Detail
{
    Fine,
    Quick,
}

/// <summary>Decides for one camera, frame by frame, whether its picture is drawn and how well.</summary>
public sealed class DetailChoice
{
    /// <summary>Seconds without a change until a movement counts as over. A hand that drags stands still for a frame or two.</summary>
    public const double RestSeconds = .15;

    /// <summary>When a quick picture that is still shown was first seen to stay.</summary>
    double? stillSince;
    Detail shown;

    /// <param name="now">In seconds.</param>
    /// <returns>Null: the last picture stays.</returns>
    public Detail? Next(bool hasChanged, bool isQuickInMotion, double now)
    {
        if (hasChanged)
        {
            (shown, stillSince) = (isQuickInMotion ? Detail.Quick : Detail.Fine, null);
            return shown;
        }
        // Counted from the first frame after the drawing: a slow picture must not look like a rest.
        if (shown == Detail.Fine || now - (stillSince ??= now) < RestSeconds)
            return null;
        return shown = Detail.Fine;
    }
}
