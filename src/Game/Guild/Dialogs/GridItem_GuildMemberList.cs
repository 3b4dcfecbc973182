namespace GaleHarbour;

/// <summary>A rank with those who have it, or one of them.</summary>
public sealed class GridItem_GuildMemberList : DynamicGridItem
{
    public enum Components
    {
        Heading, Sprite_Grade, Label_GuildMemberList, Label_MemberCount, Sprite_Arrow, Member, Sprite_GuildMemberImg,
            Label_GuildMemberName, Power, Sprite_Power_GuildMember, Label_Power_GuildMember,
        Label_GuildMemberLevel, Label_LoginTime_GuildMember, MasterBuff, Input_Text_Entry_01,
    }

    static readonly Color Own = Color.Hex("A8501E");

    TextInput Typed => GetControl<TextInput>(Components.Input_Text_Entry_01);

    GuildMemberListDlg _dialog = null!;
    GuildMemberLine _line = null!;

    public override void BindUIEvents()
    {
        Typed.Changes.Set(() => _dialog.Write(_line.Rank, Typed.Value));
        BindButton(Components.Heading, () =>
        {
            if (!_dialog.IsWriting) _dialog.Fold(_line.Rank);
        });
        BindButton(Components.Member, () => _dialog.Look(_line.Member!));
    }

    public void Show(GuildMemberListDlg dialog, GuildMemberLine line)
    {
        (_dialog, _line) = (dialog, line);
        SetActive(Components.Heading, line.Member == null);
        SetActive(Components.Member, line.Member != null);
        if (line.Member is { } member) Show(member);
        else
        {
            SetSprite(Components.Sprite_Grade, line.Rank.GetSpriteName());
            var writes = dialog.IsWriting && line.Rank != 0;
            SetText(Components.Label_GuildMemberList, dialog.NameOf(line.Rank));
            SetActive(Components.Label_GuildMemberList, !writes);
            SetActive(Components.Input_Text_Entry_01, writes);
            if (writes) (Typed.DefaultText, Typed.Value) = (Text($"UI_GUILD_RANK_{(int)line.Rank}"), dialog.Written(line.Rank));
            SetActive(Components.Sprite_Arrow, !dialog.IsWriting);
            SetText(Components.Label_MemberCount, line.Rank == 0 || !dialog.IsMine ? $"{line.All.Length}"
                : $"{line.All.Count(each => each.m_i8IsOnline != 0)}/{line.All.Length}");
            SetSprite(Components.Sprite_Arrow, dialog.IsFolded(line.Rank) ? "down" : "up");
        }
    }

    void Show(GuildMember member)
    {
        SetPortrait_Lord(Components.Sprite_GuildMemberImg, member.m_iFaceCharKind, member.m_iVipLevel);
        SetText(Components.Label_GuildMemberName, Markup.Escape(TableAINameInfo.Instance.Parse(member.m_strCharName)));
        SetTextColor(Components.Label_GuildMemberName, member.m_lPersonID == User.Instance.UID ? Own : Theme.Ink);
        SetActive(Components.MasterBuff, User.Instance.guildMasterBuffData.GetValueOrDefault(member.m_lPersonID) > 0);
        SetText(Components.Label_GuildMemberLevel, PublicUIMethod.GetCastleLevelString(member.m_iLevel));
        SetActive(Components.Sprite_Power_GuildMember, member.m_i8IsSleep == 0);
        SetText(Components.Label_Power_GuildMember, member.m_i8IsSleep == 0 ? $"{member.m_i64BattlePower:N0}"
            : Text("UI_BATTLEPOWER_DORMANCY"));
        SetActive(Components.Power, _dialog.IsMine);   // who is strong, and who is away, only allies need to know
        SetActive(Components.Label_LoginTime_GuildMember, _dialog.IsMine);
        SetText(Components.Label_LoginTime_GuildMember, member.m_i8IsOnline != 0 ? Text("UI_GUILD_MEMBER_ONLINE")
            : ChatItem.Ago(member.m_lLoginDate));
        SetTextColor(Components.Label_LoginTime_GuildMember, member.m_i8IsOnline != 0 ? Theme.Good : Theme.InkDim);
    }
}
