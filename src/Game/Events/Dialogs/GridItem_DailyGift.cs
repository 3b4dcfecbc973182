namespace GaleHarbour;

/// <summary>A day of the week of gifts: taken, ready, or still to come. A tap shows all that it brings.</summary>
public sealed class GridItem_DailyGift : Row<GridItem_DailyGift.Day>
{
    public sealed record Day(int Number, DailyDelegateIcon Gifts, int Next)
    {
        public bool IsTaken => Number < Next;
        /// <summary>A ship is shown as the deed that one gets for her elsewhere.</summary>
        public List<RewardItem> Shown => !Gifts.IsShip ? Gifts.dbstem : [.. TableItemInfo.Instance.GetAll().Values
            .Where(item => item.itemType == (int)eITEM_TYPE.ITEM_TYPE_SHIP_GIFT && item.ShipKind == Gifts.dbstem[0].itemKind).Take(1)
            .Select(deed => new RewardItem(deed.itemKind, 1))];
        /// <summary>The kind of ship that it brings, 0 for none.</summary>
        public int Ship => Gifts.IsShip ? Gifts.dbstem[0].itemKind : 0;
        public bool IsReady => Number == Next && User.Instance.DailyBonus.IsDailyBonusDay();
    }

    public enum Components { Label_Day, Sprite_GetLine, Sprite_Item, Label_Num, Sprite_Check }

    protected override void BindEvents() => BindTap(() => GetDailyItemDlg.setClickDay(Record));

    protected override void Show(Day day)
    {
        var first = day.Shown.FirstOrDefault();
        var item = TableItemInfo.Instance.Get(first.itemKind);
        if (Node.Get<Sprite>() is { } back) back.SpriteName = day.IsReady ? "skin_row_on" : "skin_row";
        SetText(Components.Label_Day, string.Format(Text("UI_DAILYBONUS_ACCUMULATION_REWARD"), day.Number + 1));
        SetActive(Components.Sprite_GetLine, day.IsReady);
        SetSprite(Components.Sprite_Item, item?.itemIcon ?? day.Gifts.dbsIconName);
        SetText(Components.Label_Num, $"{Text(item?.itemName)} × {first.itemCnt:N0}");
        SetActive(Components.Sprite_Check, day.IsTaken);
    }

    public void Stamp()
    {
        DoScale(Components.Sprite_Check, new(2.4f), Vector3.One, 0.25f, Ease.OutCubic, null);
        FXManager.Instance.AcquireInstance(KIND_OBJ.FX_UI_StampImpact, GetGameObject(Components.Sprite_Check));
        PublicSoundMethod.PlayCheckSound();
    }
}
