namespace Pelvane;

/// <summary>Widens the reach of a button, or keeps taps from what lies below. Nothing of it is seen.</summary>
public sealed class AlphaModalExpand : HitArea;
