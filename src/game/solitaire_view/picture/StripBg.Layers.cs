/*
 * Plays the step in which a collected token takes one layer off the picture. The event handler
 * flies the token, its arrival starts the glow sequence on the layer, and the sequence ends in
 * EndStripControl, by way of the victory tip if the picture is now whole. That call brings the
 * cards back, so a new path must reach it too.
 */
namespace Zanth.Common;

// The token flies to its layer, which flashes twice and dissolves into sparks.

partial class StripBg
{
    const float TokenEndScale = .6f,
        LookSeconds = 1.5f,
        LookAtWholeSeconds = 2.5f;

    static readonly Vector2 flownTokenSize = new(144);

    public Particles strip_light = null!;

    void FlyToLayer(CollectCardStripClothEvent e)
    {
        int clothType = (int)e.stripClothType;
        if (content.Find(LayerName(clothType))?.Object.Get<Image>() is not { } layer)
        {
            // Without a layer there is nothing to play, so the step ends at once instead of
            // leaving the cards faded.
            Log.Error($"Picture {stripConfigData.id} has no layer {LayerName(clothType)}");
            EndStripControl();
            return;
        }
        StripFlight.Fly(
            this,
            StripFlight.NewImage(StripFunc.ClothSprite(clothType), flownTokenSize),
            StripFlight.OnScreen(e.clothToken.Transform),
            StripFlight.OnScreen(layer.Transform),
            startScale: 1,
            TokenEndScale,
            arrived: () => ShowFadeEffect(layer)
        );
    }

    void ShowFadeEffect(Image layer)
    {
        // Read once, so the pause and the ending agree.
        bool isWhole = StripDataQuery.instance.CheckStripWinQuery();
        // Sparks start after .83 seconds, and the layer goes off at 1.33, already at glow 0. Each
        // glow starts where the last ended, which avoids jumps.
        Engine
            .Tweens.Sequence(this)
            .Append(Glow(from: 1, to: 2, seconds: .33f))
            .Append(Glow(from: 2, to: 1, seconds: .25f))
            .Append(Glow(from: 1, to: 2, seconds: .25f))
            .AppendCall(() => ShowStripLight(layer))
            .Append(Glow(from: 2, to: 0, seconds: .5f))
            .AppendCall(() => layer.Object.SetActive(false))
            .AppendPause(isWhole ? LookAtWholeSeconds : LookSeconds)
            .OnComplete(isWhole ? Celebrate : EndStripControl);

        Tween Glow(float from, float to, float seconds) =>
            ValueTweens.Run(layer, () => from, glow => StripFunc.SetGlow(layer, glow), to, seconds);
    }

    /// <summary>Praises the player once he has seen the whole picture.</summary>
    void Celebrate()
    {
        AudioKit.PlaySound(AudioRes.GAME_VECTORY);
        this.SendEvent(new ShowVictoryTipEvent(EndStripControl));
    }

    void ShowStripLight(Image layer)
    {
        AudioKit.PlaySound(AudioRes.STRIP_LIGHT_SOUND);
        // The one emitter serves all layers, so it is off while it moves.
        strip_light.Object.SetActive(false);
        strip_light.Transform.Position = layer.Transform.Position;
        strip_light.ShapeSize = layer.Rect.Size / 2;
        strip_light.Object.SetActive(true);
    }
}
