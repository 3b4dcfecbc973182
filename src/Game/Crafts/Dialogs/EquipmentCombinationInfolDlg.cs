using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>The pieces of a set: which of them the player has, what each can give, what it takes, and the order for it.</summary>
public sealed class EquipmentCombinationInfolDlg : UIForm
{
    public enum Components
    {
        Label_Set_Title, Button_Return, Button_Set_Info, Grid_Item_Equipment, Sprite_Equipment, Label_Title, Label_Explanation,
        Label_Buff, Label_Percent, Grid_Tiers, Sheet_Requirement, TimeProgress, ProgressBar_Timeleft, Label_TimeLeft, Label_Busy,
        Button_Production, Label_Production, Label_Time, Button_Collect,
    }

    Rows<NrCraftEquipmentRecipeInfo> _pieces = null!;
    Rows<TierChance> _tiers = null!;
    NrCraftEquipmentSetInfo _set = null!;
    /// <summary>The material in each slot.</summary>
    readonly int[] _materials = new int[6];

    public OrderDesk Desk { get; private set; } = null!;
    NrCraftEquipmentRecipeInfo? Recipe => _pieces.Chosen;

    static TerritoryBuilding? Workshop => TerritoryController.Instance?.GetBuildingController_ByKind(KIND_BUILD_WORKSHOP)?.BuildingData;

    public override eGameEvent[] updateEventIDs => OrderDesk.Events;

    public override void BindUIControls()
    {
        _pieces = BindList<GridItem_EquipmentCombinationInfolDlg, NrCraftEquipmentRecipeInfo>(Components.Grid_Item_Equipment,
            _ => Choose());
        _tiers = BindList<TierChanceRow, TierChance>(Components.Grid_Tiers);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Set_Info, () => EquipmentTierInfoDlg2.Show(_set));
        BindButton(Components.Button_Collect, () =>
        {
            if (Inventory.Instance.TakeCrafted()) CloseBoth();
        });
        Desk = new(this)
        {
            Order = Components.Button_Production, OrderText = Components.Label_Production, Time = Components.Label_Time,
            Needs = Components.Sheet_Requirement, Running = Components.TimeProgress, Bar = Components.ProgressBar_Timeleft,
            Left = Components.Label_TimeLeft, Busy = Components.Label_Busy,
            Makes = [eCOMMAND_TYPE.CRAFT_EQUIPMENT], IsMine = work => work.KIND == Recipe?._ceKind,
            Target = () => Workshop?.idx ?? 0,
            Price = () => Recipe is { } recipe && Workshop?.GetCurrentBuildingInfo() is { } level
                ? OrderPrice.OfEquipment(recipe, level, Buyer.Me) : null,
            Conditions = Conditions,
            Allows = _ => !Inventory.Instance.TakeCrafted(),   // what lies there goes first
            Send = Send, Sound = () => PublicSoundMethod.PlayWorkshop(), Leave = CloseBoth, Verb = "UI_WORKSHOP_BUTTON_PRODUCT",
        };
    }

    /// <summary>Back to the port, to see the work or its result.</summary>
    void CloseBoth()
    {
        Close();
        UIFormManager.Instance.FindUIForm<EquipmentCombinationListDlg>()?.Close();
    }

    /// <param name="piece">The one to begin with; otherwise the first that the player lacks.</param>
    public static void Show(NrCraftEquipmentSetInfo set, int piece = 0)
    {
        if (UIFormManager.Instance.OpenUIForm<EquipmentCombinationInfolDlg>() is not { } form
            || TableCraftEquipmentRecipeInfo.Instance.GetSetList(set._setKind) is not { Count: > 0 } recipes) return;
        form._set = set;
        form.SetText(Components.Label_Set_Title, Text(set.setName));
        form._pieces.SetData(recipes);
        form._pieces.Choose(recipes.Find(recipe => recipe._ceKind == piece) ?? Proposed(recipes));
    }

    static NrCraftEquipmentRecipeInfo Proposed(List<NrCraftEquipmentRecipeInfo> recipes) =>
        recipes.Find(recipe => GridItem_EquipmentCombinationInfolDlg.Best(recipe._ceKind) == null) ?? recipes[0];

    /// <summary>The piece that is proposed of a set can be ordered: nothing lacks.</summary>
    public static bool CanMake(NrCraftEquipmentSetInfo set)
    {
        if (!set.IsOpen() || TableCraftEquipmentRecipeInfo.Instance.GetSetList(set._setKind) is not { Count: > 0 } recipes
            || Workshop?.GetCurrentBuildingInfo() is not { } level) return false;
        var recipe = Proposed(recipes);
        return OrderPrice.OfEquipment(recipe, level, Buyer.Me)?.Lack(Buyer.Me, false) == R_OK
            && Enumerable.Range(0, recipe._materialgroup.Length).All(slot => recipe._materialgroup[slot] < 1
                || Grades(recipe, slot).Any(kind => Held(kind) >= recipe._cntMaterial[slot]));
    }

    // ---- materials

    static string Chosen(int piece) => $"{User.Instance.UID}_EQ_KEY_{piece}";
    static string Material(int piece, int slot) => $"{User.Instance.UID}_MT_KEY_{piece}_{slot}";

    /// <summary>
    /// Takes what went into that piece the last time, as long as there is enough of it; else the plainest that does not spoil it.
    /// </summary>
    void Choose()
    {
        var recipe = Recipe!;
        var known = Prefs.GetInt(Chosen(recipe._ceKind));
        var plain = TableManufactureRatio.Instance.Get(recipe.tierGrade)?.GetMinTier() ?? 1;
        for (var slot = 0; slot < _materials.Length; slot++)
        {
            var (need, grades) = (recipe._cntMaterial[slot], Grades(recipe, slot).ToList());
            var before = slot < known ? Prefs.GetInt(Material(recipe._ceKind, slot)) : 0;
            _materials[slot] = recipe._materialgroup[slot] < 1 ? 0 : grades.Contains(before) && Held(before) >= need ? before
                : grades.Find(kind => Held(kind) >= need && TableItemInfo.Instance.Get(kind)!.grade >= plain) is > 0 and var fine ? fine
                : grades.FindLast(kind => Held(kind) >= need) is > 0 and var best ? best : grades.FirstOrDefault();
        }
        Refresh();
    }

    static long Held(int kind) => Inventory.Instance.GetItemKindNum(kind);

    /// <summary>
    /// The material of a slot in every grade that the piece takes, the lowest first. The best pieces take one grade alone.
    /// </summary>
    static IEnumerable<int> Grades(NrCraftEquipmentRecipeInfo recipe, int slot)
    {
        var (table, rules) = (TableCraftEquipmentRecipeInfo.Instance, TableConstData.Instance);
        table.InitRecipeGroupTable(false);
        var first = table.rcpBaseKindList.ElementAtOrDefault(recipe._materialgroup[slot]);
        var grades = recipe.tierGrade == rules.CONST_10_TIER_EQUIP_TIER_GRADE ? [rules.CONST_10_TIER_EQUIP_MATERIAL_MIN_GRADE]
            : Enumerable.Range(1, rules.CONST_CRAFT_MATERIAL_GRADE_LIMIT);
        return grades.Select(grade => first + (grade - 1) * MaterialGrade.Step)
            .Where(kind => first > 0 && TableItemInfo.Instance.Get(kind) != null);
    }

    /// <summary>The next grade of which there are enough; else what is lacking can be made, or fetched.</summary>
    void TakeOther(int slot)
    {
        var (material, need) = (_materials[slot], Recipe!._cntMaterial[slot]);
        var grades = Grades(Recipe!, slot).Where(kind => kind == material || Held(kind) >= need).ToList();
        if (grades.Count > 1)
        {
            _materials[slot] = grades[(grades.IndexOf(material) + 1) % grades.Count];
            Refresh();
            return;
        }
        var mixed = Held(material) >= need ? material : Plainer(material).FirstOrDefault(kind => Held(kind) >= MaterialGrade.ForNext);
        if (mixed == 0 && LeadToCarrier(material)) return;
        UIFormManager.Instance.GetUIForm<ItemCombineDlg>()?.OpenWithCombineInfo(ItemCombineDlg.State.COMBINE_MATERIAL,
            mixed == 0 ? material : mixed);
    }

    /// <summary>What a material is made of, the next best first.</summary>
    static IEnumerable<int> Plainer(int material)
    {
        for (var grade = TableItemInfo.Instance.Get(material)?.grade ?? 0; grade > 1; grade--) yield return material -= MaterialGrade.Step;
    }

    /// <summary>Each monster carries some sorts only, all of them plain. Leads to the strongest that the player may fight for it.</summary>
    static bool LeadToCarrier(int kind)
    {
        if (TableItemInfo.Instance.Get(kind) is not { } material) return false;
        var plain = Plainer(kind).LastOrDefault(kind);
        var carriers = TableMonsterInfo.Instance.GetAll().Values.Where(monster => TableMonsterInfo.IsBeast(monster.MonsterKind)
            && monster.MonsterRewards.Any(reward => reward.Kind == plain)).OrderBy(monster => monster.MonsterLevel).ToList();
        if ((carriers.FindLast(monster => monster.MonsterLevel <= User.Instance.KillMonsterLevel + 1) ?? carriers.FirstOrDefault())
            is not { } carrier) return false;
        PublicUIMethod.SetMessageBox(PublicUIMethod.AddGradeToCraftMaterialName(kind),
            string.Format(Text(plain == kind ? "UI_MATERIAL_CARRIER" : "UI_MATERIAL_CARRIER_PLAIN"), Text(carrier.MonsterName),
                PublicUIMethod.GetBuildingLevelString(carrier.MonsterLevel)), Text("UI_FIELD_MOVE"),
            new FieldObjectIndicator(CamController_FieldObjectFinder.OBJECT_FIND_TARGET.MONSTER, carrier.MonsterLevel,
                carrier.MonsterKind).Help,
            Text("UI_COMMON_CONFIRM_CANCEL"));
        return true;
    }

    // ---- the piece

    public override void Refresh()
    {
        if (!Visible || Recipe is not { } recipe || TableItemInfo.Instance.Get(recipe._ceKind) is not { } item) return;
        _pieces.RefreshRows();
        SetSprite(Components.Sprite_Equipment, item.atlasName, item.itemIcon);
        SetText(Components.Label_Title, Text(item.itemName));
        SetText(Components.Label_Explanation, Owned(GridItem_EquipmentCombinationInfolDlg.Best(recipe._ceKind)));

        var odds = CraftOdds.Of(recipe,
            [.. _materials.Where(kind => kind > 0).Select(kind => TableItemInfo.Instance.Get(kind)?.grade ?? 0)]);
        var (lowest, highest) = odds.Count > 0 ? (odds[0].Tier, odds[^1].Tier) : (recipe.GetMinTier(0), recipe.GetMaxTier(0));
        List<(string What, string Much)> options = [];
        foreach (var uid in recipe._bufUidSlots)
        {
            if (uid == 0 || TableBuffElemInfo.Instance.Get(uid) is not { } buff) continue;
            options.Add((PublicUIMethod.GetBuffDescription(uid),
                PublicUIMethod.GetBuffStatValueString(recipe.GetOptionAmount(buff, _set.level, lowest, luck: 0),
                    recipe.GetOptionAmount(buff, _set.level, highest, luck: 1), !buff.isBasisPoint, buff.isMultiplier)));
        }
        SetText(Components.Label_Buff, string.Join('\n', options.Select(option => option.What)));
        SetText(Components.Label_Percent, string.Join('\n', options.Select(option => option.Much)));
        _tiers.SetData(odds.Select(each => new TierChance(each.Tier, each.Chance)));

        var waits = Inventory.Instance.CraftedSomthing?._kind == recipe._ceKind;
        SetActive(Components.Button_Collect, waits);
        SetActive(Components.Button_Production, !waits);
        Desk.Refresh();
    }

    static string Owned(EQUIPMENT_INFO? best)
    {
        var text = Text("UI_EQUIPMENT_TEXT_EQUIP") + " ";
        if (best == null) return text + Text("UI_EQUIPMENT_TEXT_EQUIP_OFF");
        var worn = best._state == (byte)Inventory.EQUIPMENT_STATE.EQUIP;
        return text + Text(worn ? "UI_EQUIPMENT_TEXT_EQUIP_ON" : "UI_TEXT_POSSESS") + ", "
            + PublicUIMethod.GetWUIColorString(string.Format(Text("UI_EQUIPMENT_TEXT_EQUIP_TIER"), best._grade),
                TableTierColorInfo.Instance.GetTextColor(best._grade));
    }

    IEnumerable<Requirement> Conditions()
    {
        var recipe = Recipe!;
        if (_set.IsMasterpiece())
        {
            var part = TableItemInfo.Instance.Get(recipe._ceKind)!.EquipmentPlace;
            var level = User.Instance.MasterContainer.GetMasterLevel(part);
            yield return new(TableMasterInfo.Instance.Get(part, 0)?.IconName ?? "",
                $"{string.Format(Text("UI_MASTER_PIECE_MASTER_LEVEL"), _set.level)} {string.Format(Text("UI_MASTER_PIECE_USER_LEVEL"), level)}",
                level >= _set.level, () => UIFormManager.Instance.OpenUIForm<MasterLvDlg>());
        }
        else if (Workshop?.Level < _set.level) yield return Requirement.Building(KIND_BUILD_WORKSHOP, _set.level);
        for (var i = 0; i < _materials.Length; i++)
        {
            if (TableItemInfo.Instance.Get(_materials[i]) is not { } material) continue;
            var (slot, held, need) = (i, Held(material.itemKind), recipe._cntMaterial[i]);
            yield return new(material.itemIcon, $"{PublicUIMethod.AddGradeToCraftMaterialName(material.itemKind)}  {(held < need ? $"[E14F4F]{held}[-]" : held)}/{need}",
                held >= need, () => TakeOther(slot));
        }
    }

    bool Send(bool now)
    {
        if (Recipe is not { } recipe || Workshop is not { } workshop || TableItemInfo.Instance.Get(recipe._ceKind) is not { } item
            || !Territory.Instance.Send_GS_COMMAND_REQ_CRAFT_EQUIPMENT2(workshop.posIndex, recipe._ceKind, item.EquipmentPlace,
                _materials.Count(kind => kind > 0),
                _materials[0], _materials[1], _materials[2], _materials[3], _materials[4], _materials[5])) return false;
        Inventory.Instance.LastCraftEquipmentKind = recipe._ceKind;
        var slots = Array.FindLastIndex(_materials, kind => kind > 0) + 1;
        Prefs.Set(Chosen(recipe._ceKind), slots);
        for (var slot = 0; slot < slots; slot++) Prefs.Set(Material(recipe._ceKind, slot), _materials[slot]);
        Prefs.Flush();
        return true;
    }
}
