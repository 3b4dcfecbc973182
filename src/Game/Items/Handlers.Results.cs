using static GaleHarbour.GameDefine;

namespace GaleHarbour;

// What became of items that were combined, what packages hold, and corrections by the server.
public sealed partial class NrReceiveGame
{
    void GS_ITEM_COMBINATION_ACK(Fb.GS_ITEM_COMBINATION_ACK ack)
    {
        if (ack.Result != 0) return;
        for (var i = 0; i < ack.UseItemCur.Count; i++)
            if (ack.UseItemCur[i] is { } used)
            {
                if (i == 0) PublicSoundMethod.PlayUseItemSound(used.ItemKind);
                Bag.SetItem(ItemTrace.Combined, used.ItemKind, used.ItemNum, 0, 0);
            }
        foreach (var made in ack.RewardItemCur)
            Made(made.ItemKind, () => Bag.set_item_update_newitem(made.ItemKind, made.ItemNum));
    }

    void GS_ITEM_REFORM_ACK(Fb.GS_ITEM_REFORM_ACK ack)
    {
        if (ack.Result != 0 || ack.ItemAdd is not { } gained || ack.ItemSub is not { } used) return;
        PublicSoundMethod.PlayUseItemSound(used.Kind);
        Bag.SetItem(ItemTrace.UsedToReform, used.Kind, used.Count, 0, 0);
        Made(gained.Kind, () => Bag.SetItem(ItemTrace.Reformed, gained.Kind, gained.Count, 0, 0));
    }

    /// <summary>Takes a new count, shows where it lies and says by how much it grew.</summary>
    static void Made(int kind, Action take)
    {
        var before = Bag.GetItemKindNum(kind);
        take();
        if (Bag.GetItemKindNum(kind) - before is > 0 and var gain && TableItemInfo.Instance.Get(kind) is { } row)
            PopUpAlarmDlg.Tell(string.Format(Text("NOTICE_GET_COMBINE_ITEM"), PublicUIMethod.AddGradeToCraftMaterialName(kind), gain),
                row.itemIcon, UICom_AlarmInfo.ALARM_TYPE.ICON, row.atlasName);
    }

    // ---- packages

    /// <summary>The player may take one thing out of the package.</summary>
    void GS_SELECT_PACKAGE_ITEM_INFO_GET_ACK(Fb.GS_SELECT_PACKAGE_ITEM_INFO_GET_ACK ack)
    {
        if (UIFormManager.Instance.GetUIForm<GetItemSelectDlg>() is not { } dialog) return;
        dialog.SetPackageItem(ack.SelectItemPackageKind, ack.SelectItemPackageCount);
        foreach (var item in ack.SelectItemInfos)
            dialog.SetItem(new(item.ItemKind, item.ItemNum));
        dialog.Open();
    }

    // ---- what the server says by itself

    void GS_ITEM_SYNC_NFY(Fb.GS_ITEM_SYNC_NFY nfy)
    {
        foreach (var item in nfy.ItemInfo)
            Bag.SetItemNum(ItemTrace.Synchronised, item.ItemKind, item.ItemNum);
    }

    void GS_ITEM_ADD_NFY(Fb.GS_ITEM_ADD_NFY nfy)
    {
        if (nfy.Result != 0) return;
        Bag.AddItemNum(ItemTrace.ItemAdded, nfy.ItemKind, nfy.ItemCountAdd);
        Bag.MarkNew(nfy.ItemKind);
    }

    void GS_PERIOD_ITEM_SET_NFY(Fb.GS_PERIOD_ITEM_SET_NFY nfy)
    {
        if (nfy.Result == 0) Bag.SetItem(ItemTrace.PeriodItem, nfy.ItemKind, nfy.ItemCount, nfy.SGTime, nfy.EndTime);
    }

    void GS_PERIOD_ITEM_DELETE_NFY(Fb.GS_PERIOD_ITEM_DELETE_NFY nfy)
    {
        if (nfy.Result != 0) return;
        Bag.SetItemNum(ItemTrace.PeriodItemGone, nfy.ItemKind, nfy.ItemCount);
        Bag.RemovePeriodItem(nfy.ItemKind);
    }

    void GS_GIVE_ADDITIONAL_ITEM_NFY(Fb.GS_GIVE_ADDITIONAL_ITEM_NFY nfy)
    {
        if (Name(nfy.ItemKind) is not "" and var name)
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text(nfy.NoticeMsg), name, nfy.ItemNum));
    }
}
