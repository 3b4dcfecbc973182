namespace GaleHarbour;

/// <summary>Which of the cities the player's alliance has ever taken; whoever has had all of them rules the sea.</summary>
public sealed class ConquestCityPopUpDlg : UIForm
{
    public enum Components
    {
        Label_Guildname, Label_CityNum, Label_Description, Label_AllianceName, Label_Effects, Grid_Stamp, Back_Collider,
        Button_Close, Button_Help,
    }

    Rows<GridItem_Stamp.Info> _cities = null!;

    public override eGameEvent[] updateEventIDs => [eGameEvent.GuildInfoUpdated, eGameEvent.TradeUpdated];

    /// <summary>In port nobody has told of the cities yet.</summary>
    public static void OpenList() =>
        Ask(b => b.GS_TRADECITY_GET_REQ(), _ => UIFormManager.Instance.OpenUIForm<ConquestCityPopUpDlg>());

    public override void BindUIControls() => _cities = BindList<GridItem_Stamp, GridItem_Stamp.Info>(Components.Grid_Stamp);

    public override void BindUIEvents() => BindButton(Components.Button_Help,
        () => PublicUIMethod.OpenHelpDlg(Text("UI_MARENTINESEA_CONQUEST"), Text("UI_MARENTINESEA_CONQUEST_HELP"), "crown"));

    public override void Open()
    {
        base.Open();
        Refresh();
    }

    public override void Refresh()
    {
        var guild = GuildManager.Instance.GetGuild();
        GridItem_Stamp.Info[] cities = [.. TableTradeCityInfo.Instance.GetAll().Values.Where(row => row.Type == 1)
            .Select(row => User.Instance.Trade.GetTradeCity(row.Kind)).OfType<TradeCity>()
            .Select(city => new GridItem_Stamp.Info(city, guild.IsCityConquered(city.CityKind)))];
        _cities.SetData(cities);
        var has = User.Instance.HasGuild();
        SetText(Components.Label_Guildname, has ? $"[{guild.GetGuildNickName()}] {guild.GetGuildName()}" : "");
        SetText(Components.Label_CityNum, has ? $"{cities.Count(city => city.IsTaken)}/{cities.Length}" : "");
        SetText(Components.Label_Effects, Effects(1, "UI_MARENTINESEA_CONQUEST_FOR_ALL") + "\n"
            + Effects(2, "UI_MARENTINESEA_CONQUEST_FOR_RULERS"));
        Node.Get<Cell>()?.Lay();
        CancelCall(ShowBlessing);
        Call(ShowBlessing, 0, 1);
    }

    static string Effects(short target, string whom) =>
        $"{Text(whom)}: " + string.Join(", ", TableMarentineRewardInfo.Instance.GetListByTarget(target)
        .Select(reward => PublicUIMethod.MakeBuffString(TableBuffElemInfo.Instance.Get((uint)reward.rwdItemData.itemKind),
            reward.rwdItemData.itemCnt)));

    /// <summary>What the last rulers have left to all; else who they were, or what it takes.</summary>
    void ShowBlessing()
    {
        var left = Territory.Instance.Works.GetWorkInfosFromCommandType(eCOMMAND_TYPE.BUFF_WORK)
            .Where(work => work.Source == eBUFF_CONTENTS_TYPE.BUFF_MARENTINE_CONQUEST)
            .Select(work => work.Left).DefaultIfEmpty().Max();
        SetText(Components.Label_Description, left > 0
            ? $"{Text("UI_MARENTINESEA_CONQUEST_CONDITIONS_05")} {PublicMethod.TimeToString(left)}"
            : Text("UI_MARENTINESEA_CONQUEST_CONDITIONS_02"));
        var rulers = string.Join(", ", User.Instance.recentGuildName);
        SetActive(Components.Label_AllianceName, rulers != "");
        if (rulers != "") SetText(Components.Label_AllianceName, string.Format(Text("UI_WORLDMAP_RULE_GUILD"), rulers));
    }
}
