namespace Zanth.Common;

/// <summary>How a request shows that it is under way.</summary>
public enum ENUM_LOADING_TYPE
{
    loading_normal,
    loading_none,

    /// <summary>Takes the touches but shows nothing.</summary>
    loading_delay,
}
