namespace Pelvane;

/// <summary>A control with a value that Left and Right change while the keyboard has chosen it.</summary>
public interface ISteppedByKeys
{
    /// <param name="way">1 for Right, -1 for Left.</param>
    void Step(int way);
}
