namespace GaleHarbour;

/// <summary>A piece of equipment grows by stones. What it has gained can be shared out anew, which the player takes or leaves.</summary>
public sealed class EquipGrowthLDlg : UIForm
{
    public enum Components
    {
        Button_Help, Button_Return, Sprite_Equipment, Label_Name, Label_equip_Level, Slider_Progress_01, Label_Point_Level, OptionInfo,
        Sprite_Left, Label_Left, Wealth_02, Sprite_Wealth_02, Label_Wealth_02, Sprite_Right, Label_Right, Wealth_01, Sprite_Wealth_01,
            Label_Wealth_01,
    }

    Rows<EquipmentOption> _options = null!;
    long _id;
    /// <summary>How far each option had grown before the last step, to show what it brought.</summary>
    short[]? _before;

    EQUIPMENT_INFO? Piece => Inventory.Instance.GetEquipment(_id);
    EQUIPMENT_DISTRIBUTE_INFO? Proposal => Inventory.Instance.GetEquipmentsDistribute(_id);
    NrEquipGrowDataInfo? Growth => Piece is { } piece ? TableEquipmentGrowInfo.Instance.Get(piece._kind) : null;
    int Total => Piece?.GetTotalGrowPoint() ?? 0;
    bool IsGrown => Total >= Growth?.maxGrowLv;

    public override eGameEvent[] updateEventIDs => [eGameEvent.Items];

    public static void OpenWithEquipData(long id)
    {
        if (UIFormManager.Instance.GetUIForm<EquipGrowthLDlg>() is not { } dialog) return;
        (dialog._id, dialog._before) = (id, null);
        dialog.Open();
    }

    public override void BindUIControls() => _options = BindList<EquipmentOptionRow, EquipmentOption>(Components.OptionInfo);

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Help,
            () => PublicUIMethod.OpenHelpDlg(Text("UI_EQUIPMENT_LV_UP_HELP_TITLE"), Text("UI_EQUIPMENT_LV_UP_HELP_DESC"),
                "icon_EquipmentUp"));
        BindButton(Components.Sprite_Left, () => { if (Proposal != null) Keep(); else ShareOut(); });
        BindButton(Components.Sprite_Right, () => { if (Proposal != null) Take(); else Grow(); });
    }

    public override void Open()
    {
        base.Open();
        Refresh();
    }

    public override void Refresh()
    {
        if (!Visible || Piece is not { } piece || Growth is not { } row) return;
        var item = TableItemInfo.Instance.Get(piece._kind);
        SetSprite(Components.Sprite_Equipment, item?.itemIcon ?? "");
        SetText(Components.Label_Name, Text(item?.itemName));
        SetText(Components.Label_equip_Level, string.Format(Text("UI_COMMON_TIER"), piece._grade));
        SetTextColor(Components.Label_equip_Level, TableTierColorInfo.Instance.GetTextColor(piece._grade).WithAlpha(1));
        SetProgressBarValue(Components.Slider_Progress_01, Total / (float)Math.Max(1, row.maxGrowLv));
        SetText(Components.Label_Point_Level, $"{Total}/{row.maxGrowLv}");
        _options.SetFitting(Enumerable.Range(0, piece._optBuffKind.Length).Where(i => piece._optBuffKind[i] > 0)
            .Select(i => Option(piece, i)), piece._optBuffKind.Length);

        var (old, total) = (Proposal != null, Total);
        SetText(Components.Label_Left, Text(old ? "UI_EQUIPMENT_LV_REDISTRIBUTE_CACEL" : "UI_EQUIPMENT_LV_REDISTRIBUTE_TRY"));
        SetText(Components.Label_Right,
            Text(old ? "UI_EQUIPMENT_LV_REDISTRIBUTE_APPLY" : IsGrown ? "UI_EQUIPMENT_LV_UP_MAXLV" : "UI_EQUIPMENT_LV_UP_UPGRADE"));
        Cost(Components.Wealth_02, Components.Sprite_Wealth_02, Components.Label_Wealth_02, !old, row.redistributeItemKind,
            row.RedistributionCost(total));
        Cost(Components.Wealth_01, Components.Sprite_Wealth_01, Components.Label_Wealth_01, !old && !IsGrown, row.growItemKind,
            row.GrowthCost(total));
        SetSpriteGray(Components.Sprite_Left, !old && (total < 1 || !Has(row.redistributeItemKind, row.RedistributionCost(total))));
        SetSpriteGray(Components.Sprite_Right, !old && (IsGrown || !Has(row.growItemKind, row.GrowthCost(total))));
        Node.Get<Cell>()?.Lay();
    }

    /// <summary>A proposal shows both states; after a step the option that gained shows what it was.</summary>
    EquipmentOption Option(EQUIPMENT_INFO piece, int slot)
    {
        var (name, now) = (Text(TableBuffElemInfo.Instance.Get(piece._optBuffKind[slot])?.buffName), piece._growingLv[slot]);
        if (Proposal?.GrowingLv[slot] is { } then)
            return new(name, then, piece.OptionValue(slot, now), piece.OptionValue(slot, then), then == now ? null : then > now);
        return _before?[slot] is { } before && before != now
            ? new(name, now, piece.OptionValue(slot, before), piece.OptionValue(slot, now), now > before)
            : new(name, now, piece.OptionValue(slot, now), "");
    }

    static bool Has(int kind, int count) => Inventory.Instance.GetItemKindNum(kind) >= count;

    void Cost(Components box, Components icon, Components label, bool shown, int kind, int count)
    {
        SetActive(box, shown);
        if (TableItemInfo.Instance.Get(kind) is { } stone) SetSprite(icon, stone.itemIcon);
        SetText(label, $"{Inventory.Instance.GetItemKindNum(kind):N0}/{count}");
    }

    // ---- what the buttons do

    void Grow()
    {
        if (Piece is not { } piece || Growth is not { } row) return;
        var (kind, count) = (row.growItemKind, row.GrowthCost(Total));
        if (IsGrown) Refuse("UI_EQUIPMENT_LV_UP_NOT_MAXLV");
        else if (!Has(kind, count)) Refuse("ERROR_NOT_ENOUGH_SOULOFBLACKSMITH");
        else
        {
            short[] before = [.. piece._growingLv];
            Ask(b => b.GS_EQUIPMENT_GROWUP_REQ(b.EQUIP_GROW_DISTRIBUTE(piece._id, before), b.ITEM(kind, count)),
                ack => Show("SFX_C_GaugeUp", before));
        }
    }

    void ShareOut()
    {
        if (Piece is not { } piece || Growth is not { } row) return;
        var (kind, count) = (row.redistributeItemKind, row.RedistributionCost(Total));
        if (Total < 1) Refuse("UI_EQUIPMENT_LV_REDISTRIBUTE_NOTYET");
        else if (!Has(kind, count)) Refuse("ERROR_NOT_ENOUGH_SOULOFBLACKSMITH");
        else
            Ask(b => b.GS_EQUIPMENT_REDISTRIBUTE_REQ(b.EQUIP_GROW_DISTRIBUTE(piece._id, piece._growingLv), b.ITEM(kind, count)),
                ack => Show("SFX_E_Workshop_Hammer"));
    }

    void Take()
    {
        if (Proposal is not { } proposal) return;
        Ask(b => b.GS_EQUIPMENT_REDISTRIBUTE_APPLY_REQ(b.EQUIP_GROW_DISTRIBUTE(_id, proposal.GrowingLv)), ack => Show("SFX_C_GaugeUp"));
    }

    void Keep() => Ask(b => b.GS_EQUIPMENT_REDISTRIBUTE_CLEAR_REQ(_id), ack => Show());

    void Show(string sound = "", short[]? before = null)
    {
        _before = before;
        if (sound != "") AudioManager.Instance.PlayUI(null, sound, AudioManager.ePlayType.OVERLAP);
        Refresh();
    }
}
