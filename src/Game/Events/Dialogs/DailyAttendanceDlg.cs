namespace GaleHarbour;

/// <summary>A gift for every day on which the player comes, better ones at the end of the week.</summary>
public sealed class DailyAttendanceDlg : UIForm
{
    public enum Components { Button_Return, Grid_Days, Label_Time, Button_Reward }

    Rows<Requirement> _days = null!;

    public override void BindUIControls()
    {
        BindControl<Components>();
        _days = BindList<RequirementRow, Requirement>(Components.Grid_Days);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Return, Close);
        BindButton(Components.Button_Reward, () =>
        {
            if (!User.Instance.IsDailyBonusDay())
            {
                PublicSoundMethod.PlayClickFail();
                return;
            }
            Ask(b => b.GS_DAILY_BONUS_REQ(UserID: User.Instance.UID));
        });
    }

    public override void Open()
    {
        base.Open();
        Call(ShowTime, 0, 1);
        Refresh();
    }

    public override void Refresh()
    {
        var user = User.Instance;
        var week = TableDailyBonusInfo.Instance.Get(Territory.Instance.GetCastleLevel(), user.m_i32NumberOfWeeks + 1)?.dbsItemData ?? [];
        _days.SetData([.. week.Select((day, i) => new Requirement(TableItemInfo.Instance.Get(day.dbstem.FirstOrDefault().itemKind)?.itemIcon ?? day.dbsIconName,
            string.Join(", ", day.dbstem.Select(gift => $"{gift.itemCnt} x {Text(TableItemInfo.Instance.Get(gift.itemKind)?.itemName ?? "")}")), met: i < user.m_i32NumberOfDays))]);
        ShowTime();
    }

    void ShowTime()
    {
        var user = User.Instance;
        SetSpriteGray(Components.Button_Reward, !user.IsDailyBonusDay());
        SetText(Components.Label_Time, user.GetLeftTimeDailyBonus() is > 0 and var left ? PublicMethod.TimeToString(left) : "");
    }
}
