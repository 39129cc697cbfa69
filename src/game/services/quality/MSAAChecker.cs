/*
 * Runs once on creation: it points its own object's camera at the texture, waits for the end of
 * the frame and reads the pixels back. A black result switches the player's setting off, saves it,
 * drops the current sample count to 1 and tracks an event. The object destroys itself afterwards.
 */
using SkiaSharp;

namespace Render;

/// <summary>
/// Tests MSAA by rendering a bright object into a multisampled render texture. If the result is black, it turns MSAA off.
/// </summary>
public sealed class MSAAChecker : Component, ICanGetModel
{
    const int Side = 128,
        Part = 25,
        Samples = 4;

    protected override void OnCreate() => StartRoutine(Check());

    IEnumerator Check()
    {
        Log.Info("Start Check RenderTexture Is All Black.");
        var picture = new RenderTexture(Side, Side, Samples, nameof(MSAAChecker));
        try
        {
            Object.Get<Camera>()!.Target = picture;
            yield return Wait.EndOfFrame;
            // Without a renderer there is nothing to judge, so the setting stays as it is; the
            // finally block still cleans up.
            using var pixels = Engine.Renderer?.Meshes.Read(picture);
            if (pixels == null)
                yield break;
            if (IsBlack(pixels))
                TurnOff();
            else
                Log.Info("MSAA Is supported.");
        }
        finally
        {
            picture.Release();
            Object.Destroy();
        }
    }

    /// <summary>
    /// Samples 25 by 25 pixels, x from 64 to 88 and y from 63 down to 39. One pixel with any colour
    /// is enough to pass; alpha is ignored.
    /// </summary>
    static bool IsBlack(SKBitmap pixels)
    {
        for (int y = 1; y <= Part; y++)
        for (int x = 0; x < Part; x++)
            if (pixels.GetPixel(Side / 2 + x, Side / 2 - y) is not { Red: 0, Green: 0, Blue: 0 })
                return false;
        return true;
    }

    void TurnOff()
    {
        Log.Info("MSAA Is not supported.");
        this.GetModel<UserModel>().userData.userSetData[SetType.AntiAliasing] = false;
        UserDataController.instance.SaveUserData(); // The next start then keeps MSAA off.
        GameQuality.InstanceZanth.SetMSAASampleCount(1);
        new NotSupportMSAATAEvent { reason = "blackScreen" }.Track();
    }
}
