using Google.Protobuf;
using Newtonsoft.Json;
using Pelvane.Protocol.Block;

namespace Zanth.Block;

/// <summary>Lets a developer paste the record of a level, as the server received it, and watch it being played.</summary>
public sealed class BlockDebugPanel : UIPanel, ICanSendEvent, IBackKeyHandler
{
    public InputField inputField = null!;
    public Text durationText = null!;

    /// <summary>The last record that could be read.</summary>
    BlockOperationData? blockOperationData;

    public void OnAnalyseBtnClick()
    {
        try
        {
            string? text = JsonUtils_Zanth.FormJson_Zanth<BlockReportData?>(inputField.Value)?.operationData;
            byte[] bytes = Convert.FromBase64String(text ?? throw new FormatException("it has no \"operationData\""));
            blockOperationData = BlockOperationData.Parser.ParseFrom(bytes);
        }
        catch (Exception e) when (e is JsonException or FormatException or InvalidProtocolBufferException)
        {
            Log.Error($"The block record cannot be read: {e.Message}");
        }
    }

    public void OnStartBtnClick()
    {
        if (blockOperationData != null)
            this.SendEvent(new BlockGamePlayBackStartEventArgs(blockOperationData));
    }

    public void OnPauseBtnClick()
    {
        if (blockOperationData != null)
            this.SendEvent(new BlockGamePlayBackPauseEventArgs());
    }

    public void OnNextBtnClick()
    {
        if (blockOperationData != null)
            this.SendEvent(new BlockGamePlayBackNextEventArgs());
    }

    public void OnCloseBtnClick()
    {
        this.SendEvent(new BlockGamePlayBackEndEventArgs());
        CloseSelf();
    }

    public void OnBackKey() => OnCloseBtnClick();

    /// <summary>Shows the seconds that the player took before the current operation.</summary>
    public void RefreshDurationText(int seconds) => durationText.Value = $"{seconds}";
}
