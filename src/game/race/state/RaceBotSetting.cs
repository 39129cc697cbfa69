namespace Race;

/// <summary>The bot profiles of one race truck. The tutorial bot is the first.</summary>
public sealed class RaceBotSetting
{
    public RaceBotShiftUpSetting[] shiftUpSettings = [];
}

/// <summary>The way one bot drives. In both lists, the last entry serves all higher gears.</summary>
public sealed class RaceBotShiftUpSetting
{
    /// <summary>The bot launches at this multiple of the rpm at which its zone starts.</summary>
    public float prepareRatio = 1;

    /// <summary>In each gear, the bot shifts at this multiple of the rpm at which its zone starts.</summary>
    public float[] perfectRatio = [1];

    /// <summary>In each gear, the distance that the bot gains is multiplied by this.</summary>
    public float[] speedRatio = [];

    /// <summary>The versus panel shows this finish time, in milliseconds. The simulation does not read it.</summary>
    public int time;
}
