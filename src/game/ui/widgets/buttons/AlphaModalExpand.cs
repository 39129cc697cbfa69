namespace Pelvane;

/// <summary>An invisible hit area that enlarges a button or shields what lies below it.</summary>
public sealed class AlphaModalExpand : HitArea;
