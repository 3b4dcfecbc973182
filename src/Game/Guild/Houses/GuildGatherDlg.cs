namespace GaleHarbour;

/// <summary>Who gathers at a building of the alliance and how much he has. The player sends a fleet there, or calls his home.</summary>
public sealed class GuildGatherDlg : GuildForm
{
    public enum Components
    {
        Back_Collider, Button_x, Label_Title_01, Label_LordNum2, Label_ShipNum2, Label_UnitNum2, Members, Grid_Member, Label_None,
            Button_Send,
        Label_Send,
    }

    const sbyte Gathering = 2;
    const int MostRows = 4;

    Rows<GuildGatherer> _gatherers = null!;
    (int X, int Y) _cell;

    public static void OpenAt(int x, int y) => Ask(b => b.GS_GUILD_BUILD_FORTRESS_INFO_REQ(x, y, Gathering),
        ack => UIFormManager.Instance.OpenUIForm<GuildGatherDlg>()?.SetSupportFleetList(ack));

    public override void BindUIControls() => _gatherers = BindList<GridItem_GuildCollectMember, GuildGatherer>(Components.Grid_Member);

    public override void BindUIEvents() => BindButton(Components.Button_Send, Send);

    public override void Open()
    {
        base.Open();
        Call(_gatherers.RefreshRows, 1, 1);
    }

    /// <summary>Fleets that come and go are asked for anew.</summary>
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (_cell == default || Closing) return;
        if (Mine.GetLocationBuildInfoFromCell(_cell.X, _cell.Y) == null) Close();   // it is gone
        else if (GuildGatherer.HaveChanged(changes))
            Ask(b => b.GS_GUILD_BUILD_FORTRESS_INFO_REQ(_cell.X, _cell.Y, Gathering), SetSupportFleetList, Close);
    }

    public override void Refresh() { }

    GuildGatherer? Own => _gatherers.FirstOrDefault(each => each.IsMine);

    void SetSupportFleetList(Fb.GS_GUILD_BUILD_FORTRESS_INFO_ACK house)
    {
        _cell = (house.PosX, house.PosY);
        var gatherers = GuildGatherer.Of(house);
        _gatherers.SetFitting(gatherers, MostRows);
        SetActive(Components.Label_None, gatherers.Count == 0);
        SetActive(Components.Members, gatherers.Count > 0);
        SetText(Components.Label_LordNum2, $"{gatherers.Count}/{AllianceWaters.MostFleets(house.BuildKind)}");
        SetText(Components.Label_ShipNum2, gatherers.Sum(each => each.Lord.Ships.Length), true);
        SetText(Components.Label_UnitNum2, gatherers.Sum(each => each.Lord.Troops), true);
        Grey(Components.Button_Send, Own == null && gatherers.Count >= AllianceWaters.MostFleets(house.BuildKind));
        SetText(Components.Label_Send, Text(Own != null ? "UI_FIELD_RETURN_FLEET" : "UI_BUILDING_MENU_COMMON_GUILD_COLLECT_BUTTON"));
        Node.Get<Cell>()?.Lay();
    }

    void Send()
    {
        if (Own is { } own)
        {
            SendBytes(b => b.GS_FIELD_COMMAND_WITHDRAW_RESOURCE_REQ(own.Fleet));
            Close();
        }
        else if (Fleets.Mine.Any(fleet => (fleet.ToX, fleet.ToY) == _cell && fleet.Move < (byte)eFIELD_MOVE_BASE.Return))
            Refuse("ERROR_SAILING_ALREADY_REINFORCEMENT");
        else if (FieldMapManager.Get(FieldType.PVP)?.fManager.GetFieldObject(_cell.X,
            _cell.Y) is not { } house) GuildBuildingListDlg2.GoTo(new(_cell.X, 0, _cell.Y));
        else
        {
            FieldObject.CurFieldObject = house;
            UIFormManager.Instance.CloseUIForm<GuildFortDlg>();
            Close();
            UnitOrganizationDlg2.MODE = UnitOrganizationDlg2.eORGANIZATION_MODE.eORGANIZATION_MODE_NOMAL;
            UIFormManager.Instance.OpenUIForm<UnitOrganizationDlg2>();
        }
    }
}
