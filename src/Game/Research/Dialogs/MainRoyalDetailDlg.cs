/*
 * Shows what the next level of a research gives and needs, and places the order for it through an
 * OrderDesk. SetNode has to come before Open; ShowNode then draws the effects, and Refresh draws
 * what changes while the form is open: the needs, the buttons and the notice of another running
 * research. The desk calls back into this class for the price, the question, the conditions and
 * the sending, and its Done callback moves the form on to the next level. These callbacks read
 * _node afresh, so one desk serves one research after another.
 */
using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>What the next level of a research asks for and brings, and the order for it.</summary>
public sealed class MainRoyalDetailDlg : UIForm
{
    /// <summary>
    /// Members ending in _01 and _02 have to stay next to each other, because ShowNode reaches the
    /// second by adding 1 to the first.
    /// </summary>
    public enum Components
    {
        Back_Collider, Button_x, Label_Title, Label_Number, Sprite_Icon, Sprite_Debuff, Buff_01, Buff_02, Next_Level_01, Next_Level_02,
        Label_Lock, Label_Master_01, Label_Master_02,
        Label_Next_Level_01, Label_Next_Level_02, Label_Next_Level_01_1, Label_Next_Level_02_1, Sheet_Requirement, Button_Upgrade,
        Label_Upgrade, Label_Time, Sprite_Clock,
        Button_Imm, Label_Imm, Label_GoldNumber, Sprite_Gold, Label_Alarm, Label_AlarmBottom, DifferentReserch, Label_AlarmList,
        Button_Lack2, Sprite_Reserch_Percent, Label_Reserch_Percent,
    }

    /// <summary>Researches without effects open troops or ships; their kinds tell which.</summary>
    static readonly (int From, int To, string Text)[] _opens = [(100, 1000, "UI_RESEARCH_OPEN_TIER_ARMY"),
        (2000, 3000, "UI_RESEARCH_OPEN_SHIP")];

    /// <summary>
    /// The height of one requirement and the number of rows the sheet grows to before its height
    /// stops.
    /// </summary>
    const float RowHeight = 80, MostRows = 6;

    /// <summary>
    /// Set through SetNode, emptied in Close_End; most methods here return early while it is null
    /// or has no Now row.
    /// </summary>
    RSSkillTree.RSNode? _node;

    public OrderDesk Desk { get; private set; } = null!;

    static TerritoryBuildingController? Society => TerritoryController.Instance?.GetBuildingController_ByKind(KIND_BUILD_ROYALSOCIETY);
    static RSSkillTree Tree => User.Instance.rsSkillTree;

    public override eGameEvent[] updateEventIDs => OrderDesk.Events;

    /// <summary>Shows a research, also in place of another.</summary>
    public void SetNode(RSSkillTree.RSNode node) => _node = node;

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Lack2, OnClick_CurResearch);
        // The callbacks are lambdas or methods, not values, so they find the current node and
        // building when the desk asks. Conditions drops the nulls that Row returns for kinds it
        // does not display.
        Desk = new(this)
        {
            Order = Components.Button_Upgrade, Time = Components.Label_Time, Now = Components.Button_Imm,
            Gold = Components.Label_GoldNumber,
            Needs = Components.Sheet_Requirement,
            Makes = [eCOMMAND_TYPE.ROYALSOCIETY_SKILL_TYPE],
            IsMine = work => work.KIND == _node?.Kind,
            Target = () => Society?.BuildingData?.idx ?? 0,
            Price = () => _node?.Now is { } row ? OrderPrice.OfResearch(row, Buyer.Me) : null,
            Asks = Question,
            Conditions = () => _node!.GetConditions().Select(Row).OfType<Requirement>(),
            Send = Send,
            Sound = () => PublicSoundMethod.PlaySkillSound(PublicSoundMethod.SKILL_CONDITION.START),
            Stays = () => true,
            Leave = Leave,
            Done = ShowNext,
            Ticks = UpdateData_EventUI,
        };
    }

    public override void Open()
    {
        base.Open();
        ShowNode();
    }

    public override void Relogin_Refresh() => Refresh();   // the answer may have been lost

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
        ResearchEffect.ShowHead(this, node, Components.Label_Title, Components.Label_Number, Components.Sprite_Icon,
            Components.Sprite_Debuff);
        ResearchEffect.ShowLines(this, effects,
            i => (Components.Buff_01 + i, Components.Next_Level_01 + i, Components.Label_Master_01 + i,
                Components.Label_Next_Level_01 + i));
        // The form has two effect lines, so further effects are left out here.
        for (var i = 0; i < Math.Min(2, effects.Count); i++) SetText(Components.Label_Next_Level_01_1 + i, effects[i].Next);
        SetActive(Components.Label_Lock, effects.Count == 0);
        // A research without effects shows its description and, by its kind, what it opens. From
        // is included and To is not: kind 2000 gives the ship text, kind 1000 matches no range,
        // and the default tuple's null text leaves the label empty.
        if (effects.Count == 0)
        {
            SetText(Components.Label_Master_01, Text(node.Look?._desc[0] ?? ""));
            var opens = _opens.FirstOrDefault(range => node.Kind >= range.From && node.Kind < range.To).Text;
            SetText(Components.Label_Lock, opens == null ? "" : string.Format(Text(opens), Text(node.Look?._name ?? "")));
        }
        Refresh();
        // This comes after Refresh, which brings the list of needs up to date; the sheet then
        // starts at the first need that is not met.
        Desk.Needed!.JumpOnTarget(Desk.Needed.FirstOrDefault(need => !need.Met));
    }

    // ---- what it takes

    public override void Refresh()
    {
        if (!Visible || _node is not { Now: not null } node) return;
        var upgrading = Society?.BuildingData?.status == TerritoryBuilding.Status.UPGRADING;
        // An upgrade of the building takes one more row. Three conditions plus an upgrade give 4 *
        // 80 = 320; nine conditions stop at 6 * 80 = 480, and none still leave the height of one
        // row.
        var rows = node.GetConditions().Count + (upgrading ? 1 : 0);
        Desk.Needed!.View.Node.Get<Cell>()!.Height = Math.Clamp(rows, 1, MostRows) * RowHeight;

        // Null also when the running research is the one shown, so the notice appears just for a
        // different one.
        var running = Tree.GetWorkSkill() is not { } work || work == node ? null : work;
        SetActive(Components.DifferentReserch, running != null);
        if (running != null)
        {
            var name = Text(running.Look?._name ?? "");
            SetText(Components.Label_Alarm, string.Format(Text("ERROR_ROYALSOCIETY_ALREADY_RESEARCHING"), running.Level + 1, name));
            SetText(Components.Label_AlarmList, PublicUIMethod.GetLevelAndName(running.Level + 1, name));
        }
        // While busy, the order buttons stay visible even if the research is not open. The bottom
        // alarm is their exact opposite: it shows when they are hidden.
        var busy = running != null || upgrading;
        SetActive(Components.Button_Upgrade, busy || node.IsOpen);
        SetActive(Components.Button_Imm, busy || node.IsOpen);
        SetActive(Components.Label_AlarmBottom, !busy && !node.IsOpen);
        Desk.Refresh();
    }

    Requirement? Row(ICondition condition)
    {
        switch (condition)
        {
            case IsLearningParentSkill_And { compare: var parent }:
                // A missing parent research carries a jump to itself, so the player can go on from
                // the requirement.
                return new("icon_Reserch",
                    PublicUIMethod.GetLevelAndName(parent._level, Text(TableRoyalSocietyUIInfo.Instance.Get(parent._kind)?._name ?? "")),
                    condition.IsPossible(), () => TryToGotoResearch(parent._kind));
            case Building_More building:
                return Requirement.Building(building.buildingKind, building.buildingLevel);
            default: return null;
        }
    }

    OrderDesk.Question? Question()
    {
        if (_node is not { Now: { } row } node) return null;
        // The buff is found by adding needRoyalSocietyLevel to TIME_RESEARCH, so the enum values
        // after it have to follow that numbering; a need of 2 asks for TIME_RESEARCH + 2.
        return new(eCOMMAND_TYPE.ROYALSOCIETY_SKILL_TYPE, node.Kind, 0, row._reqTime,
            (int)eBUFF_STAT_KIND.TIME_RESEARCH + row.needRoyalSocietyLevel);
    }

    /// <summary>What an event takes off the time.</summary>
    void UpdateData_EventUI()
    {
        var group = _node?.Now?._category ?? 0;
        // The discount is stored in hundredths of a percent and counts while its end time lies
        // ahead: 1250 gives 12.5 and the text "-12.5%", 10000 reaches 100 and gets the fixed text
        // instead.
        var percent = ServerClock.UtcLeft(User.Instance.Discounts.ResearchDiscountEndTime(group)) > 0
            ? User.Instance.Discounts.ResearchDiscountValue(group) / 100.0 : 0;
        SetActive(Components.Sprite_Reserch_Percent, percent > 0);
        SetText(Components.Label_Reserch_Percent, percent >= 100 ? Text("UI_UPGRADE_ZERO_OVER_MAX") : $"-{percent:0.##}%");
    }

    // ---- orders

    bool Send(bool now)
    {
        if (_node is not { Now: { } row } node || Society?.BuildingData is not { } society) return false;
        // The order names the level to reach, one above the present. The research is remembered
        // for the tree after the order has gone out, so a refused one does not move the tree's
        // focus.
        if (!Territory.Instance.Send_GS_COMMAND_REQ_Research(node.Kind, node.Level + 1, society.posIndex, row._reqItems, now)) return false;
        MainRoyalTreeDlg.Remember(row._category, node.Kind);
        return true;
    }

    /// <summary>A level has come to its end: on to the next.</summary>
    void ShowNext()
    {
        // The node is the same object with its level raised, so drawing it again shows the next
        // step; at the last level there is none and the form closes.
        if (_node!.IsLast) Close();
        else ShowNode();
    }

    // ---- where the missing is found

    void OnClick_CurResearch()
    {
        if (Tree.GetWorkSkill() is not { } running) return;
        Close();
        MainRoyalTreeDlg.Show(running);
    }

    void TryToGotoResearch(int kind)
    {
        if (Tree.GetNode(kind) is not { } node) return;
        // MainRoyalTreeDlg.Show picks another form for a running or finished research, so this one
        // makes way. For one that can still be raised, it sets the new node on this same form,
        // which therefore stays open.
        if (node.WorkID > 0 || node.IsLast) Close();
        MainRoyalTreeDlg.Show(node);
    }

    /// <summary>Back to the port, out of all that led here.</summary>
    void Leave()
    {
        foreach (var form in (UIForm?[])[this, UIFormManager.Instance.FindUIForm<MainRoyalTreeDlg>(),
            UIFormManager.Instance.FindUIForm<RoyalSocietyDlg>()])
        {
            // Forms that were not found or are not visible are skipped; the rest close without
            // their tween, so the port appears at once.
            if (form is not { Visible: true }) continue;
            form.IsPlayTweenOpenClose = ePlayTween.SkipTween;
            form.Close();
        }
    }
}
