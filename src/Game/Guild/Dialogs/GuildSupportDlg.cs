namespace GaleHarbour;

/// <summary>Works that allies ask help for, each shortened by every help; and allies whose stores have room.</summary>
public sealed class GuildSupportDlg : GuildForm
{
    public enum Components
    {
        Button_Return, Button_AllSupport, Works, Grid_LordList, Resources, Grid_GuildResourceList, Sprite_Tabinert_Support,
        Sprite_Tabinert_Resource,
        Button_Support2, Support_Off, Button_Resource, Resource_Off, Label_Explanation,
    }

    Rows<GUILD_WORK_INFO> _works = null!;
    Rows<GuildMember> _members = null!;
    Tabs<bool> _showsMembers = null!;

    public static void OpenList() =>
        Ask(b => b.GS_GUILD_WORK_SUPPORT_LIST_REQ(UIType: 1), _ => UIFormManager.Instance.OpenUIForm<GuildSupportDlg>());

    public override void BindUIControls()
    {
        BindControl<Components>();
        _works = BindList<GridItem_LordList, GUILD_WORK_INFO>(Components.Grid_LordList);
        _members = BindList<GridItem_GuildResourceList, GuildMember>(Components.Grid_GuildResourceList);
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Return);
        _showsMembers = BindTabs(Refresh, (false, Components.Sprite_Tabinert_Support, Components.Works),
            (true, Components.Sprite_Tabinert_Resource, Components.Resources));
        BindButton(Components.Sprite_Tabinert_Resource,
            () => Ask(b => b.GS_GUILD_RESORUCE_MEMBER_LIST_REQ(), _ => _showsMembers.Choose(true)));
        BindButton(Components.Button_AllSupport, () =>
        {
            if (Mine.GetSupportWorkCnt(User.Instance.UID) < 1) Refuse("UI_GUILD_MESSAGE_NO_REINFORCEMENT_NOW");
            else User.Instance.SendGS_GUILD_WORK_SUPPORT_REQ();
        });
    }

    public override void Refresh()
    {
        var showsMembers = _showsMembers.Chosen;
        SetActive(Components.Button_AllSupport, !showsMembers);
        var me = User.Instance.UID;

        // The player's own works come first, then those that still need somebody
        _works.SetData(Mine.GetSupportWorks().Where(work => work.UserID == me || work.SupportCount < work.MaxSupportCount)
            .OrderByDescending(work => work.UserID == me), toStart: false);
        Grey(Components.Button_AllSupport, Mine.GetSupportWorkCnt(me) == 0);

        // Who is here before who is not, and the weak before the strong
        _members.SetData(Mine.CreateGuildMemberList().Where(member => member.m_lPersonID != me && HasRoom(member.m_TerritoryDepotAsset))
            .OrderByDescending(member => member.m_i8IsOnline).ThenBy(member => member.m_i64BattlePower), toStart: false);

        SetActive(Components.Label_Explanation, (showsMembers ? _members.Count : _works.Count) == 0);
        SetText(Components.Label_Explanation, Text(showsMembers ? "UI_GUILD_SUPPORT_NOT_USER" : "UI_GUILD_MESSAGE_NO_REINFORCEMENT_NOW"));
        Node.Get<Cell>()?.Lay();
    }

    static bool HasRoom(ASSET room) => room.i64Bread + room.i64Wood + room.i64Silver > 0;
}
