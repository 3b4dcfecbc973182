using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>Says how many troops of each kind sail on a ship, up to the room of her cabins.</summary>
public class CrewOrganizationDlg : ShipDialog
{
    public enum Components
    {
        Label_fleet, Button_Return, Label_Notice, Grid_Crew, Slider_Powder, Label_PowderNum, Label_Powder, Button_Save, Button_Reset,
            Label_Total, Label_Boarding, Background_2, Background_3, Label_Save, Label_Reset, Button_Full, Label_None,
            Button_Barracks,
    }

    const int MostKinds = 5;

    /// <summary>With the choice of a navigator, as soon as there is one.</summary>
    public static void OpenCrewOrganizationDlg(long shipUID)
    {
        if (User.Instance.Navigators.CountBatchableMates(shipUID) > 0) OpenFor<CrewOrganization2Dlg>(shipUID);
        else OpenFor<CrewOrganizationDlg>(shipUID);
    }

    Rows<GridItem_CrewOraniztionInfo> _crew = null!;

    IEnumerable<GridItem_CrewOraniztionInfo> Rows => _crew;
    long Aboard => Rows.Sum(row => row.curFreightCrewCount);
    /// <summary>How many more the cabins hold.</summary>
    public long Room => Cabins - Aboard;
    public long Cabins => Ship?.buffedCabin ?? 0;

    /// <summary>Who is to steer her.</summary>
    protected virtual long Navigator => Ship?.shipMateID ?? 0;

    public override void BindUIControls() => _crew = BindList<GridItem_CrewOraniztion, GridItem_CrewOraniztionInfo>(Components.Grid_Crew);

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Save, OnClick_Freight);
        BindButton(Components.Button_Full, FillCabins);
        BindButton(Components.Button_Reset, Fill);
        BindButton(Components.Button_Barracks, () =>
        {
            if (Territory.Instance.GetBuildInfo(KIND_BUILD_BARRACK) is not { } barracks) return;
            UIFormManager.Instance.CloseAllNonStatic();
            WorkStatus.GoToBuilding(barracks.i64IDX);
        });
    }

    /// <summary>Takes the best troops aboard until the cabins are full or the camp is empty; weaker ones make room for them.</summary>
    void FillCabins()
    {
        foreach (var row in Rows) row.curFreightCrewCount = 0;
        foreach (var row in Rows.OrderByDescending(row => row.Unit.Tier).Take(MostKinds))
            row.curFreightCrewCount = Math.Min(Room, row.crewCount + row.oriFreightCrewCount);
        _crew.RefreshRows();
        CalcShipFreightInfo();
    }

    public override void Open()
    {
        base.Open();
        if (Ship is { isShipBroken: true })
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_SHIP_NOT_ORGANIZE_EMPTY_ENDURANCE"));
            Close();
            return;
        }
        Fill();
    }

    public override eGameEvent[] updateEventIDs => [.. base.updateEventIDs, eGameEvent.BuildingDataUpdated];

    /// <summary>Troops come and go meanwhile; what the player has chosen stays as far as they are still there.</summary>
    public override void Refresh()
    {
        if (!Visible || Closing) return;
        var chosen = Rows.Where(row => row.curFreightCrewCount != row.oriFreightCrewCount)
            .ToDictionary(row => row.crewKind, row => row.curFreightCrewCount);
        FillCrew();
        foreach (var row in Rows)
            if (chosen.TryGetValue(row.crewKind, out var count))
                row.curFreightCrewCount = Math.Min(count, row.crewCount + row.oriFreightCrewCount);
        _crew.RefreshRows();
        CalcShipFreightInfo();
    }

    protected virtual void Fill() => FillCrew();

    /// <summary>All troops that are aboard or wait in the camp.</summary>
    void FillCrew()
    {
        if (Ship is not { } ship) return;
        var kinds = Territory.Instance.UnitDic.Values
            .Select(unit => unit.i32UnitKind).Concat(ship.freightInfoDic.Values.Where(load => load.freightType == 0)
                .Select(load => load.freightKind)).Distinct().Order();
        _crew.SetData(kinds.Select(kind => (Row: TableBarrackInfo.Instance.Get(kind), Aboard: ship.GetUnitCount(kind),
            Camp: Territory.Instance.GetUnitCount(kind, out var count) ? count : 0))
            .Where(troops => troops.Row != null && troops.Aboard + troops.Camp > 0)
                .Select(troops => new GridItem_CrewOraniztionInfo(troops.Row!, troops.Aboard, troops.Camp)).ToList());
        SetActive(Components.Label_None, _crew.Count == 0);
        var waits = _crew.Any(row => row.crewCount > 0);
        SetActive(Components.Button_Barracks, !waits);   // nobody can be taken aboard before more are trained
        SetActive(Components.Button_Full, waits);
        Node.Get<Cell>()?.Lay();
        CalcShipFreightInfo();
    }

    /// <summary>The player has chosen other numbers.</summary>
    public void CalcShipFreightInfo()
    {
        if (Ship is not { } ship) return;
        SetText(Components.Label_fleet, ship.GetShipName_n_Kind());
        SetText(Components.Label_Boarding, string.Format(Text("UI_CREW_ORGANIZATION_TROOP_COUNT_FORMAT"), Aboard, ship.buffedCabin));
        var same = Navigator == ship.shipMateID && Rows.All(row => row.curFreightCrewCount == row.oriFreightCrewCount);
        Grey(Components.Button_Save, same);
        Grey(Components.Button_Reset, same);
    }

    void OnClick_Freight()
    {
        TellLesson(Components.Button_Save);
        if (Ship is not { isShipBroken: false } ship) return;
        if (Rows.Count(row => row.curFreightCrewCount > 0) > MostKinds)
        {
            Refuse("ERROR_SHIP_ORGANIZATION_KINDS", MostKinds);
            return;
        }
        PublicSoundMethod.PlayBarrackTrainSound(1);
        var rows = Rows.ToArray();
        SendBytes(b => b.GS_SHIP_FREIGHT_SET_REQ(ShipFreight: rows.Select(row =>
            b.SHIP_FREIGHT(ship.shipUID, FreightKind: row.crewKind, CurLoadage: (int)row.curFreightCrewCount)),
            ClearMateID: ship.shipMateID, BatchMateID: Navigator, ShipID: ship.shipUID));
        Close();
    }
}
