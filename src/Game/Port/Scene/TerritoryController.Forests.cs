namespace GaleHarbour;

// Forests on the fields, which the player clears one by one.
public sealed partial class TerritoryController
{
    readonly Dictionary<int, TerritoryForestController> _dicForestController = [];

    /// <summary>Lets those stand that the model has, and no others.</summary>
    public void CreateTerritoryForest()
    {
        foreach (var (id, shown) in _dicForestController.ToArray())
            if (Territory.Instance.GetForest(id) is not { HasForest: true }) RemoveForest(id, shown);
        foreach (var forest in Territory.Instance.ForestDic.Values) CreateTerritoryForest(forest);
        UpdateForestState();   // the castle may have risen while the connection was lost
    }

    void CreateTerritoryForest(TerritoryForest forest)
    {
        if (GetTerritoryForest(forest.forestId) is { } there) there.Forest = forest;
        else if (GetEmptyDummy(forest.PosIndex) is not { } plate)
            Log.Error($"The port has no plate {forest.PosIndex} for forest {forest.forestId}");
        else if (TerritoryForestController.CreateController(forest, plate) is { } made)
        {
            _dicForestController[forest.forestId] = made;
            made.Announce();
        }
    }

    void RemoveForest(int forestId, TerritoryForestController shown)
    {
        _dicForestController.Remove(forestId);
        if (Ok(shown)) shown.ReleaseToPool();
    }

    public TerritoryForestController? GetTerritoryForest(int forestId) => OrNull(_dicForestController.GetValueOrDefault(forestId));
    /// <summary>One that can be cleared now.</summary>
    public TerritoryForestController? GetEmptyForest() =>
        _dicForestController.Values.FirstOrDefault(forest => Ok(forest) && forest.Forest is { HasForest: true, CanUnlock: true });
    /// <summary>The one that can be cleared next.</summary>
    public TerritoryForestController? GetAnyForest() => _dicForestController.Values
        .Where(forest => Ok(forest) && forest.Forest is { HasForest: true }).MinBy(forest => forest.Forest!.NeedBuildingLevel);

    /// <summary>Conditions may be met now.</summary>
    public void UpdateForestState() => GameEventController.Instance.PushUpdatedEvent(eGameEvent.ForestDataUpdated, 0);

    /// <summary>The server has cleared a forest.</summary>
    public void DestroyTerritoryForest(int forestId)
    {
        if (!_dicForestController.Remove(forestId, out var forest) || !Ok(forest)) return;
        forest.Clear();
        PopUpAlarmDlg.OpenUIForm_UI_MYCITY_RESOURCE_FIELD_UNLOCK_MESSAGE();
    }

    /// <summary>Asks the server to clear a forest, if that is possible yet.</summary>
    public void Send_GS_TERRITORY_FOREST_OPEN_REQ(int forestId)
    {
        if (GetTerritoryForest(forestId)?.Focus() ?? false) Territory.Instance.Send_GS_TERRITORY_FOREST_OPEN_REQ(forestId);
    }
}
