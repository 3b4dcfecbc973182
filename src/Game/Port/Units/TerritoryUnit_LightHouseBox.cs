namespace GaleHarbour;

/// <summary>Barrels that drift in from the sea; where they come to rest, a tap takes what is in them.</summary>
public sealed class TerritoryUnit_LightHouseBox : TerritoryUnit
{
    const float Slowest = 0.9f, Fastest = 1.3f, AsksAgain = 5;

    TerritoryUnitMovement _drift = null!;
    double _askedAt = double.NegativeInfinity;

    /// <summary>Which of the ways it came, counted from 1.</summary>
    public int boxId { get; private set; }

    protected override void Created() => _drift = Node.GetOrAdd<TerritoryUnitMovement>();

    static List<TerritoryUnit_LightHouseBox> All =>
        TerritoryController.Instance?.territoryUnitRoot.AllBelow<TerritoryUnit_LightHouseBox>(includeOff: true) ?? [];
    public static TerritoryUnit_LightHouseBox? GetBoxByID(int boxId) => All.Find(box => box.boxId == boxId);

    /// <summary>Shows as many as the server knows of, each on a way of its own.</summary>
    /// <param name="moveToFinish">They lie there already.</param>
    public static void UpdateBoxes(bool moveToFinish)
    {
        var (there, wanted) = (All, User.Instance.lightHouse_RewardBoxCount);
        foreach (var box in there.Skip(wanted)) box.DestroyUnit();
        int[] free = [.. Enumerable.Range(1, TableConstData.Instance.CONST_LIGHTHOUSE_MAX_REWARDBOX_COUNT)
            .Where(id => !there.Exists(box => box.boxId == id))];
        Random.Shared.Shuffle(free);
        foreach (var id in free.Take(wanted - there.Count)) Begin(id, moveToFinish);
    }

    static void Begin(int id, bool moveToFinish)
    {
        if (TerritoryPath.GetPath($"Path_LightHouseBox_{id}") is not { Length: > 1 } path
            || Take<TerritoryUnit_LightHouseBox>(KIND_OBJ.T_BarrelPack_01) is not { } box) return;
        (box.boxId, box._askedAt) = (id, float.NegativeInfinity);
        box._drift.moveSpeed = Slowest + Random.Shared.NextSingle() * (Fastest - Slowest);
        box._drift.Play(path.Points, true);
        if (moveToFinish) box._drift.MoveToFinish();
    }

    // Who was at sea meanwhile finds them where they were going.
    protected override void TurnedOn()
    {
        if (boxId > 0 && TerritoryPath.GetPath($"Path_LightHouseBox_{boxId}") is { } path) Node.Pos = path.end;
    }

    public override void OnClick()
    {
        base.OnClick();
        if (_drift.IsPlay || Clock.RealNow < _askedAt + AsksAgain) return;
        _askedAt = Clock.RealNow;
        User.Instance.SendGS_LIGHTHOUSE_REWARD_REQ(boxId);
    }

    /// <summary>What was in it rises over the water.</summary>
    public void Open(int itemKind, int count)
    {
        if (TerritoryController.Instance?.Node is not { } port) return;
        if (FXManager.Instance.AcquireInstance(KIND_OBJ.FX_Territory_BarrelPack_Get, port) is { } burst) burst.Pos = Node.Pos;
        N3DHarvestNum.RiseAt(Node.Pos + new Vector3(0, 1.6f, 0), itemKind, count);
        DestroyUnit();
    }

    public override void DestroyUnit()
    {
        boxId = 0;
        _drift.Stop();
        base.DestroyUnit();
    }
}
