using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>The torpedo works: one torpedo at a time, and no more than it can store.</summary>
public sealed class TorpedoProduceDlg : UIForm, IWorkDlg
{
    public enum Components
    {
        Button_Return, Button_DetailInfo, Label_Have, Label_Name, Label_Description,
        Grid_Tier, Button_Hire, Label_Hire, Label_Time, Sprite_Clock, Label_Alarm, PortraitOffset, Sheet_Requirement, Slider_Timeleft, Label_TimeLeft, TimeLeft,
    }

    InfinityGrid _torpedoes = null!, _needs = null!;
    TorpedoGridItemInfo? _chosen;
    TerritoryBuilding? _works;
    NrBuildingDataInfo? _level;

    public override eGameEvent[] updateEventIDs => [eGameEvent.UserAssetsUpdated, eGameEvent.ChangeEquipPreset, eGameEvent.TorpedoProduce];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => Refresh();

    public void OnWork(WORK_INFO work, WorkChange change)
    {
        if (change == WorkChange.Cancelled && work.TARGET_IDX == _works?.idx) Close();
        else Refresh();
    }

    public override void BindUIControls()
    {
        BindControl<Components>();
        _torpedoes = GetControl<InfinityGrid>(Components.Grid_Tier);
        _torpedoes.Init<TorpedoGridItem>();
        _needs = GetControl<InfinityGrid>(Components.Sheet_Requirement);
        _needs.Init<RequirementRow>();
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Return);
        BindButton(Components.Button_DetailInfo, () => { if (_chosen != null) TorpedoDetailDlg.Show(_chosen.unitElem.Kind); });
        BindButton(Components.Button_Hire, OnClick_Summon);
    }

    public override void Open()
    {
        _works = OrNull(TerritoryController.Instance)?.GetBuildingController_ByKind(KIND_BUILD_TORPEDO)?.BuildingData;
        _level = _works == null ? null : TableBuildingInfo.Instance.Get(_works.kind, _works.Level, _works.SubLevel);
        base.Open();
        if (_level == null)
        {
            Close();
            return;
        }
        List<TorpedoGridItemInfo> rows = [.. TableTorpedoInfo.Instance.GetAll().Values.Select(row => new TorpedoGridItemInfo(row, _works!.Level))];
        _torpedoes.SetData(rows);
        if (rows.Count == 0) return;
        var best = Math.Max(0, rows.FindLastIndex(row => row.CanSummon));
        Choose(rows[best]);
        _torpedoes.JumpOnTarget(best, center: true);
        Call(UpdateTime, 0.5f, 0.5f);
    }

    public void Choose(TorpedoGridItemInfo row)
    {
        if (_chosen != null && _chosen != row) PublicSoundMethod.PlayClickCommon();
        _chosen = row;
        foreach (var info in _torpedoes.DataList) ((TorpedoGridItemInfo)info).IsChosen = info == row;
        _torpedoes.RefreshRows();
        SetSprite(Components.PortraitOffset, row.Picture);
        SetSpriteGray(Components.PortraitOffset, !row.CanSummon);
        var item = TableItemInfo.Instance.Get(PublicMethod.GetTorpedoItemKind(row.unitElem.Kind));
        SetText(Components.Label_Name, Text(item?.itemName ?? row.unitElem.Name));
        SetText(Components.Label_Description, Text(item?.itemInstruction ?? ""));
        Refresh();
    }

    // ---- what it takes

    GameLogic.Resources.ASSET Needed => _chosen?.unitElem is { } row ? new() { bread = row.TorpedoBread, wood = row.TorpedoWood, silver = row.TorpedoSilver } : default;
    WORK_INFO? Work => _works == null ? null : Territory.Instance.GetWorkInfoByTargetIDX(_works.idx);
    bool Upgrades => Work is { COMMANDTYPE: (byte)eCOMMAND_TYPE.EXTEND_TYPE };
    bool Builds => Work is { COMMANDTYPE: (byte)eCOMMAND_TYPE.SUMMON_TORPEDO };

    /// <summary>The first thing that is missing, as the number of its refusal.</summary>
    eRESULT Lack
    {
        get
        {
            var (user, need, row) = (User.Instance, Needed, _chosen!.unitElem);
            return row.TorpedoItemKind != 0 && Inventory.Instance.GetItemKindNum(row.TorpedoItemKind) < row.TorpedoItemCount ? eRESULT.R_FAIL_PRODUCT_CONDITION_ITEM
                : !user.IsEnoughBread(need.bread) ? eRESULT.R_FAIL_LACK_BREAD : !user.IsEnoughWood(need.wood) ? eRESULT.R_FAIL_LACK_WOOD
                : !user.IsEnoughSilver(need.silver) ? eRESULT.R_FAIL_LACK_SILVER : eRESULT.R_OK;
        }
    }

    bool CanPay => Lack is var lack && (lack == eRESULT.R_OK || lack != eRESULT.R_FAIL_PRODUCT_CONDITION_ITEM && ResourceItems.Cover(Needed));

    List<Requirement> Needs(NrTorpedoDataInfo row)
    {
        List<Requirement> needs = [];
        if (!_chosen!.CanSummon)
            needs.Add(new($"icon_Building_{KIND_BUILD_TORPEDO:D2}", PublicUIMethod.GetSLevelAndName(row.Torpedo_Unlock_BuildingLevel, Text(_level!.buildingName)), false, TryToGotoUpgrade));
        foreach (var (resource, count) in ((eRESOURCE_TYPE, long)[])[(eRESOURCE_TYPE.eBREAD, row.TorpedoBread), (eRESOURCE_TYPE.eWOOD, row.TorpedoWood), (eRESOURCE_TYPE.eSILVERMINE, row.TorpedoSilver)])
            if (count > 0) needs.Add(Requirement.Amount(resource.GetSpriteName(), User.Instance.GetResource(resource), count, () => PurchaseResourceDlg.Open_NeedResources(resource, Needed)));
        if (row.TorpedoItemKind > 0)
            needs.Add(Requirement.Amount(TableItemInfo.Instance.Get(row.TorpedoItemKind)?.itemIcon ?? "", Inventory.Instance.GetItemKindNum(row.TorpedoItemKind), row.TorpedoItemCount,
                () => PublicUIMethod.SetPopUpAlarmMsg(Text("UI_MESSAGE_MONSTER_POTION_GAIN"))));
        return needs;
    }

    void TryToGotoUpgrade()
    {
        if (OrNull(TerritoryController.Instance)?.GetBuildingController_ByKind(KIND_BUILD_TORPEDO) is not { BuildingData: { } building } works) return;
        PublicSoundMethod.PlayClickCommon();
        IsPlayTweenOpenClose = ePlayTween.SkipTween;
        Close();
        if (building.status == TerritoryBuilding.Status.NORMAL) works.ShowUpgradeDlg(true);
        else works.OnClick();
    }

    public override void Refresh()
    {
        if (!Visible || _chosen == null || _works == null) return;
        var (builds, upgrades) = (Builds, Upgrades);
        SetText(Components.Label_Have, string.Format(Text("UI_MONSTER_SHARK_CURRENT_ITEM_COUNT"), PublicUIMethod.ThousandSeparateString(Inventory.Instance.GetItemKindNum(PublicMethod.GetTorpedoItemKind(_chosen.unitElem.Kind)))));
        _needs.SetData(Needs(_chosen.unitElem), toStart: false);
        SetActive(Components.TimeLeft, builds);
        SetText(Components.Label_Alarm, Text("ERROR_NOW_BUILDING"));
        SetActive(Components.Label_Alarm, upgrades);
        SetText(Components.Label_Hire, Text(builds ? "UI_MONSTER_SHARK_TRAIN_CANCLE" : "UI_COMMON_MONSTER_SHARK_SUMMONS"));
        var grey = !builds && (upgrades || !_chosen.CanSummon || !CanPay);
        SetSpriteGray(Components.Button_Hire, grey);
        if (FindControl<Button>(Components.Button_Hire) is { } button) button.Enabled = !grey;
        UpdateTime();
        Node.Get<Cell>()?.Lay();
    }

    void UpdateTime()
    {
        if (_chosen == null) return;
        var work = Builds ? Work : null;
        var left = work == null ? _chosen.unitElem.TorpedoTime : work.Left;
        SetText(Components.Label_Time, PublicMethod.TimeToString(left));
        SetText(Components.Label_TimeLeft, PublicMethod.TimeToString(left));
        if (work != null) SetProgressBarValue(Components.Slider_Timeleft, work.Done);
    }

    // ---- orders

    void OnClick_Summon()
    {
        if (_chosen == null || _works == null || Upgrades) return;
        if (Builds)
        {
            PublicSoundMethod.PlayClickCommon();
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_CONFIRM_CHECK"), Text("UI_CANCEL_CONFIRM_CANCEL_MESSAGE"), Text("UI_COMMON_CONFIRM_CHECK"),
                () => Territory.Instance.Send_GS_COMMAND_CANCEL_REQ(_works.idx, eCOMMAND_TYPE.CANCEL_TORPEDO_TYPE), Text("UI_COMMON_CONFIRM_NO"));
            return;
        }
        var (held, room) = (PublicMethod.GetAllTorpedoCount(), _level!.value[0]);
        if (held >= room)
        {
            PublicSoundMethod.PlayClickCommon();
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("ERROR_MONSTER_SHARK_MAXHOLD_OVER"), held, room));
        }
        else if (Lack is var lack && lack == eRESULT.R_OK) Summon(_chosen.unitElem);
        else if (lack == eRESULT.R_FAIL_PRODUCT_CONDITION_ITEM || !ResourceItems.Offer(Needed, false, () => { if (Lack == eRESULT.R_OK) Summon(_chosen.unitElem); })) ErrorNetworkHandler.OnError((int)lack);
    }

    void Summon(NrTorpedoDataInfo row)
    {
        if (!Territory.Instance.CheckAreadyRegistWorkAndErrorMessage(_works!.idx)) return;
        PublicSoundMethod.PlaySummonTorpedoSound();
        this.CloseWith(() => Territory.Instance.Send_GS_COMMAND_REQ_Torpedo(row.Kind, row.Torpedo_Unlock_BuildingLevel, _works.posIndex));
    }
}
