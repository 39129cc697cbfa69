/*
 * Packs one refit step into a short text and unpacks it again. Of joins vehicle, step and option
 * into one integer by decimal places, Write appends the slider value and the ids, and Read splits
 * on the bar and undoes both. Step and option have two digits each, so both must stay below 100 or
 * they spill into the next field.
 */
using System.Globalization;

namespace Zanth;

/// <summary>
/// Encodes a step for the server: 20703 is vehicle 2, step 7, option 3, and "20703|150|c4" adds the slider value and the option id.
/// </summary>
public static class RefitCode
{
    /// <summary>
    /// A negative index is written as option 0: Of(2, 7, -1) gives 20700.
    /// </summary>
    public static int Of(int truckId, int stepId, int selectIndex) => truckId * 10000 + stepId * 100 + Math.Max(0, selectIndex);

    public static string Write(int truckId, TruckPerStepData step, bool withIds)
    {
        string text = FormattableString.Invariant($"{Of(truckId, step.buildId, step.selectIndex)}|{step.customValue}");
        if (!withIds || string.IsNullOrEmpty(step.chooseId))
            return text;
        // Read finds the ids by position, so the operation id is written only behind an option id.
        return string.IsNullOrEmpty(step.operationId) ? $"{text}|{step.chooseId}" : $"{text}|{step.chooseId}|{step.operationId}";
    }

    /// <summary>Decodes steps and skips malformed strings.</summary>
    public static IEnumerable<TruckPerStepData> Read(IEnumerable<string> texts)
    {
        foreach (string[] fields in texts.Select(static text => text.Split('|')))
            if (
                int.TryParse(fields[0], CultureInfo.InvariantCulture, out int code)
                && int.TryParse(fields.ElementAtOrDefault(1) ?? "0", CultureInfo.InvariantCulture, out int customValue)
            )
                yield return new()
                {
                    truckId = code / 10000,
                    buildId = code / 100 % 100,
                    selectIndex = code % 100,
                    customValue = customValue,
                    chooseId = fields.ElementAtOrDefault(2) ?? "",
                    operationId = fields.ElementAtOrDefault(3) ?? "",
                    isUiAnimFinished = true,
                };
    }
}
