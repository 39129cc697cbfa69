namespace Pelvane;

/// <summary>Where the player is, and the way to somewhere else. What happens on the way is the business of the shell's procedures.</summary>
public static class PlayerPlace
{
    /// <summary>A state in which the player can be.</summary>
    public interface IPlace
    {
        /// <summary>Whether the player is on the way to a deal.</summary>
        bool IsLeavingForGame { get; }

        /// <param name="entrance">The button that leads to a deal.</param>
        void GoTo(ProcedureState next, DealEntrance entrance);
    }

    static readonly PerRun<FSM<ProcedureState>> machine = new(static () => new());

    internal static FSM<ProcedureState> Machine => machine.Value;

    public static ProcedureState Now => Machine.CurrentStateId;

    public static bool IsLeavingForGame => Machine.CurrentState is IPlace { IsLeavingForGame: true };

    /// <summary>
    /// Whether the player sees the hall or the table with nothing over it, and stays there. Whatever lies over them wants Escape. What he has asked for
    /// may open now, also when it comes late.
    /// </summary>
    public static bool IsFree =>
        Now is ProcedureState.TruckEnter or ProcedureState.GameEnter
        && !IsLeavingForGame
        && !UIRoot.Instance.RollerDoor.IsDown
        && BackKey.Top == null;

    /// <summary>Whether he waits for nothing either, and is not pressing anything. What comes by itself waits for such a moment.</summary>
    public static bool IsQuiet =>
        IsFree && Engine.Input.TouchCount == 0 && UIRoot.Instance.GetCurBlockClickCount() == 0 && !UIKit.IsOpen(UICfg.CommonNetWaitPanel);

    /// <summary>Leaves for another place with the next frame. Where no way leads there, nothing happens.</summary>
    public static void GoTo(ProcedureState next, DealEntrance entrance = DealEntrance.HallPlay_NewDeal) =>
        (Machine.CurrentState as IPlace)?.GoTo(next, entrance);
}
