namespace Zanth;

/// <summary>The picture of an option. A decal is shown in the colours that it would have on the vehicle.</summary>
public sealed class OptionPicture : Component
{
    public Image picture = null!;

    /// <summary>The bodywork behind a decal.</summary>
    public Image bodywork = null!;

    DecalColours? shownSign;
    Sprite? sign;

    public void Show(RefitStep step, int index)
    {
        var decal =
            step.Type == TruckStepType.ApplyDecals
                ? TruckManager.InstanceZanth.CurTruck?.DecalColoursOf(step.Options[index], step.Config.relateModel)
                : null;
        bodywork.Object.SetActive(decal != null);
        bodywork.Color = decal?.Body ?? Color.White;
        if (decal is { IsSign: true })
        {
            picture.Sprite = PictureOf(decal.Value);
            picture.Color = Color.White;
            return;
        }
        picture.Sprite = step.OptionIcon(index);
        picture.Color = decal?.Ink ?? Color.White;
    }

    Sprite PictureOf(DecalColours colours)
    {
        if (sign != null && shownSign == colours)
            return sign;
        sign?.Texture.Release();
        shownSign = colours;
        return sign = SignPicture.Draw(colours);
    }

    protected override void OnDestroy() => sign?.Texture.Release();
}
