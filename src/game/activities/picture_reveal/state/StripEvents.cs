namespace HostGameFramework.Runtime;

/// <summary>A picture has been unlocked, or chosen as the current one.</summary>
public sealed record StripLevelUnlockEvent(string stripId);

public sealed record StripRedPointCountChangeEvent(bool haveRedPoint);

/// <summary>A layer's token has reached a foundation and hopped. The picture now takes the layer off.</summary>
public sealed record CollectCardStripClothEvent(StripClothType stripClothType, Vector3 startWorldPos, SceneObject clothToken);

/// <summary>A magnifier has been collected or used up.</summary>
/// <param name="ctn_magnifierToken">The token on the card, from which a new magnifier flies to the picture.</param>
public sealed record MagnifierStateChangeEvent(bool active, bool isPlus = false, SceneObject? ctn_magnifierToken = null);

/// <summary>A new magnifier lies on the picture, so the player must be able to drag it.</summary>
public sealed record MagnifierArrivedEvent;

/// <param name="ctn_flyHidden">The item on the picture, of which a copy flies to the progress bar.</param>
public sealed record FindHiddenEvent(int index, SceneObject ctn_flyHidden);
