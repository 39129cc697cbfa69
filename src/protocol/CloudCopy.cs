using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Nodes;
using Google.Protobuf;

namespace Zanth;

/// <summary>A decoded copy of a player's progress. Game and server share this class, so both read and rank copies alike.</summary>
public sealed class CloudCopy
{
    /// <summary>Completed refit steps over all vehicles.</summary>
    public int RefitSteps { get; set; }

    /// <summary>Completed journey levels.</summary>
    public int Level { get; set; }

    /// <summary>The level that the player sees, which counts the wins of the block puzzle too.</summary>
    public int ShownLevel => Level + (Data.BlockLevelSyncData?.BlockLevel ?? 0) + 1;

    /// <summary>The version of the game that wrote the copy; empty when it did not say.</summary>
    public string Version { get; set; } = "";
    public SynchroniesUserData Data { get; init; } = new();

    /// <summary>Whether anything has been chosen, played, fitted or bought.</summary>
    public bool IsBegun =>
        RefitSteps + Level + Data.DealNum > 0
        || Data.UntouchedTruck > 0
        || Data.BlockLevelSyncData?.BlockTotalPlayedCount > 0
        || Data.GrantedOrders.Count > 0;

    /// <summary>Whether this copy holds more progress. Props do not count, because spending them is progress too.</summary>
    public bool IsAheadOf(CloudCopy other) => (RefitSteps, ShownLevel).CompareTo((other.RefitSteps, other.ShownLevel)) > 0;

    /// <summary>
    /// Names the copy. It leaves out what changes without a player: when the computer last looked at the calendar or restored a copy, and what has
    /// counted for the day's tasks.
    /// </summary>
    public string Digest
    {
        get
        {
            var progress = Data.Clone();
            progress.LastSyncDataPoint = progress.LastCheckedDateUTCTS = 0;
            progress.DailyTaskCounts.Clear();
            return $"{RefitSteps}-{Level}-{Convert.ToHexStringLower(SHA256.HashData(progress.ToByteArray()))}";
        }
    }

    public string EncodeData() => Convert.ToBase64String(Data.ToByteArray());

    public JsonObject ToJson() =>
        new()
        {
            [SynchroniesConst.TruckNum] = RefitSteps,
            [SynchroniesConst.Level] = Level,
            [SynchroniesConst.Version] = Version,
            [SynchroniesConst.DataVersion] = SynchroniesConst.CUR_DATA_VERSION,
            [SynchroniesConst.UserData] = EncodeData(),
        };

    /// <summary>Decodes a whole copy, or throws a <see cref="FormatException"/> that says what is wrong with it.</summary>
    public static CloudCopy Parse(string json)
    {
        try
        {
            var root = JsonNode.Parse(json) as JsonObject ?? throw new FormatException("The cloud copy is no JSON object.");
            var data = SynchroniesUserData.Parser.ParseFrom(Convert.FromBase64String((string?)root[SynchroniesConst.UserData] ?? ""));
            if (data.CalculateSize() == 0)
                throw new FormatException("The cloud copy has no user data.");
            var copy = new CloudCopy
            {
                RefitSteps = (int?)root[SynchroniesConst.TruckNum] ?? data.RefitData.Count,
                Level = (int?)root[SynchroniesConst.Level] ?? -1,
                Version = (string?)root[SynchroniesConst.Version] ?? "",
                Data = data,
            };
            if (copy.Level < 0)
                throw new FormatException("The cloud copy has no level.");
            // A message that is cut between two fields still parses, so its size is checked against what the wrapper announces.
            if (data.RefitData.Count < copy.RefitSteps)
                throw new FormatException($"The cloud copy announces {copy.RefitSteps} refit steps and holds {data.RefitData.Count}.");
            if (data.Magic != "" && !int.TryParse(data.Magic, out _))
                throw new FormatException("The cloud copy's number of magic wands is no integer.");
            return copy;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or ArgumentException or InvalidProtocolBufferException)
        {
            throw new FormatException($"The cloud copy cannot be decoded: {e.Message}", e);
        }
    }
}
