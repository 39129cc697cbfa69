/*
 * Holds the reply's feedback id, which counts as valid only above 0.
 */
namespace Zanth.Common;

public sealed class FeedbackIdResult
{
    public int id;
}
