namespace Zanth;

/// <summary>The picture of an option. A decal is shown in the colours that it would have on the vehicle.</summary>
public sealed class OptionPicture : Component
{
    public Image picture = null!;

    /// <summary>The bodywork behind a decal.</summary>
    public Image bodywork = null!;

    /// <summary>What a picture leaves free around a sign, in pixels.</summary>
    const int AirAroundSign = 30;

    DecalColours? drawn;
    Sprite? drawing;

    public void Show(RefitStep step, int index)
    {
        var decal =
            step.Type == TruckStepType.ApplyDecals
                ? TruckManager.InstanceZanth.CurTruck?.DecalColoursOf(step.Options[index], step.Config.relateModel)
                : null;
        bodywork.Object.SetActive(decal != null);
        bodywork.Color = decal?.Body ?? Color.White;
        var icon = step.OptionIcon(index);
        picture.Sprite =
            decal is not { } colours ? icon
            : colours.IsSign ? Draw(colours, AirAroundSign)
            : icon != null ? Draw(colours with { Decal = icon.Texture }, air: 0) // A small picture says with the same mask which colour goes where.
            : null;
    }

    Sprite Draw(DecalColours colours, int air)
    {
        if (drawing != null && drawn == colours)
            return drawing;
        drawing?.Texture.Release();
        drawn = colours;
        return drawing = DecalPicture.Draw(colours, air);
    }

    protected override void OnDestroy() => drawing?.Texture.Release();
}
