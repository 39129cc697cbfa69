namespace Zanth;

/// <summary>The picture of an option. Side paint is shown in the colours that it would have on the vehicle.</summary>
public sealed class OptionPicture : Component
{
    public Image picture = null!;

    /// <summary>The bodywork behind a side paint.</summary>
    public Image bodywork = null!;

    public void Show(RefitStep step, int index)
    {
        picture.Sprite = step.OptionIcon(index);
        var paint =
            step.Type == TruckStepType.ApplyDecals
                ? TruckManager.InstanceZanth.CurTruck?.SidePaintColours(step.Options[index], step.Config.relateModel)
                : null;
        bodywork.Object.SetActive(paint != null);
        bodywork.Color = paint?.Body ?? Color.White;
        picture.Color = paint?.Ink ?? Color.White;
    }
}
