using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>The head-up of a farm, a mill or a mine: it offers the harvest, one by one or by sweeping over many.</summary>
public sealed class HeadupDlg_Resource : BuildingHeadupDlg
{
    static readonly Dictionary<int, string> _looks = new()
    {
        [KIND_BUILD_FARM] = "icon_HarvestBread", [KIND_BUILD_LUMBERMILL] = "icon_HarvestWood", [KIND_BUILD_IRONMINE] = "icon_HarvestIron",
        [KIND_BUILD_SILVERMINE] = "icon_HarvestSilver",
    };

    /// <summary>Of the last request: one a second, and none again until something has grown.</summary>
    long _i64Production_StartTime;

    protected override Sign[] Signs => [Free, Guild, new(State.HARVEST, "", static () => { })];
    protected override State Conditions(TerritoryBuilding building) => IsShowHarvestIcon() ? State.HARVEST : State.NONE;

    public override void Init()
    {
        base.Init();
        Call(Update_CheckHarvestResourceTime, 0.1f + 1.9f * (float)Random.Shared.NextDouble(), 4);   // not all in one frame
    }

    /// <summary>The share of its store that has been produced.</summary>
    float Produced => _buildingData is { } building ? Territory.Instance.GetProducedResourcePercent(building) : 0;
    public bool IsShowHarvestIcon() =>
        Work?.COMMANDTYPE != (byte)eCOMMAND_TYPE.REMOVE_TYPE && _buildingData != null
        && Produced >= TableConstData.Instance.CONST_HARVEST_MIN_RATIO * 0.0001f;

    void Update_CheckHarvestResourceTime()
    {
        if (!GameMain.IsTerritoryStage || _buildingData == null || !IsShowHarvestIcon()) return;
        if (IsFlag(State.HARVEST)) SetProgressBarValue(Components.Progress_Icon, Produced);
        else SetControl();
    }

    protected override void Drawn(State flag)
    {
        if (GetGameObject(Components.Button_Icon) is not { } button) return;
        var listener = Listener.On(button);
        listener.Press = null;
        if (flag != State.HARVEST) return;
        SetSprite(Components.Sprite_Icon, _looks.GetValueOrDefault(_buildingData!.kind, ""));
        SetActive(Components.Progress_Icon, true);
        SetProgressBarValue(Components.Progress_Icon, Produced);
        listener.Press = (_, down) =>
        {
            if (!down) return;
            Harvest_Resource();
            TerritoryController.Instance?.StartHarvest();
        };
    }

    public void Harvest_Resource(bool isDrag = false)
    {
        if (_buildingData is not { } building) return;
        var key = Territory.Instance.GetProductionStartTime_FromPosIdx(posIndex) + ServerClock.Now;
        if (key <= _i64Production_StartTime) return;
        _i64Production_StartTime = key;
        SendBytes(b => b.GS_PRODUCTION_REQ(building.idx, isDrag));
        NextState(State.HARVEST);
    }

    /// <summary>The server has paid the harvest: it bursts out of the building.</summary>
    public void Harvest_Resource_Effect()
    {
        if (_buildingData == null || OrNull(_TerritoryBuildingController) is not { } controller) return;
        var share = Produced;
        Territory.Instance.SetProductionStartTime(posIndex, ServerClock.Now);
        NextState(State.HARVEST);
        AudioManager.Instance.PlayUI(null, "SFX_T_HarvestResource", AudioManager.ePlayType.FORCE);
        controller.ResourceEffect(share);
    }

    // ---- by plate

    public static HeadupDlg_Resource? GetHeadupDlg(int posIndex)
    {
        foreach (var headup in HeadupDlgList)
            if (headup is HeadupDlg_Resource resource && resource.posIndex == posIndex) return resource;
        return null;
    }

    /// <summary>A tap on the building takes the harvest first; false when there is none.</summary>
    public static bool HarvestResouceBuilding(int posIndex)
    {
        if (GetHeadupDlg(posIndex) is not { } headup || !headup.IsFlag(State.HARVEST)) return false;
        headup.Harvest_Resource();
        return true;
    }
}
