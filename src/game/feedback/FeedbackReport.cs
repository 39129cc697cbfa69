/*
 * Turns the player's text and pictures into one web command, which the caller then posts. Create
 * adds the fields first, then one file per picture, then the optional extra JSON. DescribeDevice
 * supplies the device data, completed with the player's progress.
 */
using System.Globalization;
using SkiaSharp;

namespace Zanth;

/// <summary>Builds the request that carries a player's feedback, with the device and the progress that it concerns.</summary>
static class FeedbackReport
{
    const int TimeoutSeconds = 12,
        JpegQuality = 50;

    /// <summary>
    /// A static class cannot implement ICanGetModel, so it asks the application object directly.
    /// </summary>
    static UserModel User => GameArchitecture.Interface.GetModel<UserModel>();

    /// <summary>
    /// Call it once the server has handed out the id, because User.FeedbackId is read here and
    /// FinishLetter sets it back to -1.
    /// </summary>
    public static WebCommand Create(string text, IReadOnlyList<Texture> pictures, string? extjson, OnCallBack onReply)
    {
        var command = new WebCommand("/v2/feedback/report_v3", onReply)
            .With("id", User.FeedbackId)
            .With("gameid", AppConfig_Zanth.GameID)
            .With("plan", User.GetReportPlan())
            .With("deviceid", Platform.Instance.DeviceId)
            .With("channel", AppConfig_Zanth.Channel)
            .With("version", AppConfig_Zanth.ClientVersion)
            .With("timezone", TimeZoneInfo.Local.Id)
            .With("deviceinfo", JsonUtils_Zanth.ToJson_Zanth(DescribeDevice()))
            .With("content", text)
            .With("contact", " ");
        // Encoding happens at once, so the command carries bytes and does not depend on the
        // textures afterwards. An empty list adds no file.
        for (int i = 0; i < pictures.Count; i++)
        {
            // The protocol has always labelled these JPEG files "image/png".
            byte[] jpeg = pictures[i].Encode(SKEncodedImageFormat.Jpeg, JpegQuality);
            command.VariablesZanth.InputBinaryData_Zanth(new("file", jpeg, $"screenshot_{i}.jpg", "image/png"));
        }
        if (!string.IsNullOrEmpty(extjson))
            command.With("extjson", extjson);
        command.SetNetTimeOut(TimeoutSeconds);
        return command;
    }

    static DeviceInfo DescribeDevice()
    {
        var device = Platform.Instance.GetSaveDeviceInfo();
        // Formatted in the player's culture, so the same moment reads differently from device to
        // device.
        device.registerTime = TimeUtils_Zanth.ConvertLongToDateTime_Zanth(User.firstLaunchTime.Value).ToString(CultureInfo.CurrentCulture);
        device.curtruckindex = TruckDataQuery.InstanceZanth.GetCurTruckId();
        device.levelcount = GameArchitecture.Interface.GetModel<GameModel>().GetLevelProgress();
        device.wrenchcount = GamePropQuery.instance.Wrenches;
        return device;
    }
}
