using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>The barracks, where troops are trained and raised by a tier.</summary>
public sealed partial class MainBarrackDlg : UIForm
{
    public enum Components
    {
        Button_Return, Button_DetailInfo, Button_ResourceBread, Label_Bread, Button_ResourceWood, Label_Wood, Button_ResourceSilver,
        Label_Silver, Button_Gold, Label_Cash, Label_Have, Label_Name, Label_Description,
        Grid_Tier, Slider_Hire, Input_Recruit, Button_ImmHire, Label_ImmProduction, Label_GoldNumber, Sprite_Gold, Button_Sprite_Plus,
        Button_Sprite_Minus, Button_Hire, Label_Hire, Label_Time, Sprite_Clock,
        Label_Alarm, Sheet_Requirement, TimeLeft, Slider_Timeleft, Label_TimeLeft, Button_Tab_Recruit, Button_Tab_TierUp, Label_EventCheck,
        Label_Event_ImmUpgrade, Sprite_Event_ImmUpgrade, Sprite_Portrait,
        Tab_Recruit_On, Tab_Recruit_Off, Tab_TierUp_On, Tab_TierUp_Off, Count, Sprite_Question,
    }

    public enum WorkType { RECRUIT, TIERUP }

    const int Ordinary = 2, Immortal = 10;   // families of troops

    static readonly PerWorld<bool> _immortal = new(() => false);
    /// <summary>The next opening is for immortal troops.</summary>
    public static bool _isImmortal { get => _immortal.Value; set => _immortal.Value = value; }

    CountChooser _count = null!;
    Rows<BarrackGridItemInfo> _units = null!;
    Tabs<WorkType> _workType = null!;
    TerritoryBuilding? _barrack;
    NrBuildingDataInfo? _level;
    int _focusTier;

    BarrackGridItemInfo? Chosen => _units.Chosen;
    public OrderDesk Desk { get; private set; } = null!;

    public override eGameEvent[] updateEventIDs => OrderDesk.Events;

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (changes.ContainsKey(eGameEvent.ChangeEquipPreset)) ResetCount();   // what the lord wears lets the barracks train more
        else Refresh();
    }

    public override void BindUIControls()
    {
        _units = BindList<BarrackGridItem, BarrackGridItemInfo>(Components.Grid_Tier, ShowChosen);
        _count = new(this, Components.Slider_Hire, Components.Button_Sprite_Minus, Components.Button_Sprite_Plus,
            Components.Input_Recruit, Refresh);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_DetailInfo, () => { if (Chosen != null) BarrackDetailDlg.Show(Chosen.unitElem.Kind); });
        BindButton(Components.Sprite_Question, () => PublicUIMethod.OpenHelpDlg(Text("UI_TROOP_IMMORTAL_TITLE"),
            Text("UI_TROOP_IMMORTAL_HELP"), "icon_ImmotalPirate"));
        _workType = BindTabs(ResetCount, (WorkType.RECRUIT, Components.Button_Tab_Recruit, null),
            (WorkType.TIERUP, Components.Button_Tab_TierUp, null));
        Desk = new(this)
        {
            Order = Components.Button_Hire, OrderText = Components.Label_Hire, Time = Components.Label_Time,
            Now = Components.Button_ImmHire, Gold = Components.Label_GoldNumber, Needs = Components.Sheet_Requirement,
            Running = Components.TimeLeft, Bar = Components.Slider_Timeleft, Left = Components.Label_TimeLeft,
            Makes = [eCOMMAND_TYPE.ARMY_TYPE, eCOMMAND_TYPE.ARMY_TIERUP_TYPE],
            Target = () => _barrack?.idx ?? 0,
            Price = () => PriceOf(_count.Count),
            Conditions = Conditions,
            Send = now => Territory.Instance.Send_GS_COMMAND_REQ_Train(Raises ? eCOMMAND_TYPE.ARMY_TIERUP_TYPE : eCOMMAND_TYPE.ARMY_TYPE,
                Chosen!.unitElem.Kind, (int)_count.Count, _barrack!.posIndex, now),
            Sound = () => PublicSoundMethod.PlayBarrackTrainSound(Chosen!.unitElem.Kind),
            Stays = () => true,
            Done = ResetCount,
            Ticks = () => ArmsEvent.Show(this, KIND_BUILD_BARRACK, Components.Label_EventCheck, Components.Sprite_Event_ImmUpgrade,
                Components.Label_Event_ImmUpgrade),
            FindTroops = GoToTroops,
        };
    }

    public override void Open()
    {
        var controller = TerritoryController.Instance?.GetBuildingController_ByKind(KIND_BUILD_BARRACK);
        _barrack = controller?.BuildingData;
        _level = _barrack == null ? null : TableBuildingInfo.Instance.Get(_barrack.kind, _barrack.Level, _barrack.SubLevel);
        base.Open();
        if (_level == null)
        {
            Close();
            return;
        }
        Fill();
    }

    /// <summary>Raising troops comes with a castle of some size.</summary>
    static bool CanRaise => GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_BARRACK_TIER_UP)
        && Territory.Instance.GetBuildLevelFromKind(KIND_BUILD_CASTLE) >= (_isImmortal
            ? TableConstUIData.Instance.CONST_IMMOTAL_TIERUP_SHOW_FORTRESS_LEVEL
            : TableConstUIData.Instance.CONST_TIERUP_SHOW_FORTRESS_LEVEL);

    /// <summary>Opens at the troops of that tier.</summary>
    public void Focus(int tier) => _focusTier = tier;

    // ---- the troops

    int TopTier => (int)(_level?.TopTier ?? 0);

    void Fill()
    {
        SetActive(Components.Button_Tab_TierUp, CanRaise);
        SetActive(Components.Sprite_Question, _isImmortal);
        var lastLevel = PublicMethod.GetMaxBuildLevelFromServerAge();
        List<BarrackGridItemInfo> rows =
            [.. TableBarrackInfo.Instance.GetAll().Values.Where(u => u.Army_Type == (_isImmortal ? Immortal : Ordinary)
                && u.HireBarrackLevel <= lastLevel).Select(u => new BarrackGridItemInfo(u,
                    PublicUIMethod.GetLockString(TopTier >= u.Tier, u.HireBarrackLevel, Researched(u))))];
        _units.SetData(rows);
        var first = _focusTier > 0 ? rows.FindLastIndex(r => r.unitElem.Tier == _focusTier) : rows.FindLastIndex(r => r.CanHire);
        if (rows.Count == 0) return;
        var shown = rows[Math.Max(0, first)];
        _units.Choose(shown);
        _units.JumpOnTarget(shown, center: true);
    }

    static bool Researched(NrBarrackDataInfo unit) =>
        User.Instance.rsSkillTree.GetNode(unit.SkillKind) is { } node ? node.Level >= unit.SkillLevel : unit.SkillKind < 1;

    void ShowChosen(BarrackGridItemInfo row)
    {
        var unit = row.unitElem;
        SetPortrait_Pirate(Components.Sprite_Portrait, unit.Kind);
        SetText(Components.Label_Name, Text(unit.Name));
        SetText(Components.Label_Description, Text(unit.Instruction));
        ResetCount();
    }

    /// <summary>How many troops the quest that the player is doing still asks for.</summary>
    static long Asked =>
        QuestManager.Instance.RecommandQuest is { CompleteType: QuestCompleteType.PROCESSING,
            ConditionKind: (int)eEVENTCONDITION_TYPE.RECRUIT_UNIT } quest
        && TutorialManager.Instance.IsRunningGuide() ? quest.Row.TargetValue - quest.CurrentValue() : 0;

    /// <summary>
    /// Starts at the most that can be had, by what the barracks holds, what lies ready and who finds a place; a lesson asks for no more
    /// than it teaches.
    /// </summary>
    void ResetCount()
    {
        if (Chosen == null || _level == null) return;
        var unit = Chosen.unitElem;
        var most = BuffAssistant.CalcToProduceTroopCapacity(unit.Army_Class, unit.Tier, (long)_level.Batch);
        var ready = PriceOf(1) is not { } one ? most
            : one.Items.Select(item => Buyer.Me.Items(item.kind) / item.num)
                .Concat(one.Troops.Select(troops => Buyer.Me.Troops(troops.kind) / troops.num)).Append(most).Min();
        if ((!Raises || _isImmortal) && PublicMethod.GetFreePlaces(_isImmortal) is > 0 and var places) ready = Math.Min(ready, places);
        var first = ready > 0 ? Math.Min(ready, most) : most;
        _count.Set(Asked is > 0 and var asked ? Math.Min(asked, first) : first, most);
        Refresh();
    }

    // ---- what it takes

    bool Raises => _workType.Chosen == WorkType.TIERUP;

    /// <summary>None for troops that cannot be raised.</summary>
    OrderPrice? PriceOf(long count) => Chosen == null ? null
        : !Raises ? OrderPrice.OfTroops(Chosen.unitElem, count, Buyer.Me)
        : Chosen.unitTierupElem is { } row ? OrderPrice.OfBetterTroops(row, count, Buyer.Me) : null;

    IEnumerable<Requirement> Conditions()
    {
        var unit = Chosen!.unitElem;
        if (TopTier < unit.Tier) yield return Requirement.Building(KIND_BUILD_BARRACK, unit.HireBarrackLevel);
        if (!Researched(unit))
            yield return Requirement.Research(unit.SkillKind, unit.SkillLevel);
    }

    public override void Refresh()
    {
        if (Chosen == null || _barrack == null) return;
        if (_barrack.GetCurrentBuildingInfo() is { } now && now != _level)   // the barracks have grown meanwhile
        {
            _level = now;
            Fill();
            return;
        }
        SetText(Components.Label_Have,
            string.Format(Text("UI_BARRACK_CURRENT_COUNT_TROOP_FORMAT"), $"{Buyer.Me.Troops(Chosen.unitElem.Kind):N0}"));
        SetText(Components.Label_ImmProduction, Text(Raises ? "UI_BARRACK_TRAIN_TIER_UP_BY_CASH" : "UI_BARRACK_TRAIN_TROOP_BY_CASH"));
        SetActive(Components.Label_Alarm, PriceOf(1) == null);
        SetActive(Components.Count, !Desk.IsMaking);
        Desk.Verb = Raises ? "UI_BARRACK_TRAIN_TIER_UP" : "UI_BARRACK_TRAIN_TROOP";
        Desk.Refresh();
    }

    // ---- where the missing is found

    /// <summary>Shows how the troops that are missing are trained; ordinary ones stand in a list of their own.</summary>
    void GoToTroops(int kind)
    {
        _workType.Chosen = WorkType.RECRUIT;
        if (_isImmortal && !PublicMethod.IsImmortal(kind))
        {
            _isImmortal = false;
            Fill();
        }
        if (_units.FirstOrDefault(row => row.unitElem.Kind == kind) is not { } troops) return;
        _units.Choose(troops);
        _units.CenterOnTarget(troops);
    }
}
