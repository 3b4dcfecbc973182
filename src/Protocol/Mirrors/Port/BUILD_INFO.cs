namespace PROTOCOL.COMMON;

/// <summary>One building of the home port.</summary>
public sealed class BUILD_INFO
{
    public long i64IDX;
    public short i16PosIndex;
    public int i32BuildKind, i32Level, i32SubLevel;
    public byte i8Status;
    public int i32CollectCnt;
    public long i64Production_StartTime, accelerate_start, accelerate_end;
    public int durability;

    /// <summary>Order in which the port scene creates the buildings; the server does not know it.</summary>
    public int buildPriority;

    public BUILD_INFO() { }

    public BUILD_INFO(Fb.BUILD build) => Set(build);

    public void Set(Fb.BUILD build)
    {
        i64IDX = build.IDX;
        i16PosIndex = build.PosIndex;
        i32BuildKind = build.BuildKind;
        i32Level = build.Level;
        i32SubLevel = build.SubLevel;
        i8Status = (byte)build.Status;
        i32CollectCnt = build.CollectCnt;
        i64Production_StartTime = build.ProductionStartTime;
        accelerate_start = build.Acceleratestart;
        accelerate_end = build.Accelerateend;
        durability = build.Durability;
    }

    public bool needToUpdate(Fb.BUILD build) =>
        (build.Level, build.SubLevel, (byte)build.Status, build.CollectCnt, build.ProductionStartTime, build.Acceleratestart,
            build.Accelerateend, build.Durability)
        != (i32Level, i32SubLevel, i8Status, i32CollectCnt, i64Production_StartTime, accelerate_start, accelerate_end, durability);

    public override bool Equals(object? other) => other is BUILD_INFO build && All == build.All;

    // A mirror changes while a set or dictionary holds it, so only its place in the port may count.
    public override int GetHashCode() => i16PosIndex;

    public override string ToString() => $"""
        i32BuildKind={i32BuildKind}
        i16PosIndex={i16PosIndex}
        i64IDX={i64IDX}
        i32Level={i32Level}
        i8Status={i8Status}
        i32CollectCnt={i32CollectCnt}
        i64Production_StartTime={i64Production_StartTime}
        accelerate_start={accelerate_start}
        accelerate_end={accelerate_end}
        durability={durability}
        buildPriority={buildPriority}
        """;

    (long, short, int, int, int, byte, int, long, long, long, int, int) All =>
        (i64IDX, i16PosIndex, i32BuildKind, i32Level, i32SubLevel, i8Status, i32CollectCnt, i64Production_StartTime, accelerate_start,
            accelerate_end, durability, buildPriority);
}
