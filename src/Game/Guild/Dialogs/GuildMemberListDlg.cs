namespace GaleHarbour;

/// <summary>Who belongs to an alliance, by rank; in the player's own also who wants to join.</summary>
public sealed class GuildMemberListDlg : UIForm
{
    public enum Components { Button_Return, Grid_GuildMemberList, Label_Title, Sprite_Question }

    readonly HashSet<eGUILD_MEMBER_RANK> _folded = [];
    DynamicGrid _grid = null!;
    List<GuildMemberLine> _lines = [];
    bool _isMine;

    Guild Shown => _isMine ? GuildManager.Instance.GetGuild() : GuildManager.Instance.GetSearchedGuild();

    public static void OpenMine() => UIFormManager.Instance.OpenUIForm<GuildMemberListDlg>()?.Set(isMine: true);
    public static void OpenOf(long guildID)
    {
        if (guildID == User.Instance.GUILDID) OpenMine();
        else Ask(b => b.GS_GUILD_INFO_REQ(guildID), _ => UIFormManager.Instance.OpenUIForm<GuildMemberListDlg>()?.Set(isMine: false));
    }

    public override eGameEvent[] updateEventIDs => [eGameEvent.GuildInfoUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (_isMine && !User.Instance.HasGuild()) Close();
        else Refresh();
    }

    public override void BindUIControls()
    {
        BindControl<Components>();
        _grid = GetControl<DynamicGrid>(Components.Grid_GuildMemberList);
        _grid.Init<GridItem_GuildMemberList>(() => _lines.Count, (index, row) => row.Show(this, _lines[index]));
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Return);
        BindButton(Components.Sprite_Question, () => UIFormManager.Instance.OpenUIForm<GuildAuthorityDlg>());
    }

    void Set(bool isMine)
    {
        _isMine = isMine;
        Refresh();
        _grid.MoveTo(0);
    }

    public override void Refresh()
    {
        SetText(Components.Label_Title,
            PublicUIMethod.MergeGuildAndLrodName(Shown.GetGuildNickName(), Markup.Escape(Shown.GetGuildName())));
        _lines = [.. Lines()];
        _grid.Refresh();
    }

    /// <summary>The highest first; within a rank the player, then who is here, then the strongest.</summary>
    IEnumerable<GuildMemberLine> Lines()
    {
        for (var rank = eGUILD_MEMBER_RANK.eGUILD_MEMBER_RANK_MASTER; rank >= eGUILD_MEMBER_RANK.eGUILD_MEMBER_RANK_NONE; rank--)
        {
            GuildMember[] all = rank > eGUILD_MEMBER_RANK.eGUILD_MEMBER_RANK_NONE
                ? [.. Shown.CreateGuildMemberList().Where(member => member.m_eRank == rank)
                    .OrderByDescending(member => member.m_lPersonID == User.Instance.UID)
                    .ThenByDescending(member => member.m_i8IsOnline).ThenByDescending(member => member.m_i64BattlePower)]
                : _isMine ? [.. Shown.Applicants.OrderByDescending(who => who.m_lBattlePower).Select(who => who.AsMember())] : [];
            if (all.Length == 0) continue;
            yield return new(rank, all);
            if (_folded.Contains(rank)) continue;
            foreach (var member in all) yield return new(rank, all, member);
        }
    }

    public string NameOf(eGUILD_MEMBER_RANK rank) => rank == 0 ? Text("UI_GUILD_MEMBER_AWAITER")
        : Shown.GetRankTag((int)rank - 1) is { Length: > 0 } own ? Markup.Escape(own) : Text($"UI_GUILD_RANK_{(int)rank}");

    public bool IsFolded(eGUILD_MEMBER_RANK rank) => _folded.Contains(rank);

    /// <summary>Folds a rank in, or out.</summary>
    public void Fold(eGUILD_MEMBER_RANK rank)
    {
        if (!_folded.Remove(rank)) _folded.Add(rank);
        Refresh();
    }

    public void Look(GuildMember member)
    {
        if (member.m_lPersonID != User.Instance.UID) UIFormManager.Instance.OpenUIForm<GuildMemberDlg>()?.SetData(member,
            Shown.GetGuildNickName(), NameOf(member.m_eRank));
    }
}
