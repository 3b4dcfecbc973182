/*
 * Shows a list of gifts with one button: take, or just confirm. Show fills the dialog for any
 * list, while setClickDay uses it for a day of the daily bonus and then notes the ship which that
 * day brings. Take needs that note: a ship without a free dock leads to an offer of gold instead,
 * and both ways end in Claim.
 */
namespace GaleHarbour;

/// <summary>All that a day brings, and the button that takes it.</summary>
public sealed class GetDailyItemDlg : UIForm
{
    public enum Components { Button_X, Label_Title, Grid_Resource, Button_Confirm, Label_Confirm, Button_GetReward, Label_GetReward }

    const int MostRows = 5;

    /// <summary>
    /// The kind of ship in the day's gifts, 0 for none. Only setClickDay sets it.
    /// </summary>
    int _ship;

    Rows<GridItem_PackageInfo> _gifts = null!;

    public override void BindUIControls() => _gifts = BindList<GridItem_Package, GridItem_PackageInfo>(Components.Grid_Resource);

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Confirm);
        BindButton(Components.Button_GetReward, Take);
    }

    void Take()
    {
        // Checked again at the tap, because the button was set when the dialog opened and the day
        // may no longer be ready.
        if (!User.Instance.DailyBonus.IsDailyBonusDay()) return;
        // Room in either a normal or a reserved dock is enough to take the ship itself.
        if (_ship == 0 || PublicMethod.CanLaunchNormalShip() || PublicMethod.CanLaunchNormalShipToReservedDock())
        {
            Claim(shipGold: 0);
            return;
        }
        // The gold depends on the ship's tier; a ship that the table does not know counts as tier
        // 0.
        var gold = TableConstData.Instance.GoldForShip(TableShipInfo.Instance.Get(_ship, 1)?.shipTier ?? 0);
        // Only the gold button sends a claim, with shipGold 1. Cancelling claims nothing and
        // leaves the day to be taken later.
        PublicUIMethod.SetMessageBox(Text("WARNING_ATTENDANCE_DOCK_CAPACITY_OVER_TITLE"),
            $"{Text("WARNING_ATTENDANCE_DOCK_CAPACITY_OVER_DESC_2")}\n\n{string.Format(Text("UI_DAILYBONUS_GOLD_FOR_SHIP"), gold)}",
            Text("UI_DAILYBONUS_TAKE_GOLD"), () => Claim(shipGold: 1), Text("UI_COMMON_CONFIRM_CANCEL"));
    }

    /// <summary>
    /// Closes in the answer, not at the tap.
    /// </summary>
    void Claim(int shipGold) => Ask(b => b.GS_DAILY_BONUS_REQ(User.Instance.UID, shipGold), _ => Close());

    public static void setClickDay(GridItem_DailyGift.Day day)
    {
        // Days count from 0 in the data and from 1 on screen, so Number 0 reads as day 1.
        Show(string.Format(Text("UI_DAILYBONUS_ACCUMULATION_REWARD"), day.Number + 1),
            day.Shown.Select(gift => new QuestReward(gift.itemKind, (int)gift.itemCnt)), day.IsReady);
        // Has to follow Show, which opens the dialog that is looked up here.
        UIFormManager.Instance.FindUIForm<GetDailyItemDlg>()?._ship = day.Ship;
    }

    /// <summary>Any list of gifts, such as what a rank brings.</summary>
    public static void Show(string title, IEnumerable<QuestReward> gifts, bool canTake = false)
    {
        if (UIFormManager.Instance.OpenUIForm<GetDailyItemDlg>() is not { } dialog) return;
        dialog.SetText(Components.Label_Title, title);
        dialog.SetText(Components.Label_Confirm, Text("UI_COMMON_CONFIRM_CHECK"));
        // Exactly one of the two buttons is visible.
        dialog.SetActive(Components.Button_GetReward, canTake);
        dialog.SetActive(Components.Button_Confirm, !canTake);
        // Gifts that the item table does not know are left out.
        dialog._gifts.SetFitting([.. gifts.Where(gift => TableItemInfo.Instance.Get(gift.Kind) != null)
            .Select(gift => new GridItem_PackageInfo(null, gift.Kind, gift.Quantity, true, false, false))], MostRows);
    }
}
