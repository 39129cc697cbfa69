using HostGameFramework.Runtime;
using Zanth.Common;

namespace Zanth.Game;

public sealed class WidgetWrenchToken : PropCounter
{
    protected override GamePropId Prop => GamePropId.WrenchToken;

    /// <summary>Its panel counts by itself for now.</summary>
    [Runtime] public bool BlockEvent { get; set; }

    public override void OnGamePropChangeEvent(GamePropChangeEvent e)
    {
        if (!BlockEvent) base.OnGamePropChangeEvent(e);
    }
}
