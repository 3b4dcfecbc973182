namespace GaleHarbour;

/// <summary>What the server has told of a fleet under way. Who keeps it takes a copy.</summary>
public sealed record FieldFleetBuilder
{
    public long fleetIId;
    /// <summary>Cells: where it started, where its drawn way ends.</summary>
    public short xOrigin, yOrigin, xTarget, yTarget;
    /// <summary>The side of the target, in cells.</summary>
    public float sizeTarget;
    public Occupancy occTarget;
    public long UserId;
    public FieldType fieldType;
    public string guildName = "", NickName = "";
    public FleetState state;
    public eFIELD_COMMAND_TYPE fieldCommand;
    /// <summary>A number of one of the eFIELD_MOVE families.</summary>
    public byte fieldMoveType;
    public long[] value = [];
    public int ShipCnt;
    /// <summary>The server's game time, in seconds.</summary>
    public long StartTime, CompleteTime;
    public float timeToComplete, timeRemains;
    /// <summary>How many times as fast as usual it sails, and which part of its way lay behind it when it began to.</summary>
    public float acceleration, accposition;
    public long RallyGroupCount;
    /// <summary>The target's cell as the server gave it.</summary>
    public short xServerTarget, yServerTarget;

    public long Value(int slot) => slot < value.Length ? value[slot] : 0;

    public void UpdateTimeData(FieldFleetBuilder ffb) =>
        (acceleration, accposition, StartTime, CompleteTime, timeToComplete, timeRemains) = (ffb.acceleration, ffb.accposition, ffb.StartTime, ffb.CompleteTime, ffb.timeToComplete, ffb.timeRemains);

    /// <summary>Which part of its way lies behind the fleet.</summary>
    public float GetTimeRemainRatio() =>
        accposition + (timeToComplete > 0 ? Math.Clamp(1 - timeRemains / timeToComplete, 0, 1) : 1) * (1 - accposition);

    /// <summary>Time goes on; the clock decides when a slow frame or a pause has lost some of it.</summary>
    public void FixedUpdateTime()
    {
        timeRemains -= Clock.Delta;
        var left = CompleteTime - ServerClock.Now;
        if (MathF.Abs(timeRemains - left) > 1.5f) timeRemains = Math.Min(left, timeToComplete);
    }
}
