using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>All about a ship: how she looks, what she can do, and what buffs add to that.</summary>
[Form(NoSwipe = true, HidesSigns = true)]
public sealed class MainDetailShipDlg2 : ShipDialog
{
    public enum Components { Button_Exit, Label_ShipName, Label_Level, Label_Endurance, Label_Explain, View_Ship, Slider_Endurance,
        Grid_Stat, Button_NameChange, Button_Color, Button_Sell, Orders, Button_Point, Label_Point, Collection, Label_Collection }

    Rows<BuildingDetail> _stats = null!;

    public override void BindUIControls() => _stats = BindList<BuildingDetailRow, BuildingDetail>(Components.Grid_Stat);

    public override void BindUIEvents()
    {
        BindButton(Components.Button_NameChange, () =>
        {
            if (Ship is { } ship) LordReNameDlg.OpenFor(ship);
        });
        BindButton(Components.Button_Sell, Sell);
        BindButton(Components.Button_Point, () =>
        {
            PublicSoundMethod.Play_SelectIcon();
            Close();
            UIFormManager.Instance.OpenUIForm<MeridiaDlg2>();
        });
        BindButton(Components.Button_Color, () => UIFormManager.Instance.GetUIForm<ShipColorDlg>()?.Open([this]));
    }

    /// <summary>Who has no great castle yet still needs each ship.</summary>
    static bool MaySell =>
        Territory.Instance.GetBuildLevelFromKind(KIND_BUILD_CASTLE) >= TableConstData.Instance.CONST_SHIP_SALE_OPEN_CASTLE_LEVEL
        || QuestManager.Instance.NormalQuestList.HasCompletedOrRewarded(TableConstData.Instance.CONST_SHIP_SALE_OPEN_QUEST_KIND);

    void Sell()
    {
        if (Ship is not { } ship) return;
        if (!MaySell) Refuse("ERROR_DOCK_SELLING_SHIP_CASTLE", TableConstData.Instance.CONST_SHIP_SALE_OPEN_CASTLE_LEVEL);
        else if (!ship.isShipLaunched)
            PublicUIMethod.SetMessageBox(ship.GetShipName_n_Kind(), $"{Text("UI_SHIPYARD_MESSAGE_SELLING_SHIP")}\n{ship.SaleText}",
                Text("UI_COMMON_SELL"),
                () => Send(ship), Text("UI_COMMON_CONFIRM_CANCEL"));
        else if (PlansFor(ship) is not (> 0 and var plans)) AskToSell(ship);
        else
        {
            // The player may have forgotten what lies in his bag.
            PublicUIMethod.SetMessageBox(ship.GetShipName(), Text("UI_ITEM_CONVERT_SHIP_DESC"), Text("UI_ITEM_CONVERT_SHIP_TITLE"),
                () => ShipTierUpDlg.Use(plans, ship.shipKind, ship.shipUID),
                Text("UI_BUILDING_MENU_DOCK_SELL_SHIP"), () => AskToSell(ship));
        }
    }

    /// <summary>Plans in the bag by which she could become a greater ship.</summary>
    static int PlansFor(Ship ship)
    {
        const int Last = 12;
        var plans = TableShipInfo.Instance.Get(ship.shipKind, 1)?.shiptierup_itemkind ?? 0;
        if (plans > 0 && Inventory.Instance.GetItemKindNum(plans) > 0) return plans;
        plans = SHIP_MAMMOTH_GALION_TIERUP_TICKET_KIND + ship.shipKind - Last;
        return ship.shipKind >= Last && !ship.IsUniqueShip && Inventory.Instance.GetItemKindNum(plans) > 0 ? plans : 0;
    }

    void AskToSell(Ship ship)
    {
        const int Great = 13;
        var (name, grade, isGreat) = (ship.GetShipName_n_Kind(), ship.CollectionGrade, ship.GetTier() >= Great);
        if (grade > 0)
            SellShipDlg.OpenFor(ship,
                string.Format(Text(isGreat ? "UI_SHIP_DETAIL_SELL_NOTIES_IMPROVE_WAWRNING" : "UI_SHIP_DETAIL_SELL_NOTIES_IMPROVE"), name,
                    grade, name) + $"\n{ship.SaleText}", () => Send(ship));
        else
            PublicUIMethod.SetMessageBox(name, (isGreat ? string.Format(Text("UI_DOCK_MESSAGE_COMPLETE_SELLING_SHIP_WARNING"), name)
                : Text("UI_DOCK_MESSAGE_COMPLETE_SELLING_SHIP_ADVICE")) + $"\n{ship.SaleText}",
            Text("UI_COMMON_SELL"), () => Send(ship), Text("UI_COMMON_CONFIRM_CANCEL"));
    }

    void Send(Ship ship)
    {
        if (Territory.Instance.GetBuildInfo(KIND_BUILD_DOCK) is not { } dock) return;
        SendBytes(b => b.GS_DOCK_SHIPSELL_REQ(ship.shipUID, ship.shipKind, dock.i16PosIndex));
        Close();
    }

    public override void Refresh()
    {
        if (!Visible || Ship is not { } ship) return;
        var (row, grades) = (ship.GetShipInfo, TableShipInfo.Instance.Get(ship.shipKind, 1)?.collectionGrades ?? []);
        SetActive(Components.Orders, !ship.IsUniqueShip);   // such a ship keeps her name and her colours
        // Nor has one that waits for her launch any of that.
        foreach (var order in (Components[])[Components.Button_NameChange, Components.Button_Color, Components.Button_Point])
            SetActive(order, ship.isShipLaunched);
        GetControl<ModelView>(Components.View_Ship).Show(ship);
        SetText(Components.Label_ShipName, ship.GetShipName_n_Kind());
        SetText(Components.Label_Level, PublicUIMethod.GetLevelString(ship.shipLevel));
        SetText(Components.Label_Point, $"+{ship.GetBlessingValuesForPercent():#,0.#}%");
        SetActive(Components.Collection, ship.CollectionGrade > 0);
        SetText(Components.Label_Collection,
            string.Format(Text("UI_SHIP_COLLECTION_GRADE"), ship.CollectionGrade, grades.Count > 0 ? grades.Max(grade => grade.Grade) : 0));
        SetText(Components.Label_Explain, Explain(ship, row));
        SetText(Components.Label_Endurance, $"{ship.buffedCurDurability:N0}/{ship.buffedMaxDurability:N0}");
        SetProgressBarValue(Components.Slider_Endurance, (float)ship.durabilityRatio);
        _stats.SetData([.. All(ship, row)]);
        Node.Get<Cell>()?.Lay();
    }

    /// <summary>Her class, what sets her apart, and what she does for her fleet.</summary>
    static string Explain(Ship ship, NrShipDataInfo? row)
    {
        if (row == null) return "";
        var said = $"{Text($"UI_SHIP_CLASS_KIND_{row.shipClass}")}. {Text(row.explain)}";
        if (row.fleetBuffElems is [var buff, ..])
            said += $" {Text(row.fleetBuffName)}: {PublicUIMethod.MakeBuffString(buff, ship.shipLevel)}.";
        return ship.IsShipUnderReservedDock() ? $"{said} {Text("UI_RESERVE_DOCK_EXPLAIN")}" : said;
    }

    /// <summary>All that is known of her; beside each stat stands what buffs add to it.</summary>
    static IEnumerable<BuildingDetail> All(Ship ship, NrShipDataInfo? row)
    {
        yield return new("soldier", Text("UI_SHIP_CREW"),
            $"{ship.freightInfoDic.Values.Sum(load => load.curLoadage):N0}/{ship.buffedCabin:N0}",
            Plus(ship.Stat(eSTAT_SHIP.STAT_SHIP_CABIN).Bonus));
        foreach (var (stat, text, icon, _) in AllStats)
            if (stat != eSTAT_SHIP.STAT_SHIP_CABIN) yield return Detail(text, icon, ship.Stat(stat).Value, ship.Stat(stat).Bonus);
        var (rate, power) = (ship.Stat(eSTAT_SHIP.STAT_SHIP_CRITICAL_RATE), ship.Stat(eSTAT_SHIP.STAT_SHIP_CRITICAL_POWER_RATE));
        yield return new("target", Text("UI_SHIP_CRITICAL_RATE"), $"{rate.Value / 100.0:0.#}%", Plus(rate.Bonus / 100.0, "%"));
        yield return new("fire", Text("UI_SHIP_CRITICAL_POWER"), $"+{(power.Value - 10000) / 100.0:0.#}%", Plus(power.Bonus / 100.0, "%"));
        if (!ship.IsUniqueShip || row == null) yield break;
        yield return new("potion", Text("UI_SHIP_STAMINA"), $"{ship.SHIP_STAMINA}/{row.ship_stamina}");
        yield return new("clock", Text("UI_SHIP_STAMINA_TIME"), PublicMethod.TimeToString(row.ship_stamina_time));
    }
}
