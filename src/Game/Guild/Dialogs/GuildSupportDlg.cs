namespace GaleHarbour;

/// <summary>Works that members of the alliance ask help for; every help shortens one.</summary>
public sealed class GuildSupportDlg : GuildForm
{
    public enum Components { Button_Return, Button_AllSupport, Grid_LordList, Label_Explanation }

    Rows<GUILD_WORK_INFO> _works = null!;

    public static void OpenList() =>
        Ask(b => b.GS_GUILD_WORK_SUPPORT_LIST_REQ(UIType: 1), _ => UIFormManager.Instance.OpenUIForm<GuildSupportDlg>());

    public override void BindUIControls()
    {
        BindControl<Components>();
        _works = BindList<GridItem_LordList, GUILD_WORK_INFO>(Components.Grid_LordList);
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Return);
        BindButton(Components.Button_AllSupport, () =>
        {
            if (Mine.GetSupportWorkCnt(User.Instance.UID) < 1) Refuse("UI_GUILD_MESSAGE_NO_REINFORCEMENT_NOW");
            else User.Instance.SendGS_GUILD_WORK_SUPPORT_REQ();
        });
    }

    /// <summary>The player's own come first, then those that still need somebody.</summary>
    public override void Refresh()
    {
        var me = User.Instance.UID;
        _works.SetData(Mine.GetSupportWorks().Where(work => work.UserID == me || work.SupportCount < work.MaxSupportCount)
            .OrderByDescending(work => work.UserID == me), toStart: false);
        SetActive(Components.Label_Explanation, _works.Count == 0);
        SetText(Components.Label_Explanation, Text("UI_GUILD_MESSAGE_NO_REINFORCEMENT_NOW"));
        Grey(Components.Button_AllSupport, Mine.GetSupportWorkCnt(me) == 0);
        Node.Get<Cell>()?.Lay();
    }
}
