namespace Zanth.Common;

/// <summary>How the wait panel shows that a request is running.</summary>
public enum ENUM_LOADING_TYPE
{
    loading_normal,
    loading_none,

    /// <summary>Blocks input but shows nothing.</summary>
    loading_delay,
}
