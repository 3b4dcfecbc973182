using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>Puts a new building on the plate that the player has tapped. What is chosen stands there already, to be looked at.</summary>
[Form(HidesSigns = true)]
public sealed class MainBuildDlg : UIForm
{
    public enum Components
    {
        Label_BuildingName, Label_Detail, Grid_buildingKind, Button_Build, Label_Build, Label_Time, Button_Return, Label_Empty,
        Sheet_Requirement,
    }

    const int NotForPlayers = 1000;

    Rows<GridItem_BuildingInfo> _kinds = null!;
    (Node? Model, int Kind) _preview;

    GridItem_BuildingInfo? Chosen => _kinds.Chosen;
    public OrderDesk Desk { get; private set; } = null!;

    public override eGameEvent[] updateEventIDs => OrderDesk.Events;

    public override eGameEvent[] dispatchEventIDs => [eGameEvent.HeadupDlgCreated_Building];

    /// <summary>The server builds it: the real one takes the place of the preview.</summary>
    public override void OnGameEventDispatched(eGameEvent eventID, IEventDispatchParam? param)
    {
        if (param is not UIFormManager.HeadupDlgParam_Building { posIndex: var at }
            || TerritoryEmptyDummy.CurClickObject?.PosIndex != at) return;
        TerritoryEmptyDummy.CurClickObject = null;
        RemovePreview();
        PublicSoundMethod.PlayCompleteBuild();
        Close();
    }

    static TerritoryController? Port => TerritoryController.Instance;

    public override bool HidesBars => true;
    public override void BindUIControls()
    {
        _kinds = BindList<GridItem_Building, GridItem_BuildingInfo>(Components.Grid_buildingKind, ShowChosen);
    }

    public override void BindUIEvents()
    {
        Desk = new(this)
        {
            Order = Components.Button_Build, Time = Components.Label_Time, Needs = Components.Sheet_Requirement,
            Price = () => Chosen == null ? null : OrderPrice.OfBuilding(Chosen.Row, Buyer.Me),
            Conditions = () => Chosen!.Row.dicNeedBuilding.Where(need => need.Value > 1)
                .Select(need => Requirement.Building(need.Key, need.Value)),
            Allows = _ => TerritoryEmptyDummy.CurClickObject != null && Desk.HasBuilder(),
            Send = _ => Territory.Instance.Send_GS_COMMAND_REQ(eCOMMAND_TYPE.BUILD_TYPE, Chosen!.Kind,
                TerritoryEmptyDummy.CurClickObject!.PosIndex, 0),
            Leave = () => { },   // the answer closes the dialog
        };
        BindClose(Components.Button_Return);
    }

    public override void Open()
    {
        base.Open();
        UIFormManager.Instance.CloseUIForm<MainBuildSelectDlg>();
        var port = Territory.Instance;
        var rows =
            TableBuildingInfo.Instance.GetEnum().Values.Where(row => row.buildingKind != NotForPlayers && port.CanBuild(row.buildingKind))
            .Select(row => new GridItem_BuildingInfo(row, port.IsBuildingConditionCheck(row))).ToList();
        _kinds.SetData(rows);
        SetActive(Components.Label_Empty, rows.Count == 0);
        SetActive(Components.Button_Build, rows.Count > 0);
        if (rows.Count > 0) _kinds.Choose(rows.Find(row => row.Kind == Wanted) ?? rows.Find(row => row._isBuild) ?? rows[0]);
    }

    /// <summary>What the recommended quest asks to be built.</summary>
    static int Wanted => QuestManager.Instance.RecommandQuest is { } quest
        && (eEVENTCONDITION_TYPE)quest.ConditionKind is eEVENTCONDITION_TYPE.CREATE_BUILDING or eEVENTCONDITION_TYPE.RESOURCEBUILD_NUM
            ? quest.ConditionValue : 0;

    public void SetTargetByBuildingKind(int buildingKind)
    {
        if (_kinds.FirstOrDefault(row => row.Kind == buildingKind) is { } row) _kinds.Choose(row);
    }

    void ShowChosen(GridItem_BuildingInfo row)
    {
        _kinds.ScrollIntoView(row);

        SetText(Components.Label_BuildingName, Text(row.Row.buildingName));
        SetText(Components.Label_Detail, About(row.Row));
        Refresh();

        RemovePreview();
        if (TerritoryEmptyDummy.CurClickObject is { } plate && Port?.ShowBuilding_ForBuildUI(row.Kind, plate.PosIndex) is { } model)
            _preview = (model, row.Kind);
    }

    /// <summary>What it is for; of a field also what it yields.</summary>
    static string About(NrBuildingDataInfo building)
    {
        if (TableBuildingDetailInfo.Instance.Get(building.buildingKind) is not [var first, ..] lines) return "";
        var about = Text(first.Description);
        return !Territory.Instance.IsResourceBuilding(building.buildingKind) || lines.Find(line => line.LineNumber == 1) is not { } crop
            ? about : $"{about}\n{Text(crop.Title)}: [b]{PublicMethod.GetBuildingMaxAmount(building, crop):N0}[/b]";
    }

    public override void Refresh() => Desk.Refresh();

    void RemovePreview()
    {
        if (_preview.Model is { } model) Port?.HideBuilding_ForBuildUI(model);
        _preview = default;
    }

    public override void Close_End()
    {
        base.Close_End();
        RemovePreview();
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.BuildingDataUpdated, 0);
    }
}
