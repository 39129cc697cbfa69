/*
 * Keeps three text fields in step with the running deal. The score, time and move events only
 * trigger a fresh read from the game model, so the texts hold no state of their own. AddEvent
 * starts the listening, OnClose ends it, and RefreshShow fills in the values that are there before
 * any event comes.
 */
namespace Zanth;

/// <summary>Shows the score, time and move count of the running deal.</summary>
public sealed class MainGameRecord : Component, ICanGetModel, ICanRegisterEvent, IUnRegisterList
{
    public Text text_score = null!,
        text_time = null!,
        text_moves = null!;

    public List<IUnRegister> UnregisterList { get; } = [];

    GameModel Game => this.GetModel<GameModel>();

    public void AddEvent()
    {
        // Earlier registrations go first, so a repeated call does not leave two handlers for one
        // event.
        this.UnRegisterAll();
        Hear<KlondikeScoreChangeEvent>(_ => ShowScore());
        Hear<KlondikeDurationChangeEvent>(_ => ShowTime());
        Hear<KlondikeMoveCountChangeEvent>(_ => ShowMoves());
        Hear<UserSettingChangeEvent>(e =>
        {
            // The new value comes from the event, so the user model need not hold it yet.
            if (e.changeType == SetType.MoveAndTime)
                RefreshShow(e.changeValue);
        });
    }

    void Hear<T>(Action<T> handler) => this.RegisterEvent(handler).AddToUnregisterList(this);

    public void OnClose() => this.UnRegisterAll();

    public void RefreshShow() => RefreshShow(this.GetModel<UserModel>().userData.userSetData[SetType.MoveAndTime]);

    /// <param name="withTimeAndMoves">Whether to show the time and move count as well as the score.</param>
    void RefreshShow(bool withTimeAndMoves)
    {
        ShowScore();
        ShowTime();
        ShowMoves();
        text_time.Transform.Parent!.Object.SetActive(withTimeAndMoves);
        text_moves.Transform.Parent!.Object.SetActive(withTimeAndMoves);
    }

    void ShowScore() => text_score.Value = $"{Game.gameScore}";

    void ShowTime() => text_time.Value = TimeUtils_Zanth.FormatTwoTime_Zanth(Game.gameDurationTime);

    void ShowMoves() => text_moves.Value = $"{Game.gameMoveCount}";
}
