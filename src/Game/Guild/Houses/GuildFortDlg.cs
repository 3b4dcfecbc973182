using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour;

/// <summary>An alliance's fortress or buoy at sea. Members see who gathers there, and those who decide choose what it yields.</summary>
public sealed class GuildFortDlg : GuildForm
{
    public enum Components
    {
        Back_Collider, Button_x, Label_Title, Sprite_Question, Sprite_Building, Slider_Endure, Label_Endure, Label_Explanation,
        EnemyGuild, Sprite_Enemy_Flag, Sprite_Enemy_Symbol, Label_GuildMaster, Label_Sprite_GuildPowerNum, Label_Sprite_GuildMemberNum,
        Label_Language,
        MyGuild, Button_Resource1, Button_Resource2, Button_Resource3, Sprite_Bread, Sprite_Wood, Sprite_Silver, Label_TotalShip,
            Label_Amount,
        Members, Grid_Member, Label_None, Button_Remove, Label_Remove, Button_Gather, Button_Buff, Button_Enlarge, Label_Guard,
    }

    const sbyte Overview = 1;
    const int MostRows = 3;

    static readonly eRESOURCE_TYPE[] _yields = [eRESOURCE_TYPE.eBREAD, eRESOURCE_TYPE.eWOOD, eRESOURCE_TYPE.eSILVERMINE];

    Rows<RallyInfo.Member> _members = null!;
    (int X, int Y) _cell;
    (int Level, int HP) _walls;
    int _kind;
    bool _isMine;

    public static void OpenAt(int x, int y) => Ask(b => b.GS_GUILD_BUILD_FORTRESS_INFO_REQ(x, y, Overview),
        ack => UIFormManager.Instance.OpenUIForm<GuildFortDlg>()?.Set(ack));

    public override void BindUIControls() => _members = BindList<GridItem_GuildFortMember, RallyInfo.Member>(Components.Grid_Member);

    public override void BindUIEvents()
    {
        BindButton(Components.Sprite_Question, () => GuildBuildQuestionDlg.OpenAt(_kind));
        BindButton(Components.Button_Remove, () => GuildBuildingListDlg2.AskToWithdraw(_cell.X, _cell.Y, Close));
        BindButton(Components.Button_Gather, () => GuildGatherDlg.OpenAt(_cell.X, _cell.Y));
        BindButton(Components.Button_Buff, () => UIFormManager.Instance.OpenUIForm<GuildFortBuffDlg>());
        BindButton(Components.Button_Enlarge, () => GuildBuildSupportDlg2.Enlarge(_cell));
        for (var i = 0; i < _yields.Length; i++)
        {
            var yields = _yields[i];
            BindButton(Components.Button_Resource1 + i, () => SendResourceChangeReq(yields));
        }
    }

    /// <summary>
    /// Also players without an alliance look at others' fortresses. When fleets come and go, or its walls suffer or are mended, it asks anew.
    /// </summary>
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (_cell == default || Closing) return;
        if (!_isMine) return;
        if (Mine.GetLocationBuildInfoFromCell(_cell.X, _cell.Y) is not { } known) Close();
        else if (GuildGatherer.HaveChanged(changes) || (known.Level, known.HP) != _walls)
            Ask(b => b.GS_GUILD_BUILD_FORTRESS_INFO_REQ(_cell.X, _cell.Y, Overview), Set, Close);
    }

    public override void Refresh() { }

    void Set(Fb.GS_GUILD_BUILD_FORTRESS_INFO_ACK house)
    {
        (_cell, _kind) = ((house.PosX, house.PosY), house.BuildKind);
        if (TableGuildBuildingInfo.Instance.Get(_kind, house.Level) is not { } row) return;
        var isMine = _isMine = house.OwerType == (byte)eGUILDTYPE.MYGUILD;
        SetText(Components.Label_Title, GuildHouseLine.TitleOf(row));
        SetSprite(Components.Sprite_Building, row.ICONNAME);
        SetSlider(Components.Slider_Endure, house.Durability / (float)Math.Max(1, row.DURABILITY));
        SetText(Components.Label_Endure, string.Format(Text("UI_GUILD_FORT_ENDURANCE_FORMAT"), $"{house.Durability:N0}",
            $"{row.DURABILITY:N0}"));
        SetText(Components.Label_Explanation, Text(row.DISCIPTION));
        SetActive(Components.MyGuild, isMine);
        SetActive(Components.EnemyGuild, !isMine);
        if (isMine) ShowOurs(house);
        else ShowTheirs(house);
        Node.Get<Cell>()?.Lay();
    }

    void ShowTheirs(Fb.GS_GUILD_BUILD_FORTRESS_INFO_ACK house)
    {
        GuildFlag.Show(this, Components.Sprite_Enemy_Flag, Components.Sprite_Enemy_Symbol, house.FlagIndex, house.FlagSymbolIndex);
        SetText(Components.Label_GuildMaster, PublicUIMethod.MergeGuildAndLrodName(house.GuildNickName, Markup.Escape(house.GuildName)));
        SetText(Components.Label_Sprite_GuildPowerNum, house.BattlePower, true);
        SetText(Components.Label_Sprite_GuildMemberNum, house.MemberCount, true);
        SetText(Components.Label_Language, ((eGUILD_LANGUAGE_TYPE)house.LaguegeID).GetName());
        SetText(Components.Label_Guard, string.Format(Text("UI_GUILD_FORT_GUARD"), $"{house.ShipGroupBattlePower:N0}"));
    }

    void ShowOurs(Fb.GS_GUILD_BUILD_FORTRESS_INFO_ACK house)
    {
        // not told when it was finished
        if (Mine.GetLocationBuildInfoFromCell(_cell.X, _cell.Y) is { } known)
            (known.Yields, _walls) = ((eRESOURCE_TYPE)house.ResourceType, (known.Level, known.HP));
        var gatherers = GuildGatherer.Of(house);
        for (var i = 0; i < _yields.Length; i++) SetSpriteGray(Components.Sprite_Bread + i, house.ResourceType != (int)_yields[i]);
        SetText(Components.Label_TotalShip, $"{gatherers.Count}/{AllianceWaters.MostFleets(_kind)}");
        SetText(Components.Label_Amount, house.ShipGroupBattlePower, true);
        SetActive(Components.Label_None, gatherers.Count == 0);
        SetActive(Components.Members, gatherers.Count > 0);
        _members.SetFitting(gatherers.Select(each => each.Lord), MostRows);
        SetActive(Components.Button_Remove, May(eGUILD_AUTH_LOCK_REQUIRE_BUILDING));
        SetSpriteGray(Components.Button_Enlarge, !GuildBuildSupportDlg2.CanEnlarge(_cell));
    }

    void SendResourceChangeReq(eRESOURCE_TYPE yields)
    {
        var (guild, me) = (Mine, User.Instance);
        if (guild.GetLocationBuildInfoFromCell(_cell.X, _cell.Y) is not { } house || house.Yields == yields) return;
        if (guild.PreCheck_SendResourceChangeReq(house.FieldObjectID, me.UID, (int)yields) is not R_OK and var why)
        {
            if (why == R_FAIL_GUILD_RESOURCE_CHANGE_AUTH) Refuse("UI_GUILD_BUILD_AUTHORITY");
            return;
        }
        var name = Text(TableGuildBuildingInfo.Instance.Get(house.Kind, 1)?.NAME ?? "");
        PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), string.Format(Text("UI_GUILD_FORT_RESOURCE_SETING_CHANGE_NOTIEC"), name),
            Caption.Translate("Go on"), () => SendBytes(b =>
                b.GS_GUILD_BUILD_RESOURCE_UPDATE_REQ(b.FIELD_OBJECT_GUILD(house.FieldObjectID,
                UserNickName: me.LORD.GetName(), CellX: house.Cell_X, CellY: house.Cell_Y, GuildID: house.GuildID, Kind: house.Kind,
                FieldObjectID: house.FieldObjectID, Level: house.Level, HP: house.HP, Status: (sbyte)house.Status, Value1: (long)yields))),
            Text("UI_COMMON_CONFIRM_CANCEL"));
    }
}
