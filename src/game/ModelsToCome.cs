// Models that hold nothing yet. Whoever builds one moves its class to the folder of its subject.

namespace Zanth
{
    public sealed class BonusTimeModel : AbstractModel;

    public sealed class ActivityModel : AbstractModel;
}

namespace Zanth.Common
{
    public sealed class StripModel : AbstractModel;
}

namespace Race
{
    public sealed class RaceModel : AbstractModel;
}
