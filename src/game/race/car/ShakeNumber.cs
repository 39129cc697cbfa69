namespace Race;

/// <summary>A value that swings to and fro around a target at a steady speed. It makes the needle tremble.</summary>
public sealed class ShakeNumber
{
    bool mAdd;
    float mTargetValue,
        mCurrentValue,
        mRange,
        mSpeed;

    public float Value => mCurrentValue;

    public void Init(float targetValue, float range, float speed)
    {
        mTargetValue = targetValue;
        mCurrentValue = targetValue;
        mRange = range;
        mSpeed = speed;
    }

    public void Shake(float deltaTime)
    {
        float moved = mCurrentValue + (mAdd ? mSpeed : -mSpeed) * deltaTime;
        mCurrentValue = Math.Clamp(moved, mTargetValue - mRange, mTargetValue + mRange);
        if (mCurrentValue != moved)
            mAdd = !mAdd;
    }
}
