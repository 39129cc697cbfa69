namespace Zanth;

/// <summary>
/// Catches taps behind everything on the table. During the victory animation its hit box moves in front of the cards, so that any tap ends
/// the animation.
/// </summary>
public sealed class KlondikeTouchController : ICanSendEvent
{
    const float BackDepth = 1,
        FrontDepth = -10.7f;

    readonly SceneObject layer;

    internal KlondikeTouchController(KlondikeLogicalController logicalController)
    {
        layer = CreateTouchLayer("GameCommonTouchObj", logicalController, BackDepth);
        UIEventListener.Get(layer).onClick = () => this.SendEvent(new KlondikeCommonClickEvent());
    }

    public void OnKlondikeVictoryAniStateChangeEvent(KlondikeVictoryAniStateChangeEvent e) =>
        layer.Transform.LocalPosition = new(0, 0, e.start ? FrontDepth : BackDepth);

    /// <summary>Creates an invisible hit box that covers the whole table at the given depth.</summary>
    internal static SceneObject CreateTouchLayer(string name, KlondikeLogicalController logicalController, float depth)
    {
        var layer = new SceneObject(name, logicalController.GetGameRoot().Transform) { Layer = KlondikeConst.GAME_LAYER_INDEX };
        layer.Transform.LocalPosition = new(0, 0, depth);
        layer.Add<HitBox>().Size = new(100);
        return layer;
    }
}
