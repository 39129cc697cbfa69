namespace Zanth.Game;

public sealed class WidgetWrenchToken : PropCounter
{
    const float CountDownSeconds = .3f;

    public override GamePropId Prop => GamePropId.WrenchToken;

    /// <summary>Whether change events are ignored because the panel animates the counter itself.</summary>
    [Runtime]
    public bool BlockEvent { get; set; }

    public override void OnGamePropChangeEvent(GamePropChangeEvent e)
    {
        if (!BlockEvent)
            base.OnGamePropChangeEvent(e);
    }

    /// <summary>
    /// Counts a price down while wrenches fly to the button. This only animates: afterwards the counter shows the real count again.
    /// </summary>
    /// <param name="pay">Called when the wrenches have landed, unless the counter was destroyed.</param>
    public void ShowPayment(int price, Transform target, Transform button, Action pay)
    {
        CountTo(Landed - price, isSmooth: true, CountDownSeconds);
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
