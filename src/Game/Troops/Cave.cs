namespace GaleHarbour;

/// <summary>The cave: troops and stocks hidden from raiders, and troops who wait there because the camp is full.</summary>
public sealed class Cave
{
    readonly SortedDictionary<int, int> _hidden = [], _stored = [];
    GameLogic.Resources.ASSET _saved;

    /// <summary>Hidden from raiders, by kind.</summary>
    public IReadOnlyDictionary<int, int> Hidden => _hidden;
    /// <summary>Waiting for room in the camp, by kind.</summary>
    public IReadOnlyDictionary<int, int> Stored => _stored;

    /// <summary>When the stocks were hidden; from then on they melt away.</summary>
    public long SaveTime { get; private set; }
    public GameLogic.Resources.ASSET Saved => _saved;

    // Hidden troops and stocks
    public void SetCaveUnit(int kind, int count) => Set(_hidden, kind, count);
    public void AddCaveUnit(int kind, int count) => Set(_hidden, kind, _hidden.GetValueOrDefault(kind) + count);
    public int GetUnitTotalCount() => _hidden.Values.Sum();
    public int GetUnitTotalCount(bool isImmortal) => Sum(_hidden, isImmortal);

    public void SetCaveAsset(GameLogic.Resources.ASSET saved, long saveTime) => (_saved, SaveTime) = (saved, saveTime);
    public void ClearCaveAsset() => SetCaveAsset(default, 0);

    /// <summary>In so many steps nothing is left.</summary>
    public static int GetCaveDecreaseTotalHour() =>
        TableConstData.Instance.CONST_CAVE_LAIR_RESOURCE_DECREASE_RATE is > 0 and var rate ? 10000 / rate : 0;

    /// <summary>Seconds until all has melted away.</summary>
    public long Left => SaveTime == 0 ? 0 : ServerClock.Left(SaveTime + GetCaveDecreaseTotalHour() * (long)StepSeconds);

    /// <summary>The part of the stocks that is still there.</summary>
    public double Share => GetCaveDecreaseTotalHour() is > 0 and var steps
        ? Math.Clamp(Math.Ceiling(Left / (double)StepSeconds) / steps, 0, 1) : 0;

    static int StepSeconds => Math.Max(1, TableConstData.Instance.CONST_CAVE_LAIR_RESOURCE_DECREASE_TIME);

    public GameLogic.Resources.ASSET Current =>
        Share is var share
        ? new() { bread = (long)(_saved.bread * share), wood = (long)(_saved.wood * share),
            silver = (long)(_saved.silver * share) } : default;
    public bool HasCave() => GetUnitTotalCount() > 0 || Current is var stocks && stocks.bread + stocks.wood + stocks.silver > 0;

    // Troops who wait
    public void SetStorageCaveUnit(int unitKind, int unitCount) => Set(_stored, unitKind, unitCount);
    public void PushStorageCaveUnit(int unitKind, int unitCount) =>
        SetStorageCaveUnit(unitKind, GetStorageCaveUnitCount(unitKind) + unitCount);
    public int GetStorageCaveUnitCount(int unitKind) => _stored.GetValueOrDefault(unitKind);
    public int GetTotalStorageCaveUnitCount() => _stored.Values.Sum();
    public int GetTotalStorageCaveUnitCount(bool isImmortal) => Sum(_stored, isImmortal);

    public void Clear()
    {
        _hidden.Clear();
        _stored.Clear();
        ClearCaveAsset();
    }

    static void Set(SortedDictionary<int, int> troops, int kind, int count)
    {
        if (count > 0) troops[kind] = count;
        else troops.Remove(kind);
    }

    static int Sum(SortedDictionary<int, int> troops, bool isImmortal) =>
        troops.Sum(unit => PublicMethod.IsImmortal(unit.Key) == isImmortal ? unit.Value : 0);
}
