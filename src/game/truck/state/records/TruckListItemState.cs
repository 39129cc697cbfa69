/*
 * Tells the states of a listed vehicle apart, None being the default.
 */
namespace Zanth;

public enum TruckListItemState
{
    None,
    UnDownload,
    Lock,
    UnComplete,
    Completed,
    Forward,
}
