using static GaleHarbour.Inventory;

namespace GaleHarbour;

/// <summary>Equipment in the bag: put on, taken off and sold here, and held against what is worn.</summary>
public sealed class EquipmentGridItem : BagRow
{
    public new enum Components
    {
        Label_equip_Level_0 = Own, Label_equip_Level_1, Label_equip_Level_2, Label_equip_Level_3, Label_Point_Level_0, Label_Point_Level_1,
            Label_Point_Level_2, Label_Point_Level_3,
        Sprite_Mounting_Icon_0, Sprite_Mounting_Icon_1, Sprite_Mounting_Icon_2, Sprite_Mounting_Icon_3, SaleSelect_0, SaleSelect_1,
            SaleSelect_2, SaleSelect_3, Label_Buff_0, Label_Buff_1, Label_Buff_2, Label_Buff_3,
        Sprite_BuffBack_0, Sprite_BuffBack_1, Sprite_BuffBack_2, Sprite_BuffBack_3, TierInfo_1,
        LabelBE_CurSel_Title, LabelBE_CurSel_Desc, LabelBE_CurSel_Value, Window_BoxEx2, LabelBE_CurEqp_Title, LabelBE_CurEqp_Desc,
            LabelBE_CurEqp_Value, Button_Disassemble, Button_Use, Label_Use, Button_Grow, Button_Reforge, Button_SetOption,
    }

    const int Worn = (int)EQUIPMENT_STATE.EQUIP;

    EQUIPMENT_INFO? _piece;

    public override void BindControls()
    {
        base.BindControls();
    }

    protected override void BindEvents()
    {
        base.BindEvents();
        BindButton(Components.Button_Use, OnClick_Use);
        BindButton(Components.Button_Disassemble, OnClick_Disassemble);
        BindButton(Components.Button_Grow, OnClick_Grow);
        BindButton(Components.Button_Reforge, OnClick_Reforge);
        BindButton(Components.Button_SetOption, () =>
        {
            if (_piece != null) EquipmentTierInfoDlg2.Show(TableCraftEquipmentSetInfo.Instance.Get(PublicMethod.SetOf(_piece)));
        });
    }

    protected override bool IsNew(long id) => Inventory.Instance.IsNewEquip((int)id);

    protected override void Show(BagRowInfo info)
    {
        base.Show(info);
        ShowTimes();
        CancelCalls();
        if (info.Ids.Any(id => EquipEnchantManager.Instance.Get(id).Left > 0)) Call(ShowTimes, 1, 1);
    }

    /// <summary>After tries in vain the smith asks less, for so long.</summary>
    void ShowTimes()
    {
        for (var place = 0; place < BagRowInfo.Places; place++)
        {
            var left = Bag.MultiSellMode ? 0 : EquipEnchantManager.Instance.Get(Info!.Ids[place]).Left;   // there the tick needs its place
            SetActive(Components.Label_Buff_0 + place, left > 0);
            SetActive(Components.Sprite_BuffBack_0 + place, left > 0);
            SetActive(Components.Label_Point_Level_0 + place, left <= 0);
            if (left > 0) SetText(Components.Label_Buff_0 + place, PublicMethod.TimeToString(left));
        }
    }

    protected override void Show(int place, long id)
    {
        if (Inventory.Instance.GetEquipment(id) is not { } piece) return;
        var kept = piece._state == Worn || piece._presetNum != 0;
        ShowIcon(place, TableItemInfo.Instance.Get(piece._kind), piece._grade);
        SetSpriteGray(BagRow.Components.Sprite_ItemImage_0 + place, kept && Bag.MultiSellMode);
        SetText(Components.Label_equip_Level_0 + place, piece.LevelText());
        SetText(Components.Label_Point_Level_0 + place, piece.GetTotalGrowPoint() is > 0 and var grown ? $"+{grown}" : "");
        SetActive(Components.Sprite_Mounting_Icon_0 + place, kept);
        SetSprite(Components.Sprite_Mounting_Icon_0 + place, piece._state == Worn ? "check" : "flag");
        SetActive(Components.SaleSelect_0 + place, Bag.MultiSellMode && Bag.IsForSale(id));
        GetItemControl(place)?.GetOrAdd<TierGlow>().Show(piece._grade);
    }

    // ---- the window

    protected override void Describe(long id)
    {
        _piece = Inventory.Instance.GetEquipment(id);
        if (_piece == null) return;
        var worn = Inventory.Instance.GetEquipments().Find(other => other._state == Worn && other._type == _piece._type && other != _piece);
        SetText(BagRow.Components.Label_ItemTitle, Text(TableItemInfo.Instance.Get(_piece._kind)?.itemName ?? ""));
        SetWindowItems<TierCellRow, TierCell>(Components.TierInfo_1, TierCell.Of(_piece));
        Write(_piece, Components.LabelBE_CurSel_Title, Components.LabelBE_CurSel_Desc, Components.LabelBE_CurSel_Value);
        SetActive(Components.Window_BoxEx2, worn != null);
        if (worn != null) Write(worn, Components.LabelBE_CurEqp_Title, Components.LabelBE_CurEqp_Desc, Components.LabelBE_CurEqp_Value);
        SetText(Components.Label_Use,
            Text(_piece._state == Worn ? "UI_COMMON_EQUIPMENT_REMOVE" : _piece._presetNum != 0 ? "UI_COMMON_EQUIPMENT_REMOVE_SLOT"
                : "UI_COMMON_EQUIPMENT_EQUIP"));
        SetSpriteGray(Components.Button_Disassemble, _piece._state == Worn || _piece._presetNum != 0);
        SetSpriteGray(Components.Button_Grow, !CanGrow(_piece));
        SetSpriteGray(Components.Button_Reforge, !EquipmentEnhanceLDlg.CanReforge(_piece));
    }

    /// <summary>Only good pieces grow.</summary>
    static bool CanGrow(EQUIPMENT_INFO piece) =>
        piece._grade >= TableConstData.Instance.CONST_EQUIPMENT_LEVEL_TIER && Inventory.IsGrowableEquipment(piece);

    void OnClick_Grow()
    {
        if (_piece is not { } piece) return;
        if (CanGrow(piece)) EquipGrowthLDlg.OpenWithEquipData(piece._id);
        else Refuse("UI_EQUIPMENT_LV_OPEN_TIERINFO", TableConstData.Instance.CONST_EQUIPMENT_LEVEL_TIER);
    }

    void OnClick_Reforge()
    {
        if (_piece is not { } piece) return;
        if (EquipmentEnhanceLDlg.CanReforge(piece)) EquipmentEnhanceLDlg.OpenFor(piece);
        else Refuse("NOTIFY_ENCHANT_ERROR");
    }

    void Write(EQUIPMENT_INFO piece, Components title, Components names, Components values)
    {
        piece.RefreshDisplayInfo(range: false);
        var options = piece.GetDisplayInfo().Options.OfType<EQUIPMENT_INFO.EquipOptionUnit>().Where(option => option.IsValid()).ToList();
        SetText(title, string.Format(Text("UI_COMMON_TIER"), piece._grade));
        SetTextColor(title, TableTierColorInfo.Instance.GetTextColor(piece._grade).WithAlpha(1));
        SetText(names, string.Join('\n', options.Select(option => option.Name)));
        SetText(values, string.Join('\n', options.Select(option => option.Value)));
    }

    void OnClick_Use()
    {
        if (_piece == null) return;
        PublicSoundMethod.PlayUseItemSound();
        var (id, worn) = (_piece._id, Inventory.Instance.GetEquipments()
            .Find(other => other._state == Worn && other._type == _piece._type));
        var (piece, place) = (_piece, Array.IndexOf(Info!.Ids, id));
        if (_piece._state != Worn && _piece._presetNum != 0)
            SendBytes(b => b.GS_EQUIPMENT_PRESET_UPDATE_REQ(UnPresetEquipID: id));
        else if (Bag.FilledPreset is not 0 and var preset)
        {
            var old = Inventory.Instance.GetEquipments().Find(other => other._presetNum == preset && other._type == piece._type);
            Ask(b => b.GS_EQUIPMENT_PRESET_UPDATE_REQ(id, old?._id ?? 0, preset), _ =>
            {
                if (piece._presetNum == preset && Ok(this)) Bag.HavePutOn(piece._type);
            });
        }
        else
            Ask(b => b.GS_EQUIPMENT_SET_REQ(EQUIPID: worn?._id == id ? 0 : id, UNEQUIPID: worn?._id ?? 0), _ =>
            {
                if (piece._state != Worn || !Ok(this)) return;
                if (place >= 0 && GetItemControl(place) is { } icon)
                    FXManager.Instance.AcquireInstance(KIND_OBJ.FX_UI_Equipment_Mounting, icon);
                Bag.HavePutOn(piece._type);
            });
        TutorialManager.Instance.OnClear(TutorialStep_Type.ITEMGUIDE);
    }

    void OnClick_Disassemble()
    {
        if (_piece is not { } piece) return;
        if (piece._state == Worn) PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_WORKSHOP_FORBID_DISASSEMBLE_USING_EQUIPMENT"));
        else if (piece._presetNum != 0) PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_WORKSHOP_FORBID_DISASSEMBLE_USING_PRESET"));
        else
        {
            var sale = EquipmentSale.Of(piece._kind, piece._grade, piece.GetTotalGrowPoint());
            PublicUIMethod.SetMessageBox(Text("UI_ITEM_SELL_TITLE"), Text("UI_ITEM_SELL_DESC", $"{sale.Silver:N0}", sale.Stones),
                Text("UI_ITEM_SELL_COMFIRM"), () =>
                {
                    PublicSoundMethod.PlayBuyGold();
                    SendBytes(b => b.GS_EQUIPMENT_SELL_REQ(EquipID: piece._id, EquipKind: piece._kind));
                }, Text("UI_BUTTON_CHANGE_NAME_CANCEL"));
        }
    }
}
