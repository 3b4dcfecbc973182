namespace GaleHarbour;

/// <summary>The alliances of this sea, the strongest first; who has none finds one here, or founds it.</summary>
public sealed class GuildListDlg : UIForm
{
    public enum Components { Button_Return, Input_Search, Button_Search, Button_GuildMake, Label_GoldNum, Grid_GuildList, Label_ListTitle,
        Label_Nobody, Button_Rank }

    readonly List<GuildListInfo> _all = [];
    Rows<GuildListInfo> _guilds = null!;
    short _page, _pages;

    TextInput Search => GetControl<TextInput>(Components.Input_Search);

    /// <summary>The first page comes before the dialog.</summary>
    public static void OpenList() => AskFor(1, "", ack =>
    {
        if (UIFormManager.Instance.OpenUIForm<GuildListDlg>() is { } list) list.Take(ack);
    });

    static void AskFor(short page, string name, Action<Fb.GS_GUILD_LIST_ACK> answered) =>
        Ask(b => b.GS_GUILD_LIST_REQ(CurPageNum: page, MasterName: name, GuildName: name), answered);

    /// <summary>Who has joined or founded an alliance need not look for one.</summary>
    public override eGameEvent[] updateEventIDs => [eGameEvent.GuildInfoUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (User.Instance.HasGuild() && IsActive(Components.Button_GuildMake)) Close();
    }

    public override void BindUIControls()
    {
        _guilds = BindList<GridItem_GuildList, GuildListInfo>(Components.Grid_GuildList);
        _guilds.Grid.SetLimitOverCallback(null, () =>
        {
            if (_page < _pages) AskFor((short)(_page + 1), "", Take);
        });
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Search, Find);
        BindButton(Components.Button_Rank, () => RankDetailDlg.OpenPage(kind: 0));
        BindButton(Components.Button_GuildMake, GuildMakeDlg.OpenPaper);
        Search.ReturnKey = TextInput.OnReturnKey.Submit;
        Search.Submits.Add(Find);
    }

    public override void Open()
    {
        base.Open();
        SetText(Components.Label_GoldNum, TableConstData.Instance.CONST_GUILD_CREATE_GOLD, true);
        SetActive(Components.Button_GuildMake, !User.Instance.HasGuild() && !PublicMethod.IsBattleRoyalServer());   // it would not last
        Node.Get<Cell>()?.Lay();
    }

    void Find() => AskFor(1, Search.Value.Trim(), Take);

    /// <summary>A page stands behind those before it; what was searched for stands alone.</summary>
    void Take(Fb.GS_GUILD_LIST_ACK ack)
    {
        (_page, _pages) = ack.IsSearch != 0 ? ((short)0, (short)0) : (ack.CurPageNum, ack.MaxPageNum);
        var isFirst = _page <= 1;
        if (isFirst) _all.Clear();
        _all.AddRange(ack.GuildList.Select(guild => new GuildListInfo(guild))
            .Where(guild => !_all.Exists(known => known._id == guild._id)));
        _guilds.SetData(_all, toStart: isFirst);
        SetActive(Components.Label_Nobody, _all.Count == 0);
        if (_all.Count == 0) SetText(Components.Label_Nobody, Search.Value.Trim() is not "" and var name
            ? string.Format(Text("UI_GUILD_LIST_INPUT_GUILD_NAME_DESC"), Markup.Escape(name)) : Text("UI_GUILD_LIST_EMPTY"));
        Node.Get<Cell>()?.Lay();
    }
}
