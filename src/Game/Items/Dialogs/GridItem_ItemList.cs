namespace GaleHarbour;

/// <summary>A piece of equipment on its way from its owner to a raider. A tap tells what it can do.</summary>
public sealed class GridItem_ItemList : Row<PLUNDER_EQUIP_INFO>
{
    public enum Components
    {
        Sprite_ItemBase, Sprite_Item, Label_equip_Level, Label_Point_Level, Label_ItemTitleEx1, Label_UserName, Label_TimeNum, Slider_Time,
        Coordinate, Label_Coordinate_Battle_01, Button_Recall, Button_Giveup, Button_Obtain, TierInfo_1, LabelBE_CurSel_Desc,
        LabelBE_CurSel_Value,
    }

    bool IsLost => Record.VALUE1 == User.Instance.UID;
    EQUIPMENT_INFO Piece => Record._EquipItem;

    protected override void BindEvents()
    {
        BindTap(() => ToggleExtensionWindow());
        BindButton(Components.Coordinate, () =>
            User.Instance.ForceMoveFieldStage(FieldType.PVP, PublicUIMethod.GetFinalCamPos(Record.CellX, Record.CellY)));
        BindButton(Components.Button_Recall, () => EquipmentLootDetailDlg.Offer(Record));
        BindButton(Components.Button_Giveup, GiveBack);
        BindButton(Components.Button_Obtain, Obtain);
    }

    protected override void Show(PLUNDER_EQUIP_INFO booty)
    {
        LordInfoDlg.ShowPiece(this, Components.Sprite_Item, Components.Sprite_ItemBase, Piece._type - 1, Piece._kind, Piece._grade);
        SetText(Components.Label_equip_Level, Piece.LevelText());
        SetText(Components.Label_Point_Level, IsLost && Piece.GetTotalGrowPoint() is > 0 and var grown ? $"+{grown}" : "");
        SetText(Components.Label_ItemTitleEx1, Text(TableItemInfo.Instance.Get(Piece._kind)?.itemName));
        SetTextColor(Components.Label_ItemTitleEx1, TableTierColorInfo.Instance.GetTextColor(Piece._grade).WithAlpha(1));
        SetText(Components.Label_UserName, IsLost
            ? string.Format(Text("UI_LOOT_HOLDER"), Name(booty.AttackerGuildNick, booty.AttackerUserName))
            : string.Format(Text("UI_BOOTY_OWNER"), Name(booty.DefenderGuildNick, booty.DefenderUserName)));
        SetActive(Components.Coordinate, IsLost);
        SetText(Components.Label_Coordinate_Battle_01, $"{booty.CellX}:{booty.CellY}");

        var (left, mine) = (Math.Max(0, ServerClock.Left(booty.COMPLETETIME)), booty.UserID == User.Instance.UID);
        SetText(Components.Label_TimeNum, left > 0 ? PublicMethod.TimeToString(left) : Text("UI_BOOTY_ARRIVED"));
        SetSlider(Components.Slider_Time, left == 0 ? 1 : 1 - left / (float)Math.Max(1, booty.COMPLETETIME - booty.STARTTIME));
        SetActive(Components.Button_Recall, IsLost && left > 0);
        SetActive(Components.Button_Giveup, mine && left > 0);
        SetActive(Components.Button_Obtain, mine && left == 0);

        static string Name(char[] guild, char[] lord) =>
            PublicUIMethod.MergeGuildAndLrodName(TKString.NEWString(guild), TKString.NEWString(lord));
    }

    protected override void UpdateExtWindowItem()
    {
        SetWindowItems<TierCellRow, TierCell>(Components.TierInfo_1, TierCell.Of(Piece));
        var options = Piece.Options();
        SetText(Components.LabelBE_CurSel_Desc, string.Join('\n', options.Select(option => option.Name)));
        SetText(Components.LabelBE_CurSel_Value, string.Join('\n', options.Select(option => option.Value)));
    }

    void GiveBack()
    {
        var (piece, name) = (Piece._id, Text(TableItemInfo.Instance.Get(Piece._kind)?.itemName));
        PublicUIMethod.SetMessageBox(name, string.Format(Text("UI_BOOTY_GIVE_BACK"), TKString.NEWString(Record.DefenderUserName), name),
            Caption.Translate("Give back"), () => Ask(b => b.GS_PLUNDER_EQUIPMENTITEM_GIVEUP_REQ(User.Instance.UID, piece)),
            Text("UI_COMMON_CONFIRM_CANCEL"));
    }

    /// <summary>The smith buys what the player has already.</summary>
    void Obtain()
    {
        var id = Piece._id;
        Ask(b => b.GS_PLUNDER_EQUIPMENTITEM_RECEIVE_SET_REQ(id), ack =>
        {
            if (ack.RewardSilver != 0)
            {
                PublicUIMethod.ShowGetItemPackageDlg([(int)eRESOURCE_TYPE.eSILVERMINE, ack.RewardItemKind],
                    [(int)ack.RewardSilver, ack.RewardItemCount],
                    0, GameDefine.eOPEN_PACKAGE_EFFECT_TYPE.NORMAL);
                PublicUIMethod.SetPopUpAlarmMsg(Text("UI_BOOTY_SOLD"));
            }
            else if (Inventory.Instance.GetEquipment(id) is { } piece) ObtentionDlg.PresentBeside(piece, "UI_BOOTY_EQUIPMENT_GET");
        });
    }
}
