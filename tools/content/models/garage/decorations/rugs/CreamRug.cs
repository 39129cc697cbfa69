using static Pelvane.Content.Models.Furnishing.Finish;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A cream rug with blue rings for the clay tiles.</summary>
sealed class CreamRug() : BraidedRug("bbaaaacaaaaabbbacabb", Cream, Blue.Shaded(.6f), Mustard);
