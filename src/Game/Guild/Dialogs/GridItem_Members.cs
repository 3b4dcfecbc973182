namespace GaleHarbour;

/// <summary>A member at the roll-call: since when he is here, or that he has not come yet.</summary>
public sealed class GridItem_Members : Row<GuildMember>
{
    public enum Components { Sprite_Grade, Label_Name, Label_Time, Sprite_Here }

    protected override void Show(GuildMember member)
    {
        var isHere = member.AttendsOn(ServerClock.Utc);
        SetSprite(Components.Sprite_Grade, member.m_eRank.GetSpriteName());
        SetText(Components.Label_Name, Markup.Escape(TableAINameInfo.Instance.Parse(member.m_strCharName)));
        SetTextColor(Components.Label_Name, isHere ? Theme.Ink : Theme.InkDim);
        SetText(Components.Label_Time, isHere ? ChatItem.Ago(member.m_i64AttendanceTime) : "");
        SetActive(Components.Sprite_Here, isHere);
    }
}
