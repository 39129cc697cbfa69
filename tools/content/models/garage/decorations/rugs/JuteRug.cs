using static Pelvane.Content.Models.Furnishing.Finish;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A small plain mat for the concrete floor.</summary>
sealed class JuteRug() : BraidedRug("aaaaaaaaaabaabb", Cardboard.Shaded(1.1f), Oak.Shaded(.8f));
