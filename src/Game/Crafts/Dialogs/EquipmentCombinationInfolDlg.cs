using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>The pieces of a set: what each can give, what it takes, and the order for it.</summary>
public sealed class EquipmentCombinationInfolDlg : UIForm
{
    public enum Components
    {
        Label_Set_Title, Button_Return, Grid_Item_Equipment, Sprite_Equipment, Label_Title, Label_Explanation, Label_Buff, Label_Percent,
        Grid_Tiers, Sheet_Requirement, Button_Production, Label_Time,
    }

    const int NextGrade = 1000;

    Rows<Item> _pieces = null!;
    Rows<Requirement> _needs = null!;
    Rows<TierChance> _tiers = null!;
    NrCraftEquipmentSetInfo _set = null!;
    NrCraftEquipmentRecipeInfo? _recipe;
    /// <summary>The material in each slot.</summary>
    readonly int[] _materials = new int[6];
    bool _canMake;

    static TerritoryBuilding? Workshop => TerritoryController.Instance?.GetBuildingController_ByKind(KIND_BUILD_WORKSHOP)?.BuildingData;

    public override eGameEvent[] updateEventIDs => [eGameEvent.UserAssetsUpdated, eGameEvent.Items, eGameEvent.BuildingDataUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (!Visible) return;
        if (Workshop?.workInfo == null) ShowPiece();
        else
        {
            // The order has been taken: back to the port, to see the work.
            Close();
            UIFormManager.Instance.FindUIForm<EquipmentCombinationListDlg>()?.Close();
        }
    }

    public override void BindUIControls()
    {
        BindControl<Components>();
        _pieces = BindList<GridItem_Material, Item>(Components.Grid_Item_Equipment,
            piece => Choose(Recipes.First(recipe => recipe._ceKind == piece.kind)));
        _needs = BindList<RequirementRow, Requirement>(Components.Sheet_Requirement);
        _tiers = BindList<TierChanceRow, TierChance>(Components.Grid_Tiers);
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Return);
        BindButton(Components.Button_Production, OnClick_Production);
    }

    public void SetEquipSetGroupInfo(NrCraftEquipmentSetInfo set)
    {
        _set = set;
        SetText(Components.Label_Set_Title, Text(set.setName));
        if (Recipes.FirstOrDefault() is { } first) Choose(first);
    }

    IEnumerable<NrCraftEquipmentRecipeInfo> Recipes => TableCraftEquipmentRecipeInfo.Instance.GetSetList(_set._setKind) ?? [];

    void Choose(NrCraftEquipmentRecipeInfo recipe)
    {
        _recipe = recipe;
        _pieces.SetData(Recipes.Select(piece => new Item(piece._ceKind, Owned(piece._ceKind).Count())));
        _pieces.Chosen = _pieces.First(piece => piece.kind == recipe._ceKind);
        for (var slot = 0; slot < _materials.Length; slot++)
        {
            var need = recipe._cntMaterial[slot];
            _materials[slot] = recipe._materialgroup[slot] < 1 ? 0 : Grades(recipe, slot)
                .LastOrDefault(kind => Inventory.Instance.GetItemKindNum(kind) >= need, Grades(recipe, slot).FirstOrDefault());
        }
        ShowPiece();
    }

    static IEnumerable<EQUIPMENT_INFO> Owned(int kind) => Inventory.Instance.GetEquipmentsExceptDisassemble().Where(piece => piece._kind == kind);

    /// <summary>The material of a slot in every grade there is, the lowest first.</summary>
    static IEnumerable<int> Grades(NrCraftEquipmentRecipeInfo recipe, int slot)
    {
        var table = TableCraftEquipmentRecipeInfo.Instance;
        table.InitRecipeGroupTable(false);
        var first = table.rcpBaseKindList.ElementAtOrDefault(recipe._materialgroup[slot]);
        return Enumerable.Range(0, TableConstData.Instance.CONST_CRAFT_MATERIAL_GRADE_LIMIT).Select(grade => first + grade * NextGrade)
            .Where(kind => first > 0 && TableItemInfo.Instance.Get(kind) != null);
    }

    void ShowPiece()
    {
        if (_recipe is not { } recipe || TableItemInfo.Instance.Get(recipe._ceKind) is not { } item) return;
        var best = Owned(recipe._ceKind).MaxBy(piece => piece._grade);
        SetSprite(Components.Sprite_Equipment, item.atlasName, item.itemIcon);
        SetText(Components.Label_Title, Text(item.itemName));
        SetText(Components.Label_Explanation, best == null ? "" : $"{Text("UI_TEXT_POSSESS")}: {string.Format(Text("UI_COMMON_TIER"), best._grade)}");

        List<(string What, string Much)> options = [];
        foreach (var uid in recipe._bufUidSlots)
        {
            if (uid == 0 || TableBuffElemInfo.Instance.Get(uid) is not { } buff) continue;
            buff.GetEquipLevelData(recipe, _set.level, 0, out var least, out var most);
            options.Add((PublicUIMethod.GetBuffDescription(uid),
                PublicUIMethod.GetBuffStatValueString(least.quantity, most.quantity + most.range, !buff.isBasisPoint, buff.isMultiplier)));
        }
        SetText(Components.Label_Buff, string.Join('\n', options.Select(option => option.What)));
        SetText(Components.Label_Percent, string.Join('\n', options.Select(option => option.Much)));
        ShowNeeds(recipe);
    }

    void ShowNeeds(NrCraftEquipmentRecipeInfo recipe)
    {
        List<Requirement> needs = [];
        if (Workshop is not { } workshop) return;
        if (workshop.Level < _set.level)
            needs.Add(new("icon_Workshop",
                PublicUIMethod.GetLevelAndName(_set.level,
                    Text(TableBuildingInfo.Instance.Get(KIND_BUILD_WORKSHOP)?.buildingName ?? "")), false));
        for (var i = 0; i < _materials.Length; i++)
        {
            if (TableItemInfo.Instance.Get(_materials[i]) is not { } material) continue;
            var (slot, held) = (i, Inventory.Instance.GetItemKindNum(material.itemKind));
            var count = $"{(held < recipe._cntMaterial[i] ? $"[E14F4F]{held}[-]" : held)}/{recipe._cntMaterial[i]}";
            needs.Add(new(material.itemIcon, $"{PublicUIMethod.AddGradeToCraftMaterialName(material.itemKind)}  {count}",
                held >= recipe._cntMaterial[i], () => TakeOther(recipe, slot)));
        }

        _tiers.SetData(CraftOdds.Of(recipe,
            [.. _materials.Where(kind => kind > 0).Select(kind => TableItemInfo.Instance.Get(kind)?.grade ?? 0)])
            .Select(each => new TierChance(each.Tier, each.Chance)));
        if (workshop.GetCurrentBuildingInfo() is not { } level || OrderPrice.OfEquipment(recipe, level, Buyer.Me) is not { } price) return;
        needs.Add(Requirement.Amount("silver", User.Instance.Silver, price.Silver, PurchaseResourceDlg.OpenSilver));
        SetText(Components.Label_Time, PublicMethod.TimeToString(price.Seconds));
        _needs.SetData(needs);
        _canMake = needs.TrueForAll(need => need.Met);
        SetSpriteGray(Components.Button_Production, !_canMake);
    }

    /// <summary>The next grade of which there are enough.</summary>
    void TakeOther(NrCraftEquipmentRecipeInfo recipe, int slot)
    {
        var grades = Grades(recipe, slot)
            .Where(kind => kind == _materials[slot] || Inventory.Instance.GetItemKindNum(kind) >= recipe._cntMaterial[slot]).ToList();
        if (grades.Count < 2)
        {
            UIFormManager.Instance.GetUIForm<ItemCombineDlg>()?.OpenWithCombineInfo(ItemCombineDlg.State.COMBINE_MATERIAL, _materials[slot]);
            return;
        }
        _materials[slot] = grades[(grades.IndexOf(_materials[slot]) + 1) % grades.Count];
        ShowPiece();
    }

    void OnClick_Production()
    {
        if (_recipe is not { } recipe || Workshop is not { } workshop || TableItemInfo.Instance.Get(recipe._ceKind) is not { } item) return;
        if (Inventory.Instance.CraftedSomthing is { _id: > 0 })
        {
            Refuse("UI_WORKSHOP_MAKE_MESSAGE");
        }
        else if (!_canMake) PublicSoundMethod.PlayClickFail();
        else if (Territory.Instance.CheckAreadyRegistWorkAndErrorMessage(workshop.idx))
        {
            PublicSoundMethod.PlayWorkshop();
            Territory.Instance.Send_GS_COMMAND_REQ_CRAFT_EQUIPMENT2(workshop.posIndex, recipe._ceKind, item.itemvalue2,
                _materials.Count(kind => kind > 0),
                _materials[0], _materials[1], _materials[2], _materials[3], _materials[4], _materials[5]);
        }
    }
}
