namespace Zanth;

/// <summary>This model stores nothing yet.</summary>
public sealed class ActivityModel : AbstractModel;
