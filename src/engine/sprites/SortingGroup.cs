namespace Pelvane;

/// <summary>Sorts its descendants among themselves and draws them as one item of the outer order.</summary>
public sealed class SortingGroup : SortedComponent;
