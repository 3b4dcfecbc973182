using static GaleHarbour.GameDefine;

namespace GaleHarbour;

// What troops are made of.
public sealed partial class MainBarrackDlg
{
    /// <summary>Weapons, items or other troops that go into one of them.</summary>
    readonly record struct Use(bool IsTroop, int Kind, long Count)
    {
        public long Held => !IsTroop ? Inventory.Instance.GetItemKindNum(Kind) : Territory.Instance.GetUnitCount(Kind, out var count) ? count : 0;
    }

    /// <summary>What one of them costs, by training or from the tier below.</summary>
    sealed record TroopRecipe(eCOMMAND_TYPE Command, int Kind, long Bread, long Wood, long Iron, long Silver, long Seconds, params Use[] All)
    {
        public IEnumerable<Use> Uses => All.Where(use => use is { Kind: > 0, Count: > 0 });
    }

    /// <summary>None for troops that cannot be raised.</summary>
    TroopRecipe? Recipe => (_workType, _chosen) switch
    {
        (WorkType.RECRUIT, { unitElem: var u }) => new(eCOMMAND_TYPE.ARMY_TYPE, u.Kind, u.HireBread, u.HireWood, u.HireIron, u.HireSilver, u.HireTime,
            new Use(false, u.HireItemKind, u.HireItemCount), new Use(false, _isImmortal ? u.HireItemKind_2 : 0, u.HireItemCount_2), new Use(true, _isImmortal ? u.HireArmyKind : 0, u.HireArmyCount)),
        (WorkType.TIERUP, { unitTierupElem: { } t }) => new(eCOMMAND_TYPE.ARMY_TIERUP_TYPE, t.ArmyKind, t.Bread, t.Wood, t.Iron, t.Silver, t.Time,
            new Use(false, t.NeedWeaponKind, t.NeedWeaponCount), new Use(false, _isImmortal ? t.NeedItemKind : 0, t.NeedItemCount),
            new Use(true, t.NeedArmyKind, t.NeedArmyCount), new Use(true, _isImmortal ? t.NeedImmotalArmyKind : 0, t.NeedImmotalArmyCount)),
        _ => null,
    };

    List<Requirement> Needs(TroopRecipe recipe, RequireToProduce cost)
    {
        var (user, unit) = (User.Instance, _chosen!.unitElem);
        List<Requirement> needs = [];
        if (TopTier < unit.Tier) needs.Add(new($"icon_Building_{KIND_BUILD_BARRACK:D2}", $"{Text(_level!.buildingName)} {PublicUIMethod.GetLevelString(unit.HireBarrackLevel)}", false, GoToUpgrade));
        if (!Researched(unit)) needs.Add(new("icon_Reserch", Text(TableRoyalSocietyUIInfo.Instance.Get(unit.SkillKind)?._name ?? ""), false, () => MainRoyalTreeDlg.GoTo(unit.SkillKind)));
        foreach (var (resource, have, need) in ((eRESOURCE_TYPE, long, double)[])[(eRESOURCE_TYPE.eBREAD, user.Bread, cost.bread), (eRESOURCE_TYPE.eWOOD, user.Wood, cost.wood), (eRESOURCE_TYPE.eSILVERMINE, user.Silver, cost.silver)])
            if (need > 0) needs.Add(Requirement.Amount(resource.GetSpriteName(), have, (long)need, () => PurchaseResourceDlg.Open_NeedResources(resource, Needed)));
        foreach (var use in recipe.Uses)
            needs.Add(Requirement.Amount(use.IsTroop ? NrBarrackDataInfo.GetKindSpriteName(use.Kind) : TableItemInfo.Instance.Get(use.Kind)?.itemIcon ?? "", use.Held, use.Count * _count.Count,
                use.IsTroop ? () => GoToTroops(use.Kind) : () => MainForge2Dlg.GoTo(this, use.Kind)));
        return needs;
    }

    void GoToUpgrade()
    {
        Close();
        OrNull(TerritoryController.Instance)?.GetBuildingController_ByKind(KIND_BUILD_BARRACK)?.ShowUpgradeDlg(true);
    }

    /// <summary>Shows how the troops that are missing are trained.</summary>
    void GoToTroops(int kind)
    {
        var row = _units.DataList.FirstOrDefault(info => ((BarrackGridItemInfo)info).unitElem.Kind == kind);
        if (row == null) return;
        _workType = WorkType.RECRUIT;
        Choose((BarrackGridItemInfo)row);
        _units.CenterOnTarget(_units.DataList.ToList().IndexOf(row));
    }
}
