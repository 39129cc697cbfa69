using static Pelvane.Content.Models.Furnishing.Finish;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A red rug with yellow rings for the chequered floor.</summary>
sealed class RedRug() : BraidedRug("ccccccccbaaaaaaabaaa", Red.Shaded(.85f), Mustard, Red.Shaded(.45f));
