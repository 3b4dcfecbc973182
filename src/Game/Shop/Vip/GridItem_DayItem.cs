namespace GaleHarbour;

/// <summary>One of the patrons' thirty days: taken, missed, ready, or still to come.</summary>
public sealed class GridItem_DayItem : Row<GridItem_DayItem.Day>
{
    public sealed record Day(int Number)
    {
        static VipInfo Vip => User.Instance.vipInfo;

        public bool IsTaken => Vip.attendedDays.Contains(Number);
        public bool IsOver => IsTaken || Vip.GetVipToday() is var today && (today == 0 || Number < today);
        public bool IsReady => Vip.HasPresent && Number == Vip.GetVipToday();

        /// <summary>Who is no patron yet sees what the first level gets.</summary>
        public List<Item> Gifts => TableVipDailyBonusInfo.Instance.Get(Math.Max(1, Vip.Level))?.Rewards ?? [];
    }

    public enum Components { Label_30Day, Sprite_GetLine, Sprite_30ItemImage, Sprite_30Check, Label_30Quantity }

    protected override void BindEvents() => BindTap(OnClickRewardItem);

    protected override void Show(Day day)
    {
        if (Node.Get<Sprite>() is { } back) back.SpriteName = day.IsReady ? "skin_row_on" : "skin_row";
        SetText(Components.Label_30Day, day.Number, false);
        SetActive(Components.Sprite_GetLine, day.IsReady);
        SetSpriteGray(Components.Sprite_30ItemImage, day.IsOver);
        SetActive(Components.Sprite_30Check, day.IsTaken);
        SetText(Components.Label_30Quantity, day.Gifts.Sum(gift => (TableItemInfo.Instance.Get(gift.kind)?.Amount ?? 0) * gift.num),
            true);
    }

    void OnClickRewardItem()
    {
        if (Record.IsReady)
        {
            VipInfo.Send_GS_VIP_DAILY_BONUS_SET_REQ();
            return;
        }
        if (UIFormManager.Instance.GetUIForm<GetItemPackageDlg>() is not { } dialog) return;
        dialog.SetTitle(string.Format(Text("UI_VIP_DAYLYBONUS_COUNT"), Record.Number));
        foreach (var gift in Record.Gifts) dialog.AddItem(gift.kind, gift.num);
        dialog.Open();
    }

    public void Stamp()
    {
        DoScale(Components.Sprite_30Check, new(2.4f), Vector3.One, 0.25f, Ease.OutCubic, null);
        PublicSoundMethod.PlayCheckSound();
    }
}
