/*
 * Follows a running research: Open draws its effects once, then Frame updates the time, the bar
 * and the gold price until the work is gone and the form closes. SetNode has to come before Open.
 * The two buttons shorten the work, one through the item dialog and one for gold after a
 * confirmation.
 */
namespace GaleHarbour;

/// <summary>The research that is under way, with its time and the ways to shorten it. It closes with the work.</summary>
public sealed class MainRoyalDetailWorkDlg : UIForm
{
    public enum Components
    {
        Back_Collider, Button_x, Label_Title, Sprite_Icon, Sprite_Debuff, Label_Number, Buff_01, Buff_02, Label_Master_01, Label_Master_02,
        Label_Next_Level_01, Label_Next_Level_02,
        Label_Next_Level_01_1, Label_Next_Level_02_1, Slider_Timeleft, Label_TimeLeft, Button_Imm, Button_Upgrade, Label_GoldNumber,
        Label_Upgrade, Label_Time, Label_Alram,
    }

    RSSkillTree.RSNode? _node;

    static TerritoryBuilding? Society => TerritoryController.Instance?.GetBuildingController_ByKind(KIND_BUILD_ROYALSOCIETY)?.BuildingData;
    /// <summary>
    /// Looked up anew on each use, so it turns null as soon as the territory no longer lists the
    /// work.
    /// </summary>
    WORK_INFO? Work => _node == null ? null : Territory.Instance.Works.GetWorkInfo(_node.WorkID);

    public void SetNode(RSSkillTree.RSNode node) => _node = node;

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Imm, Click_Acceleration);
        BindButton(Components.Button_Upgrade, Click_Item_Acceleration);
    }

    public override void Open()
    {
        base.Open();
        if (_node is not { Now: not null } node) return;
        var effects = ResearchEffect.Of(node);
        // A research without effects gets one made-up line, its description going from locked to
        // unlocked, so the loop below needs no special case.
        if (effects.Count == 0)
            effects = [new(Text(node.Look?._desc[0] ?? ""), Text("UI_TEXT_RESEARCH_LOCK"), Text("UI_TEXT_RESEARCH_UNLOCK"))];
        ResearchEffect.ShowHead(this, node, Components.Label_Title, Components.Label_Number, Components.Sprite_Icon,
            Components.Sprite_Debuff);
        // Runs over both slots, not over the effects, so that a slot left over from another
        // research is hidden.
        for (var i = 0; i < 2; i++)
        {
            SetActive(Components.Buff_01 + i, i < effects.Count);
            if (i >= effects.Count) continue;
            SetText(Components.Label_Master_01 + i, effects[i].Name);
            SetText(Components.Label_Next_Level_01 + i, effects[i].Now);
            SetText(Components.Label_Next_Level_01_1 + i, effects[i].Next);
        }
        // The item button is both grayed and made untouchable, as the gray look alone would not
        // stop a tap.
        var can = Work is { } work && PublicUIMethod.canAccelerate(work.IDX);
        SetSpriteGray(Components.Button_Upgrade, !can);
        SetEnableCollider(Components.Button_Upgrade, can);
        Node.Get<Cell>()?.Lay();
        UpdateWork();
    }

    public override void Close_End()
    {
        base.Close_End();
        _node = null;
    }

    protected override void Frame()
    {
        // Without the check for Closing, a finished work would call Close again on each frame of
        // the closing.
        if (Visible && !Closing) UpdateWork();
    }

    void UpdateWork()
    {
        var work = Work;
        var left = work?.Left ?? 0;
        // Covers both a work that has vanished and one whose time has run out before it is
        // removed; Open also passes here, so a finished research closes the form straight away.
        if (work == null || left <= 0)
        {
            Close();
            return;
        }
        SetText(Components.Label_TimeLeft, PublicMethod.TimeToString(left));
        SetProgressBarValue(Components.Slider_Timeleft, work.Done);
        SetText(Components.Label_GoldNumber, Price(left), true);
    }

    /// <summary>
    /// The same rate serves the label and the confirmation, so the two agree for the same seconds
    /// left.
    /// </summary>
    static long Price(long seconds) => OrderKind.Of(eCOMMAND_TYPE.ROYALSOCIETY_SKILL_TYPE).GoldFor(seconds);

    void Click_Item_Acceleration()
    {
        if (Work is { } work) AccelerationDlg.Show(work);
    }

    void Click_Acceleration()
    {
        if (Work is not { } work || Society is not { } society) return;
        // The price is taken at the tap and stays fixed in the message box while the time runs on.
        var price = Price(work.Left);
        if (!User.Instance.IsEnoughGold(price))
        {
            ErrorNetworkHandler.OnError(R_FAIL_LACK_GOLD);
            return;
        }
        // The confirmation holds on to society, a local, and not to _node, which is emptied when
        // this form closes behind the message box.
        UIFormManager.Instance.OpenUIForm<MessageBoxDlg>()?.SetPurchase(Text("UI_COMMON_NOTICE"),
            Text("UI_SPEEDUP_BY_GOLD_CONFIRM_MESSAGE"), price, eRESOURCE_TYPE.eGOLDMINE,
            Caption.Translate("Finish it"), () =>
                Territory.Instance.Send_GS_COMMAND_REQ(eCOMMAND_TYPE.ACCELERATION_GOLD, society.kind, society.posIndex, 0));
        Close();
    }
}
