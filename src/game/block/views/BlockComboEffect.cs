/*
 * Plays a pooled combo popup and hides it after a fixed time, which BlockGamePlace.RecycleEffect
 * reads as finished and ready for the pool.
 */
namespace Zanth.Block;

/// <summary>Shows the word "Combo" with a number.</summary>
public sealed class BlockComboEffect : Component, ICanRecycled
{
    const float ShownSeconds = 1.1f;

    public ClipPlayer wordAnimator = null!,
        comboNumAnimator = null!;
    public Text comboNumText = null!;

    public void PlayComboEffect(int comboNum)
    {
        comboNumText.Value = SpriteAssetFontUtil.GetCurIntNumRichText(comboNum, specialSign: -1);
        wordAnimator.Play("Combo_word");
        comboNumAnimator.Play();
        Engine.Tweens.Call(ShownSeconds, () => Object.SetActive(false), this);
    }

    /// <summary>
    /// Without this, a hide still pending after an early recycle could cut short the view's next
    /// use.
    /// </summary>
    public void OnRecycled() => Engine.Tweens.Kill(this);
}
