namespace GaleHarbour;

// The places to gather from.
public sealed partial class FieldManager
{
    readonly Dictionary<int, FieldResource> _fieldResources = new(256);

    FieldResource Spot(int x, int y)
    {
        var key = Field.GetPosKey(x, y);
        if (!_fieldResources.TryGetValue(key, out var spot)) _fieldResources[key] = spot = new(map.fieldType, x, y);
        return spot;
    }

    /// <summary>An empty record where nothing is known.</summary>
    public FieldResource GetFieldResourceData(int x, int y) =>
        _fieldResources.GetValueOrDefault(Field.GetPosKey(x, y)) ?? new(map.fieldType, x, y);

    public void AddFieldResourceData(FieldObjBuilder builder, int remainResource, int bonusRatio)
    {
        var spot = Spot(builder.x, builder.y);
        (spot.RemainResourceCount, spot.BonusRatio) = (remainResource, bonusRatio);
    }

    /// <summary>Something was gathered, somebody came or went, or it is richer or poorer than before.</summary>
    public void UpdateFieldResourceInstance(Fb.FIELD_RESOURCE resource)
    {
        if (_fieldResources.TryGetValue(Field.GetPosKey(resource.PosX, resource.PosY), out var spot))
            (spot.RemainResourceCount, spot.BonusRatio) = (resource.Num, resource.BonusRatio);
        GetFieldObject(resource.PosX, resource.PosY)?.UpdateStatus((eFIELD_OBJECT_STATUS)resource.Status, resource.BonusRatio);
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.SeaUpdated, 0);
    }
}
