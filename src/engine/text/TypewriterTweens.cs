namespace Pelvane;

/// <summary>The typewriter effect, which reveals a text letter by letter.</summary>
public static class TypewriterTweens
{
    /// <summary>Sets the text and reveals it over time. It is laid out whole from the start, so that no line jumps.</summary>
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
