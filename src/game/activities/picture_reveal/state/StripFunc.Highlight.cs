namespace Zanth;

// This part brightens the layer that comes off and the item under the magnifier.

partial class StripFunc
{
    const string GlowMaterial = "common/material/ColorMatrix_Sprites_Default.mat";
    const float BreathSeconds = .4f,
        BreathPeak = 2;
    const int BreathLoops = 1000;

    /// <summary>A glow of 2 makes the colours this much brighter. More would burn pale cloth out to white.</summary>
    const float GlowGain = .3f;

    Tween? breath;

    /// <summary>Sets an image's glow: 1 is its normal look, more brightens it, and less fades it out.</summary>
    public static void SetGlow(Image image, float glow)
    {
        var material = image.Material ??= new(Assets.GetAssetCache_Zanth_Zanth<Material>(GlowMaterial)!);
        float brightness = 1 + GlowGain * Math.Max(0, glow - 1);
        material.Set("_r", Vector4.UnitX * brightness);
        material.Set("_g", Vector4.UnitY * brightness);
        material.Set("_b", Vector4.UnitZ * brightness);
        image.Alpha = Math.Min(glow, 1);
    }

    /// <summary>Lets an image swell and glow.</summary>
    public void ImageHightLightBreath(SceneObject target, bool loop)
    {
        if (target.Get<Image>() is not { } image)
            return;
        breath = ValueTweens.Run(image, static () => 1f, Show, BreathPeak, BreathSeconds).Loop(loop ? BreathLoops : 1, Looping.Yoyo);

        void Show(float value)
        {
            SetGlow(image, value);
            target.Transform.LocalScale = new(value);
        }
    }

    public void KillImageHightLight(SceneObject target)
    {
        breath?.Kill();
        if (target.Get<Image>() is not { } image)
            return;
        target.Transform.LocalScale = Vector3.One;
        image.Material = null;
    }
}
