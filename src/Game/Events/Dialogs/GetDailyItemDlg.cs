namespace GaleHarbour;

/// <summary>All that a day brings, and the button that takes it.</summary>
public sealed class GetDailyItemDlg : UIForm
{
    public enum Components { Button_X, Label_Title, Grid_Resource, Button_Confirm, Label_Confirm, Button_GetReward, Label_GetReward }

    const int MostRows = 5;

    Rows<GridItem_PackageInfo> _gifts = null!;

    public override void BindUIControls() => _gifts = BindList<GridItem_Package, GridItem_PackageInfo>(Components.Grid_Resource);

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Confirm);
        BindButton(Components.Button_GetReward, () =>
        {
            if (User.Instance.IsDailyBonusDay()) Ask(b => b.GS_DAILY_BONUS_REQ(UserID: User.Instance.UID), _ => Close());
        });
    }

    public static void setClickDay(GridItem_DailyGift.Day day) =>
        Show(string.Format(Text("UI_DAILYBONUS_ACCUMULATION_REWARD"), day.Number + 1),
            day.Shown.Select(gift => new QuestReward(gift.itemKind, (int)gift.itemCnt)), day.IsReady);

    /// <summary>Any list of gifts, such as what a rank brings.</summary>
    public static void Show(string title, IEnumerable<QuestReward> gifts, bool canTake = false)
    {
        if (UIFormManager.Instance.OpenUIForm<GetDailyItemDlg>() is not { } dialog) return;
        dialog.SetText(Components.Label_Title, title);
        dialog.SetText(Components.Label_Confirm, Text("UI_COMMON_CONFIRM_CHECK"));
        dialog.SetActive(Components.Button_GetReward, canTake);
        dialog.SetActive(Components.Button_Confirm, !canTake);
        dialog._gifts.SetFitting([.. gifts.Where(gift => TableItemInfo.Instance.Get(gift.Kind) != null)
            .Select(gift => new GridItem_PackageInfo(null, gift.Kind, gift.Quantity, true, false, false))], MostRows);
    }
}
