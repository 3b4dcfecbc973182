namespace GaleHarbour;

/// <summary>What lies about a field or a store tells how much there is to fetch.</summary>
public sealed class BuildingStateDeco : Component
{
    const float LooksEvery = 0.5f;

    Node? _normal, _action;
    double _looksAt;

    /// <summary>None while the building is only shown before it is built.</summary>
    public TerritoryBuildingController? Building;

    protected override void Created() => (_normal, _action) = (Node.Find("Deco_Normal"), Node.Find("Deco_Action"));
    protected override void TurnedOn() => _looksAt = 0;

    protected override void Frame()
    {
        if (Clock.Now < _looksAt) return;
        _looksAt = Clock.Now + LooksEvery;
        var (isSite, isFull) = OrNull(Building)?.BuildingData is { } data ? (IsSite(data), IsFull(data)) : (false, false);
        _normal?.On = !isSite && !isFull;
        _action?.On = !isSite && isFull;
    }

    static bool IsSite(TerritoryBuilding data) =>
        data.status is TerritoryBuilding.Status.BUILDING or TerritoryBuilding.Status.UPGRADING or TerritoryBuilding.Status.REMOVING;

    static bool IsFull(TerritoryBuilding data) => data.kind == KIND_BUILD_WAREHOUSE ? User.Instance.Trade.ListWareHouseTradeItem.Count > 0
        : Territory.Instance.GetProducedResourcePercent(data) >= TableConstData.Instance.CONST_HARVEST_MIN_RATIO * 0.0001f;
}
