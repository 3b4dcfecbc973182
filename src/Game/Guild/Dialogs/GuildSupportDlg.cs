/*
 * Shows three tabs of mutual help: works to speed up, members whose ports can take resources, and
 * lent masters. OpenList and the two later tabs ask the server first and go on only in the
 * callback of the answer. Refresh fills the first two lists from the guild's own records, while
 * the masters come straight from their answer; it then shows a notice if the list of the chosen
 * tab is empty.
 */
namespace GaleHarbour;

/// <summary>
/// Works that allies ask help for, each shortened by every help; allies whose stores have room; and masters whom they have lent.
/// </summary>
public sealed class GuildSupportDlg : GuildForm
{
    public enum Components
    {
        Button_Return, Button_AllSupport, Works, Grid_LordList, Resources, Grid_GuildResourceList, Sprite_Tabinert_Support,
        Sprite_Tabinert_Resource,
        Button_Support2, Support_Off, Button_Resource, Resource_Off, Label_Explanation, Masters, Grid_Master, Sprite_Tabinert_Master,
        Button_Master, Master_Off, Label_Explain, Check_Box,
    }

    Rows<GUILD_WORK_INFO> _works = null!;
    Rows<GuildMember> _members = null!;
    Rows<GridItem_LentMaster.Lent> _masters = null!;
    Tabs<Tap> _tap = null!;

    enum Tap { Work_Support, Resource_Support, MasterBuff_Support }

    public static void OpenList() =>
        Ask(b => b.GS_GUILD_WORK_SUPPORT_LIST_REQ(UIType: 1), _ => UIFormManager.Instance.OpenUIForm<GuildSupportDlg>());

    public override void BindUIControls()
    {
        _works = BindList<GridItem_LordList, GUILD_WORK_INFO>(Components.Grid_LordList);
        _members = BindList<GridItem_GuildResourceList, GuildMember>(Components.Grid_GuildResourceList);
        _masters = BindList<GridItem_LentMaster, GridItem_LentMaster.Lent>(Components.Grid_Master);
    }

    public override void BindUIEvents()
    {
        _tap = BindTabs(Refresh, (Tap.Work_Support, Components.Sprite_Tabinert_Support, Components.Works),
            (Tap.Resource_Support, Components.Sprite_Tabinert_Resource, Components.Resources),
            (Tap.MasterBuff_Support, Components.Sprite_Tabinert_Master, Components.Masters));
        // The tab is chosen in the answer and not on the click, so the list is not brought up by
        // this handler before the server has replied.
        BindButton(Components.Sprite_Tabinert_Resource,
            () => Ask(b => b.GS_GUILD_RESORUCE_MEMBER_LIST_REQ(), _ => _tap.Choose(Tap.Resource_Support)));
        BindButton(Components.Sprite_Tabinert_Master, () => Ask(b => b.GS_MASTER_SUPPORT_LIST_REQ(), ack =>
        {
            // The rows go in before the tab is chosen, since Refresh only reads the count of this
            // list and would otherwise judge the notice by the previous answer.
            _masters.SetData([.. ack.BuffList.Select(GridItem_LentMaster.Lent.Of)]);
            _tap.Choose(Tap.MasterBuff_Support);
        }));
        BindButton(Components.Button_AllSupport, () =>
        {
            // With no work left for the player to help, the request is not sent and the refusal is
            // shown instead.
            if (Mine.Works.GetSupportWorkCnt(User.Instance.UID) < 1) Refuse("UI_GUILD_MESSAGE_NO_REINFORCEMENT_NOW");
            else User.Instance.SendGS_GUILD_WORK_SUPPORT_REQ();
        });
    }

    /// <summary>What the player sends stays out of the alliance's log if he likes.</summary>
    public static bool DontWriteGuildLog =>
        UIFormManager.Instance.FindUIForm<GuildSupportDlg>() is { Visible: true } dialog
            && dialog.GetControl<Toggle>(Components.Check_Box).Value;

    /// <summary>
    /// Works and members are both filled whatever tab is open. The tabs have to be bound before
    /// this runs, because the chosen one decides the button and the notice.
    /// </summary>
    public override void Refresh()
    {
        var tap = _tap.Chosen;
        SetActive(Components.Button_AllSupport, tap == Tap.Work_Support);
        var me = User.Instance.UID;

        // The player's own works come first, then those that still need somebody
        _works.SetData(Mine.Works.GetSupportWorks().Where(work => work.UserID == me || work.SupportCount < work.MaxSupportCount)
            .OrderByDescending(work => work.UserID == me), toStart: false);
        // Uses the same count as the button's handler, so the grey look and the refusal agree.
        Grey(Components.Button_AllSupport, Mine.Works.GetSupportWorkCnt(me) == 0);

        // Who is here before who is not, and the weak before the strong
        _members.SetData(Mine.CreateGuildMemberList().Where(member => member.m_lPersonID != me && HasRoom(member.m_TerritoryDepotAsset))
            .OrderByDescending(member => member.m_i8IsOnline).ThenBy(member => member.m_i64BattlePower), toStart: false);

        // Must stay below the SetData calls, whose rows it counts. Any tab but the first two falls
        // to the masters.
        var (count, nobody) = tap switch
        {
            Tap.Work_Support => (_works.Count, "UI_GUILD_MESSAGE_NO_REINFORCEMENT_NOW"),
            Tap.Resource_Support => (_members.Count, "UI_GUILD_SUPPORT_NOT_USER"),
            _ => (_masters.Count, "UI_MASTER_BUFF_RECEIVE_INFO_NOTHING"),
        };
        SetActive(Components.Label_Explanation, count == 0);
        SetText(Components.Label_Explanation, Text(nobody));
        Node.Get<Cell>()?.Lay();
    }

    /// <summary>
    /// Room for one resource is enough: 0 bread, 0 wood and 5 silver keep the ally in the list.
    /// </summary>
    static bool HasRoom(ASSET room) => room.i64Bread + room.i64Wood + room.i64Silver > 0;
}
