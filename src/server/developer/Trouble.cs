namespace Pelvane.Server;

internal enum TroubleKind
{
    /// <summary>Answers only after some milliseconds.</summary>
    Slow,

    /// <summary>Sends only so many bytes a second.</summary>
    Trickle,

    /// <summary>Cuts the line after some bytes of the answer.</summary>
    Cut,

    /// <summary>Answers a page that is no JSON.</summary>
    Garbage,

    /// <summary>Answers nothing at all.</summary>
    Empty,

    /// <summary>Sends the right number of bytes, and the first one wrong.</summary>
    Digest,

    /// <summary>Answers 404.</summary>
    Missing,

    /// <summary>Sends files from their start, whatever part was asked for.</summary>
    Whole,
}

/// <summary>What goes wrong with the next requests whose path begins so.</summary>
internal sealed record Trouble(TroubleKind Kind, string Path, int Amount, int Times);
