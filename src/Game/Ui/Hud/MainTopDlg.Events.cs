namespace GaleHarbour;

// The button of the events, with what is new and what waits to be taken.
public sealed partial class MainTopDlg
{
    public void UpdateCombineEventUI(bool refresh)
    {
        if (IsRoyal || User.Instance.MapCombineGroupData is not { } groups) return;
        var waiting = User.Instance.GetTotalRecieveCount();
        SetActive(Components.Notice_Event, waiting > 0);
        if (waiting > 0) SetText(Components.Label_ShopYellowNum, waiting > 99 ? "99+" : waiting.ToString());
    }

    void OnClick_Button_CombineEvent() => PublicUIMethod.OpenDlg("TotalEventListDlg");

    public void ShowCombineGroupIcon() => Pending.Do();
    public void Set_NewSpecialEvent(int GroupID, int Value) => Pending.Do();
}
