namespace Zanth.Common;

/// <summary>This model stores nothing yet.</summary>
public sealed class StripModel : AbstractModel;
