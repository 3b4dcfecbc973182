/*
 * Draws one day of the attendance calendar and opens a box with its gifts on a tap. Only the ready
 * day gets a take button there; the server's answer then leads through EventAttendanceDlg.Shown
 * back to Stamp on the row of that kind. Show draws the whole row, while Mark redraws just the
 * frame and background, so the dialog's timer can call it often.
 */
namespace GaleHarbour;

/// <summary>A day of the calendar: taken, ready, or still to come. A tap shows what it brings.</summary>
public sealed class GridItem_AttendDay : Row<UserDataMgr.UserData>
{
    public enum Components { Label_Day, Texture_Frame, Sprite_Reward, Label_RewardCnt, Sprite_Receive }

    /// <summary>
    /// Ready means the current day and not yet taken; an earlier day that was missed does not
    /// qualify.
    /// </summary>
    public bool IsReady => !Record.IsTaken && UserDataMgr.Instance.GetCurData() == Record;

    protected override void BindEvents() => BindTap(() =>
    {
        if (Record.Row is not { } row || UIFormManager.Instance.GetUIForm<GetItemPackageDlg>() is not { } box) return;
        foreach (var (gift, count) in Gifts(row)) box.AddItem(gift, count, force: true);
        box.SetTitle(string.Format(Text("UI_DAILYBONUS_ACCUMULATION_REWARD"), row.i16Day));
        // Kept from the moment of the tap, so request and stamp name the same day even if the row
        // has another record by then.
        var kind = Record.Kind;
        if (IsReady)
            box.SetButton(Text("UI_FACEBOOK_BUTTON_GET_REWARD"), () => Ask(b => b.GS_ATTENDANCE_REWARD_REQ(kind),
                _ => EventAttendanceDlg.Shown?.Stamp(kind)));
        box.Open();
    });

    /// <summary>
    /// Amounts depend on the castle level. The row and the box both come through here and so agree.
    /// </summary>
    static IEnumerable<(int Kind, int Count)> Gifts(NrAttendDataInfo day) =>
        day.vecReward.Select(gift => GrownGift.At(Territory.Instance.GetCastleLevel(), gift.itemKind, gift.itemCnt));

    protected override void Show(UserDataMgr.UserData day)
    {
        if (day.Row is not { } row) return;
        SetText(Components.Label_Day, row.i16Day.ToString());
        // With no gifts this is kind 0 and count 0, not null.
        var gift = Gifts(row).FirstOrDefault();
        if (TableItemInfo.Instance.Get(gift.Kind) is { } item) SetSprite(Components.Sprite_Reward, item.atlasName, item.itemIcon);
        // Only the first gift has room; a plus sign stands for more than one.
        SetText(Components.Label_RewardCnt, row.vecReward.Count > 1 ? "+" : PublicUIMethod.CountText(gift.Kind, gift.Count));
        SetSpriteGray(Components.Sprite_Reward, day.IsTaken);
        SetActive(Components.Sprite_Receive, day.IsTaken);
        Mark();
    }

    /// <summary>Shows whether the day can be taken now; midnight may come while the calendar is open.</summary>
    public void Mark()
    {
        SetActive(Components.Texture_Frame, IsReady);
        if (Node.Get<Sprite>() is { } back) back.SpriteName = IsReady ? "skin_row_on" : "skin_slot";
    }

    public void Stamp()
    {
        // The mark shrinks from 2.4 times its size to normal. This only animates it; Show decides
        // whether it is visible.
        DoScale(Components.Sprite_Receive, new(2.4f), Vector3.One, 0.25f, Ease.OutCubic, null);
        FXManager.Instance.AcquireInstance(KIND_OBJ.FX_UI_StampImpact, GetGameObject(Components.Sprite_Receive));
        PublicSoundMethod.PlayCheckSound();
    }
}
