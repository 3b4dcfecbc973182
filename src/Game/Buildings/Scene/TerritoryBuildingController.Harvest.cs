namespace GaleHarbour;

// What a harvest looks like: goods burst out of the building, and their number rises over it.
public sealed partial class TerritoryBuildingController
{
    static readonly Dictionary<int, string> _bursts =
        new() { [KIND_BUILD_FARM] = "Resources_Food", [KIND_BUILD_LUMBERMILL] = "Resources_Wood",
            [KIND_BUILD_SILVERMINE] = "Resources_Silver" };

    N3DHarvestNum? _N3DHarvestNum;

    public void ShowResourceCount(eRESOURCE_TYPE type, int collect)
    {
        if (Model is not { } model) return;
        if (!Ok(_N3DHarvestNum)) _N3DHarvestNum = UIFormManager.Instance.InstantiateUIForm3D<N3DHarvestNum>("N3DHarvestNum", model, null);
        OrNull(_N3DHarvestNum)?.ShowResourceCount(type, collect);
    }

    /// <param name="share">How full the store was.</param>
    public void ResourceEffect(float share)
    {
        if (BuildingData is not { } data || Model is not { } model) return;
        if (FXManager.Instance.AcquireInstanceManaged(KIND_OBJ.FX_Territory_Resources, model.Find("Center") ?? model,
            1.6f) is not { } effect) return;
        foreach (var (kind, name) in _bursts)
            if (effect.Find(name) is { } part)
            {
                part.On = kind == data.kind;
                if (part.On && part.Get<Fx>() is { } goods) goods.Limit = Math.Clamp((int)(1 + 29 * share), 1, 20);
            }
    }
}
