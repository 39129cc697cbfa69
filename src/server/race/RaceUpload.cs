using Google.Protobuf;
using Pelvane.Protocol.Racing;

namespace Pelvane.Server;

/// <summary>A decoded and checked upload. Other players' games will replay its run, so nothing in it may be out of bounds.</summary>
internal sealed record RaceUpload(RaceUserData Run, long Opponent, bool IsWin, int MatchId)
{
    const int MaxShifts = 16,
        MaxRefitSteps = 100,
        MaxRefitCodeLength = 32;

    /// <summary>No truck needs this many milliseconds, even if it stays in first gear.</summary>
    const int MaxMilliseconds = 120_000;

    /// <summary>Recognises a repeated upload.</summary>
    public string Digest => Secret.Digest($"{MatchId} {Opponent} {IsWin} {Run.TruckId} {Run.Costtime} {Run.PrepareRpm}");

    /// <summary>Whether it is the race of this match, which has another opponent once it goes on in the next season.</summary>
    public bool IsOf(Match match) => (match.Id, match.Opponent, match.TruckId) == (MatchId, Opponent, Run.TruckId);

    public static RaceUpload Read(Call call)
    {
        RaceData race;
        try
        {
            race = RaceData
                .Parser.WithDiscardUnknownFields(true)
                .ParseFrom(Convert.FromBase64String(call.Json<string>("racingdata") ?? ""));
        }
        catch (Exception e) when (e is FormatException or InvalidProtocolBufferException)
        {
            throw new Refusal(ResultCode.InvalidParameter, $"racingdata: {e.Message}");
        }
        if (race is not { PlayerData: { } run, OpponentData: { } opponent } || !IsInBounds(run))
            throw new Refusal(ResultCode.InvalidParameter, "racingdata: a run is missing or out of bounds");
        run.UserId = call.Player;
        run.ShiftTimeStamp.Clear();
        return new(run, opponent.UserId, race.Win == 1, race.MatchId);
    }

    static bool IsInBounds(RaceUserData run) =>
        run is { Costtime: >= 0 and <= MaxMilliseconds, PrepareRpm: >= 0 }
        && run is { ShiftTiming.Count: <= MaxShifts, ShiftStates.Count: <= MaxShifts + 1, RefitData.Count: <= MaxRefitSteps }
        && run.ShiftTiming.All(static moment => moment is >= 0 and <= MaxMilliseconds)
        && run.RefitData.All(code => IsStepOf(run.TruckId, code));

    /// <summary>A refit code begins with the truck's id times 10000, plus the step and its option.</summary>
    static bool IsStepOf(int truckId, string code) =>
        code.Length <= MaxRefitCodeLength && int.TryParse(code.Split('|')[0], out int step) && step / 10000 == truckId;
}
