using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>What the next level of a research asks for and brings, and the order for it.</summary>
public sealed class MainRoyalDetailDlg : UIForm, IWorkDlg
{
    public enum Components
    {
        Back_Collider, Button_x, Label_Title, Label_Number, Sprite_Icon, Sprite_Debuff, Buff_01, Buff_02, Next_Level_01, Next_Level_02, Label_Lock, Label_Master_01, Label_Master_02,
        Label_Next_Level_01, Label_Next_Level_02, Label_Next_Level_01_1, Label_Next_Level_02_1, Sheet_Requirement, Button_Upgrade, Label_Upgrade, Label_Time, Sprite_Clock,
        Button_Imm, Label_Imm, Label_GoldNumber, Sprite_Gold, Label_Alarm, Label_AlarmBottom, DifferentReserch, Label_AlarmList, Button_Lack2, Sprite_Reserch_Percent, Label_Reserch_Percent,
    }

    /// <summary>Researches without effects open troops or ships; their kinds tell which.</summary>
    static readonly (int From, int To, string Text)[] _opens = [(100, 1000, "UI_RESEARCH_OPEN_TIER_ARMY"), (2000, 3000, "UI_RESEARCH_OPEN_SHIP")];

    const float RowHeight = 80, MostRows = 6;

    InfinityGrid _needs = null!;
    RSSkillTree.RSNode? _node;
    GameLogic.Resources.ASSET _cost;
    /// <summary>The server's word on how long it takes; until it comes there is neither time nor price.</summary>
    long? _seconds;
    /// <summary>The next level has been bought and is on its way.</summary>
    bool _instant;

    static TerritoryBuildingController? Society => OrNull(TerritoryController.Instance)?.GetBuildingController_ByKind(KIND_BUILD_ROYALSOCIETY);
    static RSSkillTree Tree => User.Instance.rsSkillTree;

    public override eGameEvent[] updateEventIDs => [eGameEvent.UserAssetsUpdated, eGameEvent.ChangeEquipPreset, eGameEvent.Items, eGameEvent.BuildingDataUpdated];

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (changes.ContainsKey(eGameEvent.ChangeEquipPreset)) AskTime();   // other equipment, other buffs
        Refresh();
    }

    /// <summary>Shows a research, also in place of another.</summary>
    public void SetNode(RSSkillTree.RSNode node) => (_node, _instant) = (node, false);

    public override void BindUIControls()
    {
        BindControl<Components>();
        _needs = GetControl<InfinityGrid>(Components.Sheet_Requirement);
        _needs.Init<RequirementRow>();
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Back_Collider, Close);
        BindButton(Components.Button_x, () =>
        {
            PublicSoundMethod.PlayClickCommon();
            Close();
        });
        BindButton(Components.Button_Upgrade, Click_Upgrade);
        BindButton(Components.Button_Imm, Click_Imm);
        BindButton(Components.Button_Lack2, OnClick_CurResearch);
    }

    public override void Open()
    {
        base.Open();
        ShowNode();
    }

    public override void Relogin_Refresh() => AskTime();   // the answer may have been lost

    public override void Close_End()
    {
        base.Close_End();
        CancelCalls();
        _node = null;
    }

    void ShowNode()
    {
        if (_node is not { Now: not null } node) return;
        var effects = ResearchEffect.Of(node);
        ResearchEffect.ShowHead(this, node, Components.Label_Title, Components.Label_Number, Components.Sprite_Icon, Components.Sprite_Debuff);
        ResearchEffect.ShowLines(this, effects, i => (Components.Buff_01 + i, Components.Next_Level_01 + i, Components.Label_Master_01 + i, Components.Label_Next_Level_01 + i));
        for (var i = 0; i < Math.Min(2, effects.Count); i++) SetText(Components.Label_Next_Level_01_1 + i, effects[i].Next);
        SetActive(Components.Label_Lock, effects.Count == 0);
        if (effects.Count == 0)
        {
            SetText(Components.Label_Master_01, Text(node.Look?._desc[0] ?? ""));
            var opens = _opens.FirstOrDefault(range => node.Kind >= range.From && node.Kind < range.To).Text;
            SetText(Components.Label_Lock, opens == null ? "" : string.Format(Text(opens), Text(node.Look?._name ?? "")));
        }
        AskTime();
        Refresh();
        _needs.JumpOnTarget(Math.Max(0, _needs.DataList.ToList().FindIndex(row => !((Requirement)row).Met)));
    }

    // ---- what it takes

    public override void Refresh()
    {
        if (!Visible || _node is not { Now: not null } node) return;
        var conditions = node.GetConditions();
        long Cost(ICondition.Condition resource) => conditions.FirstOrDefault(condition => condition.CONDITION == resource)?.buffedValue ?? 0;
        _cost = new(Cost(ICondition.Condition.Bread_More), Cost(ICondition.Condition.Wood_More), 0, Cost(ICondition.Condition.Silver_More), 0, 0);
        List<Requirement> rows = [.. conditions.Select(Row).OfType<Requirement>()];
        _needs.View.Node.Get<Cell>()!.Height = Math.Clamp(rows.Count, 1, MostRows) * RowHeight;
        _needs.SetData(rows, toStart: false);

        var running = _instant || Tree.GetWorkSkill() is not { } work || work == node ? null : work;
        SetActive(Components.DifferentReserch, running != null);
        if (running != null)
        {
            var name = Text(running.Look?._name ?? "");
            SetText(Components.Label_Alarm, string.Format(Text("ERROR_ROYALSOCIETY_ALREADY_RESEARCHING"), running.Level + 1, name));
            SetText(Components.Label_AlarmList, PublicUIMethod.GetLevelAndName(running.Level + 1, name));
        }
        var busy = running != null || _instant || Society?.BuildingData?.status == TerritoryBuilding.Status.UPGRADING;
        SetActive(Components.Button_Upgrade, busy || node.IsOpen);
        SetActive(Components.Button_Imm, busy || node.IsOpen);
        SetActive(Components.Label_AlarmBottom, !busy && !node.IsOpen);
        Grey(Components.Button_Upgrade, busy || !HasResources && !ResourceItems.Cover(_cost));
        Grey(Components.Button_Imm, busy);
        SetText(Components.Label_Time, _seconds is { } seconds ? PublicMethod.TimeToString(seconds) : "...");
        SetText(Components.Label_GoldNumber, _seconds == null ? "..." : PublicUIMethod.ThousandSeparateString(ResourceItems.Cover(_cost) ? User.Instance.CalcNeedGoldFromMyAssets(default, _seconds.Value) : Gold));
        UpdateData_EventUI(node);
        Node.Get<Cell>()?.Lay();
    }

    Requirement? Row(ICondition condition)
    {
        switch (condition)
        {
            case IsLearningParentSkill_And { compare: var parent }:
                return new("icon_Reserch", PublicUIMethod.GetLevelAndName(parent._level, Text(TableRoyalSocietyUIInfo.Instance.Get(parent._kind)?._name ?? "")), condition.IsPossible(), () => TryToGotoResearch(parent._kind));
            case Building_More building:
                return new($"icon_Building_{building.buildingKind:D2}", PublicUIMethod.GetSLevelAndName(building.buildingLevel, Text(TableBuildingInfo.Instance.Get(building.buildingKind)?.buildingName ?? "")),
                    condition.IsPossible(), () => TryToGotoUpgrade(building.buildingKind));
            case Item_More item:
                return Requirement.Amount(TableItemInfo.Instance.Get(item.kind)?.itemIcon ?? "", Inventory.Instance.GetItemKindNum(item.kind), item.buffedValue, () => PublicUIMethod.ChoiceNeedItemPurchaseDlg(item.kind));
            case Resource_More { buffedValue: > 0 and var need }:
                var type = condition.CONDITION switch { ICondition.Condition.Bread_More => eRESOURCE_TYPE.eBREAD, ICondition.Condition.Wood_More => eRESOURCE_TYPE.eWOOD, ICondition.Condition.Silver_More => eRESOURCE_TYPE.eSILVERMINE, _ => eRESOURCE_TYPE.eZERO };
                return type == eRESOURCE_TYPE.eZERO ? null : Requirement.Amount(type.GetSpriteName(), User.Instance.GetResource(type), need, () => PurchaseResourceDlg.Open_NeedResources(type, _cost));
            default: return null;
        }
    }

    bool HasResources => User.Instance.IsEnoughBread(_cost.bread) && User.Instance.IsEnoughWood(_cost.wood) && User.Instance.IsEnoughSilver(_cost.silver);
    long Gold => User.Instance.CalcNeedGoldFromMyAssets(_cost, _seconds ?? 0);

    void Grey(Components button, bool grey)
    {
        SetSpriteGray(button, grey);
        foreach (var label in button == Components.Button_Imm ? (Components[])[Components.Label_Imm, Components.Label_GoldNumber] : [Components.Label_Upgrade, Components.Label_Time])
            SetTextColor(label, grey ? Theme.LightDim : button == Components.Button_Imm ? Theme.Ink : Theme.Light);
        if (FindControl<Button>(button) is { } control) control.Enabled = !grey;
    }

    // ---- how long it takes

    void AskTime()
    {
        _seconds = null;
        CancelCall(UpdateReqTime);
        Call(UpdateReqTime, 0, 3);
    }

    /// <summary>Buffs and events of the server change the time; it says what holds now.</summary>
    public void UpdateReqTime()
    {
        if (_node is not { Now: { } row } node) return;
        if (row._reqTime < 1)
        {
            SetReqTime(0);
            return;
        }
        var stat = eBUFF_STAT_KIND.TIME_RESEARCH + row.needRoyalSocietyLevel;
        SendBytes(b => b.GS_COMMAND_REQTIME_UPDATE_REQ(CommandType: (sbyte)eCOMMAND_TYPE.ROYALSOCIETY_SKILL_TYPE, Kind: node.Kind,
            ReqTime: (int)Math.Min(int.MaxValue, BuffAssistant.GetTotalOnUser_U(row._reqTime, stat)),
            BaseTime: (int)Math.Min(int.MaxValue, row._reqTime), StatKind: (int)stat));
    }

    public void SetReqTime(long seconds)
    {
        CancelCall(UpdateReqTime);
        _seconds = Math.Max(0, seconds);
        Refresh();
    }

    /// <summary>What an event takes off the time.</summary>
    void UpdateData_EventUI(RSSkillTree.RSNode node)
    {
        var group = node.Now?._category ?? 0;
        var percent = ServerClock.UtcLeft(User.Instance.ResearchDiscountEndTime(group)) > 0 ? User.Instance.ResearchDiscountValue(group) / 100.0 : 0;
        SetActive(Components.Sprite_Reserch_Percent, percent > 0);
        SetText(Components.Label_Reserch_Percent, percent >= 100 ? Text("UI_UPGRADE_ZERO_OVER_MAX") : $"-{percent:0.##}%");
    }

    // ---- orders

    void Click_Upgrade()
    {
        if (_node is not { IsOpen: true } node || Society?.BuildingData is not { } society || _instant) return;
        if (!Territory.Instance.CheckAreadyRegistWork(society.idx))
        {
            PublicSoundMethod.PlayClickFail();
            PublicUIMethod.SetPopUpAlarmMsg(Text(society.status == TerritoryBuilding.Status.UPGRADING ? "UI_BUILDING_UPGRADE_MESSAGE_RESEARCH" : "UI_ROYALSOCIETY_RESEARCH_DETAIL_MESSAGE"));
        }
        else if (!HasResources)
        {
            if (!ResourceItems.Offer(_cost, false, () => { if (HasResources) Click_Upgrade(); })) PublicSoundMethod.PlayClickFail();
        }
        else
        {
            PublicSoundMethod.PlaySkillSound(PublicSoundMethod.SKILL_CONDITION.START);
            TellLesson(Components.Button_Upgrade);
            this.Order(() => Send(node, society, false), () => { if (_seconds != 0) Leave(); });
        }
    }

    void Click_Imm()
    {
        if (_node is not { IsOpen: true } || _instant || _seconds == null) return;
        if (HasResources || !ResourceItems.Offer(_cost, true, Send_Imme)) Send_Imme();
    }

    void Send_Imme()
    {
        if (_node is not { } node || Society?.BuildingData is not { } society) return;
        if (!User.Instance.IsEnoughGold(Gold))
        {
            PublicUIMethod.WarningEnoughGold(true, 0);
            return;
        }
        PublicSoundMethod.PlayBuyGold();
        this.Order(() => Send(node, society, true), () =>
        {
            _instant = true;
            Refresh();
            // An answer that never comes must not keep the button grey.
            Call(Recv_ImmComplete, 3);
        });
    }

    static bool Send(RSSkillTree.RSNode node, TerritoryBuilding society, bool immediate)
    {
        if (node.Now is not { } row || !Territory.Instance.Send_GS_COMMAND_REQ_Research(node.Kind, node.Level + 1, society.posIndex, row._reqItems, immediate)) return false;
        MainRoyalTreeDlg.Remember(row._category, node.Kind);
        return true;
    }

    void Recv_ImmComplete()
    {
        CancelCall(Recv_ImmComplete);
        _instant = false;
        Refresh();
    }

    /// <summary>A level that was bought, or another research, has come to its end: on to the next level.</summary>
    public void OnWork(WORK_INFO work, WorkChange change)
    {
        if (work.COMMANDTYPE != (byte)eCOMMAND_TYPE.ROYALSOCIETY_SKILL_TYPE || _node is not { } node || Closing) return;
        if (change != WorkChange.Ended || work.KIND != node.Kind) Refresh();
        else if (node.IsLast) Close();
        else
        {
            Recv_ImmComplete();
            ShowNode();
        }
    }

    // ---- where the missing is found

    void OnClick_CurResearch()
    {
        PublicSoundMethod.PlayClickCommon();
        if (Tree.GetWorkSkill() is not { } running) return;
        Close();
        MainRoyalTreeDlg.Show(running);
    }

    void TryToGotoResearch(int kind)
    {
        if (Tree.GetNode(kind) is not { } node) return;
        PublicSoundMethod.PlayClickCommon();
        if (node.WorkID > 0 || node.IsLast) Close();
        MainRoyalTreeDlg.Show(node);
    }

    void TryToGotoUpgrade(int buildKind)
    {
        if (OrNull(TerritoryController.Instance)?.GetBuildingController_ByKind(buildKind) is not { BuildingData: { } data } building) return;
        if (Territory.Instance.CheckAreadyRegistWork(data.idx) && !building.IsBuildingLock())
        {
            Leave();
            building.ShowUpgradeDlg(false);
            return;
        }
        PublicSoundMethod.PlayClickFail();
        PublicUIMethod.SetPopUpAlarmMsg(Text(building.IsBuildingLock() ? "ERROR_BUILDING_LOCKED" : "UI_ROYALSOCIETY_RESEARCH_DETAIL_MESSAGE"));
    }

    /// <summary>Back to the port, out of all that led here.</summary>
    void Leave()
    {
        foreach (var form in (UIForm?[])[this, UIFormManager.Instance.FindUIForm<MainRoyalTreeDlg>(), UIFormManager.Instance.FindUIForm<RoyalSocietyDlg>()])
        {
            if (form is not { Visible: true }) continue;
            form.IsPlayTweenOpenClose = ePlayTween.SkipTween;
            form.Close();
        }
    }
}
