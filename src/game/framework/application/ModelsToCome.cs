// Models that hold nothing yet. Whoever builds one moves its class to the folder of its subject.

namespace Zanth
{
    /// <summary>
    /// Each model has a class of its own because GetModel&lt;T&gt; asks for a model by its type.
    /// The empty body is enough: OnInit and OnClear are virtual and do nothing in AbstractModel, so
    /// initializing or clearing one of these has no effect until it overrides them.
    /// </summary>
    public sealed class GameModel : AbstractModel;
    public sealed class UserModel : AbstractModel;
    public sealed class PushMapActivityModel : AbstractModel;
    public sealed class LevelModel : AbstractModel;
    public sealed class BonusTimeModel : AbstractModel;
    public sealed class HallStorageModel : AbstractModel;
    public sealed class TruckModel : AbstractModel;
    public sealed class GuideModel : AbstractModel;
    public sealed class GamePropModel : AbstractModel;
    public sealed class ActivityModel : AbstractModel;
}

namespace Zanth.Common
{
    public sealed class StripModel : AbstractModel;
}

namespace Tovak.Common
{
    public sealed class ReportModel : AbstractModel;
    public sealed class StatisticModel : AbstractModel;
}

namespace Garage
{
    public sealed class GarageModel : AbstractModel;
}

namespace Race
{
    public sealed class RaceModel : AbstractModel;
}
