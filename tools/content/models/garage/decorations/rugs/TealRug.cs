using static Pelvane.Content.Models.Furnishing.Finish;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A teal rug with cream rings for the planks.</summary>
sealed class TealRug() : BraidedRug("cccbbaaaaaababaaacaa", Teal, Cream, Mustard);
