namespace GaleHarbour;

// What a harvest looks like: goods burst out of the building, and their number rises over it.
public sealed partial class TerritoryBuildingController
{
    static readonly (int Field, eRESOURCE_TYPE Good, string Part)[] _bursts =
        [(KIND_BUILD_FARM, eRESOURCE_TYPE.eBREAD, "Resources_Food"), (KIND_BUILD_LUMBERMILL, eRESOURCE_TYPE.eWOOD, "Resources_Wood"),
            (KIND_BUILD_SILVERMINE, eRESOURCE_TYPE.eSILVERMINE, "Resources_Silver")];

    N3DHarvestNum? _N3DHarvestNum;

    public void ShowResourceCount(eRESOURCE_TYPE type, int collect)
    {
        if (Model is not { } model) return;
        if (!Ok(_N3DHarvestNum)) _N3DHarvestNum = UIFormManager.Instance.InstantiateUIForm3D<N3DHarvestNum>("N3DHarvestNum", model, null);
        OrNull(_N3DHarvestNum)?.ShowResourceCount(type, collect);
    }

    const float Next = 0.35f;

    /// <summary>What comes together rises one after the other, the next below the last.</summary>
    public void ShowResourceCounts(IReadOnlyList<(eRESOURCE_TYPE Good, long Count)> goods)
    {
        for (var i = 0; i < goods.Count; i++)
        {
            var (row, (good, count)) = (i, goods[i]);
            Tween.After(row * Next, () =>
            {
                if (Model is not { } model) return;
                N3DHarvestNum.RiseOver(model, good, count, row);
                Burst(good, 1f / goods.Count);
            }, this);
        }
    }

    /// <param name="share">How full the store was.</param>
    public void ResourceEffect(float share) => Burst(Array.Find(_bursts, burst => burst.Field == BuildingData?.kind).Good, share);

    void Burst(eRESOURCE_TYPE good, float share)
    {
        if (BuildingData == null || Model is not { } model) return;
        if (FXManager.Instance.AcquireInstanceManaged(KIND_OBJ.FX_Territory_Resources, model.Find("Center") ?? model,
            1.6f) is not { } effect) return;
        foreach (var (_, sort, name) in _bursts)
            if (effect.Find(name) is { } part)
            {
                part.On = sort == good;
                if (part.On && part.Get<Fx>() is { } goods) goods.Limit = Math.Clamp((int)(1 + 29 * share), 1, 20);
            }
    }
}
