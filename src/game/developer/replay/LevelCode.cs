namespace Zanth;

/// <summary>A deal with the journey task that it is played for.</summary>
public sealed record LevelCode(string Deal, PushMapTaskLimitType LimitType, PushMapTaskTargetType TargetType, int[] Parameters)
{
    const int ParameterCount = 4;

    /// <summary>
    /// Reads a deal string, or "DEAL-LIMIT-TARGET-A/B/C/D" with names or numbers for the task's types. Whatever is wrong within the task
    /// counts as no task.
    /// </summary>
    /// <exception cref="FormatException">The deal or the number of parts is wrong.</exception>
    public static LevelCode ParseCode(string code)
    {
        if (!code.Contains('-'))
            return code.Length == GameCardFunc.CardCount
                ? new(code, PushMapTaskLimitType.NoLimit, PushMapTaskTargetType.FinishGame, new int[ParameterCount])
                : throw new FormatException("关卡解析失败，请检查代码格式！.");
        if (code.Split('-') is not [var deal, var limit, var target, var numbers])
            throw new FormatException("关卡解析失败，请检查参数数据！.");
        if (deal.Length != GameCardFunc.CardCount)
            throw new FormatException("关卡解析失败，请检查卡牌顺序数据！.");
        string[] parameters = numbers.Split('/');
        if (parameters.Length != ParameterCount)
            throw new FormatException("关卡解析失败，请检查代码格式！.");
        return new(
            deal,
            Enum.TryParse(limit, out PushMapTaskLimitType limitType) ? limitType : PushMapTaskLimitType.NoLimit,
            Enum.TryParse(target, out PushMapTaskTargetType targetType) ? targetType : PushMapTaskTargetType.FinishGame,
            [.. parameters.Select(static text => int.TryParse(text, out int number) ? number : 0)]
        );
    }
}
