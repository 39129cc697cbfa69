namespace Race;

/// <summary>This model stores nothing yet.</summary>
public sealed class RaceModel : AbstractModel;
