using static GaleHarbour.eGUILD_LOG_TYPE;

namespace GaleHarbour;

/// <summary>A line of the alliance's log; one about a place, a research or a skill leads there.</summary>
public sealed class GridItem_GuildLog : Row<GuildLog>
{
    public enum Components { InteractionObj, Sprite_Log_image_01, Label_GuildLog_01, Label_GuildTime_01, Sprite_Go }

    protected override void BindEvents() => BindButton(Components.InteractionObj, () =>
    {
        if (Record.IsMoveType()) ChatItem.GoTo((Record.posX, Record.posY));
        else if (Record.eLogType is eGUILD_LOG_BUFF_START or eGUILD_LOG_BUFF_COMPLETE)
            UIFormManager.Instance.OpenUIForm<GuildFortBuffDlg>();
        else if (Record.IsMoveMenuType()) UIFormManager.Instance.OpenUIForm<GuildResearchDetailDlg2>()?.Refresh(Record.menuKind);
    });

    protected override void Show(GuildLog line)
    {
        SetSprite(Components.Sprite_Log_image_01, Icon(line.eLogType));
        SetText(Components.Label_GuildLog_01, line.logText);
        SetText(Components.Label_GuildTime_01, ChatItem.Ago(line.time));
        SetActive(Components.Sprite_Go, line.IsMoveType() || line.IsMoveMenuType());
    }

    public static string Icon(eGUILD_LOG_TYPE type) => type switch
    {
        eGUILD_LOG_MEMBER_JOIN or eGUILD_LOG_MEMBER_LEAVE or eGUILD_LOG_MEMBER_OUT or eGUILD_LOG_APPROVE => "people",
        eGUILD_LOG_RESEARCH_START or eGUILD_LOG_RESEARCH_COMPLETE or eGUILD_LOG_RESEARCH_OPEN => "potion",
        eGUILD_LOG_BUFF_START or eGUILD_LOG_BUFF_COMPLETE => "star",
        >= eGUILD_LOG_BUILD_START and <= eGUILD_LOG_BUILD_COMPLETE or eGUILD_LOG_BUILD_LOCATION or eGUILD_LOG_BUILD_WITHDRAW => "hammer",
        eGUILD_LOG_ECONOMICIAL_SUPPORT or eGUILD_LOG_RESOUCES_SEND or eGUILD_LOG_DONATION_SAVING or eGUILD_LOG_DONATION_DISTRIBUTION =>
            "sack",
        eGUILD_LOG_TRADECITY_GIVEUP => "flag",
        _ => "swords",
    };
}
