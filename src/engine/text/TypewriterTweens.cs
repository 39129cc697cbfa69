namespace Pelvane;

/// <summary>Text that appears letter by letter.</summary>
public static class TypewriterTweens
{
    /// <summary>The whole text has its place from the start, so no line jumps while it is written.</summary>
    public static Tween Type(this Text text, string value, float secondsPerLetter = .01f)
    {
        Engine.Tweens.Kill((text, nameof(Type)));
        text.Value = value;
        text.ShownLetters = 0;
        int count = text.LetterCount;
        return ValueTweens
            .Run(text, static () => 0, shown => text.ShownLetters = shown, count, count * secondsPerLetter)
            .Ease(Ease.Linear)
            .Named((text, nameof(Type)))
            .OnComplete(() => text.ShownLetters = null);
    }
}
