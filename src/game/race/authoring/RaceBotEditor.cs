using System.Globalization;

namespace Race.UI;

/// <summary>
/// A developer's editor for the bots of the truck in the hall. A bot wears what that truck wears, so it is dressed in the truck's
/// preview. Every change rewrites the truck's bot file in the sources.
/// </summary>
public sealed class RaceBotEditor : Component, ICanRegisterEvent, ICanGetModel
{
    public Text textIndex = null!;

    /// <summary>The first field holds the bot's name, and the others the seconds of its first shifts.</summary>
    List<InputField> mInputFields = [];
    int mCurBotIndex,
        mCurTruckId;
    bool mOpened;

    RaceBotConfig Bots => RaceFunc.Instance.GetRaceBotConfig(mCurTruckId)!;

    protected override void OnEnable() => this.RegisterEvent<TruckAllRefitCompleteInPreviewEvent>(OnPreviewConfirmed);

    protected override void OnDisable()
    {
        this.UnRegisterEvent<TruckAllRefitCompleteInPreviewEvent>(OnPreviewConfirmed);
        mOpened = false;
    }

    /// <summary>The save waits for a frame, because the preview stores the new parts in its own handler of this event.</summary>
    void OnPreviewConfirmed(TruckAllRefitCompleteInPreviewEvent e) => Engine.Tweens.Call(0, Save, this, unscaled: true);

    public void Open()
    {
        mOpened = true;
        mCurTruckId = TruckManager.InstanceZanth.CurTruckId;
        mCurBotIndex = 0;
        mInputFields = Object.GetAllInChildren<InputField>(inactive: true);
        CheckHasAtLeastOneBotData();
        LoadBotFromSaveData(mCurTruckId, mCurBotIndex);
    }

    public void OnClickSave() => Save();

    public void OnClickAdd()
    {
        if (!mOpened)
            return;
        Bots.data.Add(BotFromFields());
        mCurBotIndex = Bots.data.Count - 1;
        ShowIndex();
        Save();
    }

    public void OnClickDelete()
    {
        if (!mOpened)
            return;
        Bots.data.RemoveAt(mCurBotIndex);
        mCurBotIndex = Math.Max(0, Math.Min(mCurBotIndex, Bots.data.Count - 1));
        CheckHasAtLeastOneBotData();
        LoadBotFromSaveData(mCurTruckId, mCurBotIndex);
        Save();
    }

    public void OnClickLeft() => Browse(-1);

    public void OnClickRight() => Browse(1);

    void Browse(int by)
    {
        if (!mOpened)
            return;
        mCurBotIndex = (mCurBotIndex + by + Bots.data.Count) % Bots.data.Count;
        LoadBotFromSaveData(mCurTruckId, mCurBotIndex);
    }

    void CheckHasAtLeastOneBotData()
    {
        var config = RaceFunc.Instance.GetRaceBotConfig(mCurTruckId) ?? new();
        if (config.data.Count > 0)
            return;
        config.data.Add(BotFromFields());
        RaceFunc.Instance.SaveRaceBotData(mCurTruckId, config);
    }

    void LoadBotFromSaveData(int truckId, int index)
    {
        ShowIndex();
        SetBot(RaceFunc.Instance.GetRaceBotData(truckId, index)!);
    }

    void ShowIndex() => textIndex.Value = $"{mCurBotIndex + 1}/{Bots.data.Count}";

    void SetBot(RaceUserData bot)
    {
        mInputFields[0].Value = bot.userId;
        for (int i = 1; i < mInputFields.Count; i++)
            mInputFields[i].Value = bot.shiftTime.ElementAtOrDefault(i - 1).ToString("F3", CultureInfo.InvariantCulture);
        this.GetModel<TruckModel>().TruckPerVehicleDatasDic[mCurTruckId] = CopyOf(bot.refitData);
        TruckManager.InstanceZanth.ReloadTruck();
    }

    RaceUserData BotFromFields() =>
        new()
        {
            userId = mInputFields[0].Value.Trim('\r', '\n'),
            refitData = CopyOf(TruckDataQuery.InstanceZanth.GetTruckUserData(mCurTruckId) ?? new() { truckId = mCurTruckId }),
            shiftTime = [.. mInputFields.Skip(1).Select(static field => SecondsIn(field.Value))],
        };

    static float SecondsIn(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out float seconds) ? seconds : 0;

    /// <summary>Bots that shared one record with the hall's truck would all change with the next preview.</summary>
    static TruckPerVehicleData CopyOf(TruckPerVehicleData refit) =>
        JsonUtils_Zanth.FormJson_Zanth<TruckPerVehicleData>(JsonUtils_Zanth.ToJson_Zanth(refit));

    void Save()
    {
        if (!mOpened)
            return;
        Bots.data[mCurBotIndex] = BotFromFields();
        RaceFunc.Instance.SaveRaceBotData(mCurTruckId, Bots);
    }
}
