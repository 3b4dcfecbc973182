using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>What a building gives at its level, and at the others.</summary>
[Form(HidesSigns = true)]
public sealed partial class MainDetailDlg : UIForm
{
    public enum Components
    {
        Label_Building, Label_Detail, Label_MoreInfo, Label_Function, Button_Return, Button_MoreInfo, Button_Function, Button_Next,
        Button_Preview, Label_NextLevel, Grid_Info, Sprite_Building, LevelStep, Label_LevelStep,
    }

    TerritoryBuilding? _building;
    Rows<BuildingDetail> _rows = null!;
    const int MostRows = 7;

    int _targetLevel;

    public override bool HidesBars => true;
    public override void BindUIControls()
    {
        _rows = BindList<BuildingDetailRow, BuildingDetail>(Components.Grid_Info);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Return, Leave);
        BindButton(Components.Button_MoreInfo, Leave);
        BindButton(Components.Button_Function, Comfirmation_Work);
        BindButton(Components.Button_Preview, () => Browse(-1));
        BindButton(Components.Button_Next, () => Browse(1));
    }

    public override eGameEvent[] dispatchEventIDs => [eGameEvent.WorkChanged];

    /// <summary>What was under way here has changed; the building itself follows in the next frame.</summary>
    public override void OnGameEventDispatched(eGameEvent eventID, IEventDispatchParam? param)
    {
        if (Visible && param is WorkNews news && news.Work.TARGET_IDX == _building?.idx) Call(() =>
        {
            _targetLevel = _building.Level;
            SetButtonActive();
            Browse(0);
        }, 0.1f);
    }

    void Leave()
    {
        PublicSoundMethod.Play_SelectIcon();
        Close();
    }

    public override void Open()
    {
        _building = TerritoryBuildingController.CurBuildingController?.BuildingData;
        if (_building?.GetCurrentBuildingInfo() is not { } row) return;
        base.Open();
        SetText(Components.Label_Building, Text(row.buildingName));
        SetText(Components.Label_Detail, Text(TableBuildingDetailInfo.Instance.Get(row.buildingKind)?.FirstOrDefault()?.Description ?? ""));
        SetSprite(Components.Sprite_Building, $"icon_Building_{row.buildingKind:D2}");
        var steps = TableBuildingInfo.Instance.GetSubLevelCount(row.buildingKind, row.buildingLevel);
        SetActive(Components.LevelStep, steps > 0);
        SetText(Components.Label_LevelStep, $"{_building.SubLevel}/{steps + 1}");
        SetButtonActive();
        _targetLevel = row.buildingLevel;
        Browse(0);
    }

    public override void Close_End()
    {
        base.Close_End();
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.BuildingDataUpdated, 0);
    }

    // ---- levels

    void Browse(int step)
    {
        if (_building == null) return;
        var last = Math.Min(PublicMethod.GetMaxBuildLevelFromServerAge(),
            TableBuildingInfo.Instance.Get(_building.kind)?.listLevelData.Count + 1 ?? 1);
        if (step != 0) PublicSoundMethod.Play_SelectIcon();
        _targetLevel = Math.Clamp(_targetLevel + step, 1, Math.Max(1, last));
        SetText(Components.Label_NextLevel, PublicUIMethod.GetBuildingLevelString(_targetLevel));
        SetTextColor(Components.Label_NextLevel, _targetLevel == _building.Level ? Theme.Ink : Theme.InkDim);
        Grey(Components.Button_Preview, _targetLevel <= 1);
        Grey(Components.Button_Next, _targetLevel >= last);
        _rows.SetFitting(Rows(_building, _targetLevel), MostRows);
    }

    // ---- taking down, calling off

    bool CanCancel => _building?.status == TerritoryBuilding.Status.UPGRADING;
    bool CanDemolish => _building is { status: TerritoryBuilding.Status.NORMAL, posIndex: >= PortFields.First }
        && _building.GetCurrentBuildingInfo() is { removable: true };

    /// <summary>Offers what can be done with the building now.</summary>
    public void SetButtonActive()
    {
        SetActive(Components.Button_Function, CanCancel || CanDemolish);
        SetText(Components.Label_Function, Text(CanDemolish ? "UI_BUILDING_MENU_COMMON_DEMOLISH" : "UI_BUTTON_CANCEL_BUILDING_UPGRADE"));
        Node.Get<Cell>()?.Lay();
    }

    void Comfirmation_Work()
    {
        var demolish = CanDemolish;
        var deed = Text(demolish ? "UI_BUILDING_MENU_COMMON_DEMOLISH" : "UI_BUTTON_CANCEL_BUILDING_UPGRADE");
        PublicUIMethod.SetMessageBox(deed,
            Text(demolish ? "UI_CANCEL_CONFIRM_DEMOLISH_MESSAGE" : "UI_CANCEL_CONFIRM_CANCEL_MESSAGE"),
            deed, demolish ? DemolishBuilding : CancelBuildingUpgrade, Text("UI_COMMON_CONFIRM_CANCEL"));
    }

    void CancelBuildingUpgrade()
    {
        if (CanCancel) Territory.Instance.Send_GS_COMMAND_CANCEL_REQ(_building!.idx, eCOMMAND_TYPE.EXTEND_CANCEL_TYPE);
        else PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_MESSAGE_ALREADY_BUILDING_UPGRADE_COMPLETE"));
    }

    void DemolishBuilding()
    {
        if (CanDemolish)
            this.CloseWith(() => Territory.Instance.Send_GS_COMMAND_REQ(eCOMMAND_TYPE.REMOVE_TYPE, _building!.kind, _building.posIndex, 0));
        else Close();
    }
}
