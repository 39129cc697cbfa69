using HostGameFramework.Runtime;
using Zanth.Common;

namespace Zanth.Game;

public sealed class WidgetWrenchToken : PropCounter
{
    const float CountDown = .3f;

    protected override GamePropId Prop => GamePropId.WrenchToken;

    /// <summary>Its panel counts by itself for now.</summary>
    [Runtime]
    public bool BlockEvent { get; set; }

    public override void OnGamePropChangeEvent(GamePropChangeEvent e)
    {
        if (!BlockEvent)
            base.OnGamePropChangeEvent(e);
    }

    /// <summary>Counts a price down while wrenches fly to the button that asks it. Nothing is spent: afterwards it says again what the player has.</summary>
    /// <param name="pay">Comes when they have landed, unless the counter is gone by then.</param>
    public void ShowPayment(int price, Transform target, Transform button, Action pay)
    {
        int held = GamePropQuery.instance.GetGamePropCountQuery(Prop);
        CoinCrossFade(held, held - price, isSmooth: true, CountDown);
        FlyPropItemController.InstanceZanth.FlyPropItemCommand(
            img_icon.Position,
            target.Position,
            button,
            Prop,
            flyNum: 5,
            scale: .8f,
            (new(-20, -200, 0), new(20, -400, 0)),
            () =>
            {
                if (this.IsAlive())
                    pay();
                if (this.IsAlive())
                    InitShow();
            }
        );
    }
}
