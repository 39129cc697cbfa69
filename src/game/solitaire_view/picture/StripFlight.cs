namespace Zanth.Common;

/// <summary>Flies a token, a magnifier or a found item above the table's screen.</summary>
static class StripFlight
{
    const float CurveRatio = 2;

    /// <summary>Returns the screen point of something that the table's camera draws.</summary>
    public static Vector3 OnScreen(Transform at) => (Camera.Main?.ToScreen(at.Position) ?? default) with { Z = 0 };

    public static SceneObject NewImage(Sprite? sprite, Vector2 size)
    {
        var image = new SceneObject("img_flying", UIKit.Root.AnimationOn, flat: true).Add<Image>();
        image.Sprite = sprite;
        image.TakesHits = false;
        image.Rect.Size = size;
        return image.Object;
    }

    /// <summary>Flies an object between two screen points and destroys it there.</summary>
    /// <param name="owner">The callback is skipped once this is destroyed.</param>
    public static void Fly(Component owner, SceneObject flown, Vector3 start, Vector3 end, float startScale, float endScale, Action arrived)
    {
        var curve = PropFly.GetControlPosList_Zanth(start, end, CurveRatio, CurveRatio);
        var flight = new PropFlyParam
        {
            Obj = flown.Transform,
            doNotDealObj = true,
            IsOn = !KlondikeDelayController.IsCovered,
            IsPop = false,
            IsHaveSound = false,
            Start = start,
            End = end,
            Pos1 = curve[0],
            Pos2 = curve[1],
            StartScale = startScale,
            EndScale = endScale,
            Callback = () =>
            {
                flown.Destroy();
                if (owner.IsAlive() && owner.IsActive)
                    arrived();
            },
        };
        GameArchitecture.Interface.SendEvent(new PropFlyEvent(flight));
    }
}
