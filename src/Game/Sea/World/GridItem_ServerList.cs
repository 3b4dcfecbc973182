namespace GaleHarbour;

/// <summary>A sea with the alliance that rules it. The player's own is marked; to others his harbour can move.</summary>
public sealed class GridItem_ServerList : Row<GridItem_ServerList.Info>
{
    public enum Components { Sprite_NationalFlag, Label_Server, Label_Guild, Label_CreateDay, Here, Button_Move }

    /// <param name="Age">In days; none where nobody knows.</param>
    public sealed record Info(int Id, string Guild, string Lord, string Flag, long? Age, int MaxLevel, bool IsFull = false)
    {
        public bool IsHome => Id == User.Instance.m_ServerID;

        public static Info Of(Fb.SERVER_INFO sea) => new(sea.ServerID,
            sea.GuildName == "" ? "" : string.Format(Text("UI_WORLDMAP_RULE_GUILD_FORMAT"), sea.GuildNickName, sea.GuildName), sea.LordName,
            GuildFlag.HomeOf(sea.NationalFlag),
            sea.ServerCreateTime > 0 ? Math.Max(0, ServerClock.Utc / OneDay - sea.ServerCreateTime / OneDay) : null, sea.MaxIsleLevel,
            sea.Status == MoveToSeaResult.Full);
    }

    /// <summary>Only young harbours have one. From the battle between seas everybody may sail home.</summary>
    public static bool HasPermit => PublicMethod.IsBattleRoyalServer() || Inventory.Instance.GetItemKindNum(NEWCOMERS_PASS_ITEM_KIND) > 0;
    public static string NeedsPermit =>
        string.Format(Text("ERROR_NO_HAVE_ENTER_SERVER_ITME"), Text(TableItemInfo.Instance.Get(NEWCOMERS_PASS_ITEM_KIND)?.itemName ?? ""));

    protected override void BindEvents() => BindButton(Components.Button_Move, () => MoveTo(Record.Id));

    protected override void Show(Info sea)
    {
        SetText(Components.Label_Server, PublicUIMethod.GetServerName(sea.Id));
        SetSprite(Components.Sprite_NationalFlag, sea.Flag);
        SetText(Components.Label_Guild, sea.Guild == "" ? Text("UI_MARENTINESEA_CONQUEST_CONDITIONS_04")
            : string.Format(Text("UI_WORLDMAP_GUILD_INFO"), sea.Guild, sea.Lord));
        var isGold = PublicMethod.IsGoldLevel(sea.MaxLevel);
        var level = string.Format(Text(isGold ? "UI_WORLDMAP_SLEVEL_MAX" : "UI_WORLDMAP_LEVEL_MAX"),
            PublicUIMethod.GetConvertSLevel(sea.MaxLevel));
        var age = sea.Age is not { } days ? ""
            : string.Format(Text("UI_WORLDMAP_SETTLED"),
                string.Format(Text("MEASURE_TIME_AGO_FORMAT"), $"{days} {Text("MEASURE_DAY_COUNT")}")) + " / ";
        SetText(Components.Label_CreateDay, $"{age}{level}"
            + (sea.IsFull ? $" / {Text("UI_WORLDMAP_FULL")}" : ""));
        SetActive(Components.Here, sea.IsHome);
        SetActive(Components.Button_Move, !sea.IsHome && !sea.IsFull && HasPermit);
    }

    /// <summary>Asks whether the harbour shall really leave, unless it has to stay.</summary>
    public static void MoveTo(int to)
    {
        var (me, port, rules) = (User.Instance, Territory.Instance, TableConstData.Instance);
        if (PublicMethod.IsBattleRoyalServer()) IntegratedServerInfoDlg.AskToGoHome();
        else if (port.Plunder.GetPlunderEquipCnt(me.UID) > 0) Refuse("ERROR_DONT_MOVE_SERVER_PLUNDERERG");
        else if (me.HasGuild()) Refuse("ERROR_SERVERMOVE_JOIN_GUILD");
        else if (port.GetCastleLevel() >= rules.CONST_SERVER_MOVE_FORTRESS_LEVEL)
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("ERROR_DONT_MOVE_NOT_INTEGRATION2"),
                rules.CONST_SERVER_MOVE_FORTRESS_LEVEL_2_1,
                rules.CONST_SERVER_MOVE_FORTRESS_LEVEL_2_2));
        else if (!HasPermit) PublicUIMethod.SetPopUpAlarmMsg(NeedsPermit);
        else if (me.Events.GetTotalRecieveCount() > 0) PublicUIMethod.Show_SERVER_CHANGE_FAIL_NOT_RECIEVE_EVENT_REWARD();
        else
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_WARNING"), Text("UI_COMMON_TAKES_ONE",
                Text("UI_SERVERMOVE_CONFIRM_USE_ITEM_IMPROVE", PublicUIMethod.GetServerName(to)),
                Text(TableItemInfo.Instance.Get(NEWCOMERS_PASS_ITEM_KIND)?.itemName)), Caption.Translate("Move"),
                () => SendBytes(b => b.GS_SERVER_CHANGE_REQ(to)), Text("UI_COMMON_CONFIRM_CANCEL"));
    }
}
