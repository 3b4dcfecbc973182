using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour;

/// <summary>Who belongs to an alliance, by rank; in the player's own also who wants to join.</summary>
public sealed class GuildMemberListDlg : UIForm
{
    public enum Components { Button_Return, Grid_GuildMemberList, Label_Title, Sprite_Question, Sprite_Write_Button, Label_Write }

    const int Ranks = 5;

    readonly HashSet<eGUILD_MEMBER_RANK> _folded = [];
    DynamicGrid _grid = null!;
    List<GuildMemberLine> _lines = [];
    /// <summary>What the leader calls the ranks while he writes, the lowest first.</summary>
    string[]? _names;

    /// <summary>It is the player's own alliance.</summary>
    public bool IsMine { get; private set; }
    public bool IsWriting => _names != null;

    Guild Shown { get; set; } = GuildManager.Instance.GetGuild();

    public static void OpenMine()
    {
        UIFormManager.Instance.OpenUIForm<GuildMemberListDlg>()?.Set(isMine: true);
        GuildManager.AskAnew();
    }

    public static void OpenOf(long guildID)
    {
        if (guildID == User.Instance.GUILDID) OpenMine();
        else Ask(b => b.GS_GUILD_INFO_REQ(guildID), _ => UIFormManager.Instance.OpenUIForm<GuildMemberListDlg>()?.Set(isMine: false));
    }

    public override eGameEvent[] updateEventIDs => [eGameEvent.GuildInfoUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (IsMine && !User.Instance.HasGuild()) Close();
        else Refresh();
    }

    public override void BindUIControls()
    {
        _grid = GetControl<DynamicGrid>(Components.Grid_GuildMemberList);
        _grid.Init<GridItem_GuildMemberList>(() => _lines.Count, (index, row) => row.Show(this, _lines[index]));
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Sprite_Question, () => UIFormManager.Instance.OpenUIForm<GuildAuthorityDlg>());
        BindButton(Components.Sprite_Write_Button, Write);
    }

    /// <summary>Begins to name the ranks, or is done with it.</summary>
    void Write()
    {
        if (_names is not { } names) _names = [.. Enumerable.Range(0, Ranks).Select(Shown.GetRankTag)];
        else
        {
            _names = null;
            names = [.. names.Select(name => PublicMethod.GetMaskedText(name.Trim()))];
            if (!names.SequenceEqual(Enumerable.Range(0, Ranks).Select(Shown.GetRankTag)))
                Ask(b => b.GS_GUILD_SET_RANK_TAG_REQ(User.Instance.GUILDID, names[0], names[1], names[2], names[3], names[4]));
        }
        Refresh();
        _grid.MoveTo(0);
    }

    public string Written(eGUILD_MEMBER_RANK rank) => _names?[(int)rank - 1] ?? "";
    public void Write(eGUILD_MEMBER_RANK rank, string name)
    {
        if (_names != null) _names[(int)rank - 1] = name;
    }

    void Set(bool isMine)
    {
        IsMine = isMine;
        Shown = isMine ? GuildManager.Instance.GetGuild() : GuildManager.Instance.GetSearchedGuild();
        Refresh();
        _grid.MoveTo(0);
    }

    public override void Refresh()
    {
        SetText(Components.Label_Title,
            PublicUIMethod.MergeGuildAndLrodName(Shown.GetGuildNickName(), Markup.Escape(Shown.GetGuildName())));
        SetActive(Components.Sprite_Write_Button, IsMine && Shown.May(eGUILD_AUTH_NAME_RANKS));
        SetText(Components.Label_Write, Text(IsWriting ? "UI_GUILD_RANKS_SAVE" : "UI_GUILD_RANKS_NAME"));
        Node.Get<Cell>()?.Lay();
        _lines = [.. Lines()];
        _grid.Refresh();
    }

    /// <summary>
    /// Who waits to be let in by the player; then the highest first, and within a rank the player, who is here, and the strongest.
    /// </summary>
    IEnumerable<GuildMemberLine> Lines()
    {
        var ranks = Enumerable.Range(0, Ranks + 1).Reverse();
        if (IsMine && Shown.May(eGUILD_AUTH_LET_IN)) ranks = [0, .. ranks.SkipLast(1)];
        foreach (var rank in ranks.Select(rank => (eGUILD_MEMBER_RANK)rank))
        {
            GuildMember[] all = rank > eGUILD_MEMBER_RANK.eGUILD_MEMBER_RANK_NONE
                ? [.. Shown.CreateGuildMemberList().Where(member => member.m_eRank == rank)
                    .OrderByDescending(member => member.m_lPersonID == User.Instance.UID)
                    .ThenByDescending(member => member.m_i8IsOnline).ThenByDescending(member => member.m_i64BattlePower)]
                : IsMine ? [.. Shown.Applicants.OrderByDescending(who => who.m_lBattlePower).Select(who => who.AsMember())] : [];
            if (all.Length == 0 && (!IsWriting || rank == 0)) continue;
            yield return new(rank, all);
            if (IsWriting || _folded.Contains(rank)) continue;
            foreach (var member in all) yield return new(rank, all, member);
        }
    }

    public string NameOf(eGUILD_MEMBER_RANK rank) => Shown.NameOf(rank);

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
            Shown.GetGuildNickName(), member.m_eRank == 0 ? Text("UI_GUILD_WANTS_TO_JOIN") : NameOf(member.m_eRank));
    }
}
