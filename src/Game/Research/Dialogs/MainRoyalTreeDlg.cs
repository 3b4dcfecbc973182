namespace GaleHarbour;

/// <summary>The researches of one field, as a tree.</summary>
public sealed class MainRoyalTreeDlg : UIForm
{
    public enum Components { Button_Return, Label_Title, ScrollView, Button_Group }

    readonly List<COM_Node> _nodes = [];
    int _focus;

    public NrRoyalSocietyUIDataInfo.Group GroupKind { get; private set; }

    // ---- opening

    /// <param name="i_skillKind">The research to show first; 0 for the one that was begun last.</param>
    public static MainRoyalTreeDlg? OpenTreeDlg(NrRoyalSocietyUIDataInfo.Group group, int i_skillKind = 0)
    {
        if (UIFormManager.Instance.GetUIForm<MainRoyalTreeDlg>() is not { } dialog) return null;
        (dialog.GroupKind, dialog._focus) = (group, i_skillKind);
        dialog.Open();
        return dialog;
    }

    /// <summary>Leads to a research that something else asks for, or to the Royal Society as long as nobody studies there.</summary>
    public static void GoTo(int researchKind)
    {
        if (TableRoyalSocietyUIInfo.Instance.Get(researchKind) is not { } row) return;
        if (TerritoryController.Instance?.GetBuildingController_ByKind(KIND_BUILD_ROYALSOCIETY)?.IsBuildingLock() == true)
            PublicMethod.GoToUpgrade(KIND_BUILD_ROYALSOCIETY);
        else OpenTreeDlg(row._group, researchKind);
    }

    /// <summary>The dialog for a research: it runs, it is at its last level, or it can be raised.</summary>
    public static void Show(RSSkillTree.RSNode node)
    {
        var forms = UIFormManager.Instance;
        if (Territory.Instance.Works.GetWorkInfo(node.WorkID) != null)
        {
            forms.GetUIForm<MainRoyalDetailWorkDlg>()?.SetNode(node);
            forms.OpenUIForm<MainRoyalDetailWorkDlg>();
        }
        else if (node.IsLast)
        {
            forms.GetUIForm<MainRoyalDetailMasterDlg>()?.SetNode(node);
            forms.OpenUIForm<MainRoyalDetailMasterDlg>();
        }
        else
        {
            forms.GetUIForm<MainRoyalDetailDlg>()?.SetNode(node);
            forms.OpenUIForm<MainRoyalDetailDlg>();
        }
    }

    static string LastOf(int group) => $"Royal_{User.Instance.UID}_{group}";

    /// <summary>The tree opens here the next time.</summary>
    public static void Remember(int group, int researchKind) => Prefs.Set(LastOf(group), researchKind);

    public static void Skill_Click(COM_Node node)
    {
        TutorialManager.Instance.OnClear(TutorialStep_Type.ROYALSOCIETY);
        Show(node.Research);
        PublicMethod.CheckRecommandPreset(GameDefine.ePRESET_ADVICE_TYPE.RESEARCH, true, false);
    }

    // ---- the form

    public override eGameEvent[] updateEventIDs => [eGameEvent.BuildingDataUpdated, eGameEvent.Items];

    public override eGameEvent[] dispatchEventIDs => [eGameEvent.WorkChanged];
    public override void OnGameEventDispatched(eGameEvent eventID, IEventDispatchParam? param)
    {
        if (Visible) Refresh();
    }

    public override void BindUIControls()
    {
    }

    public override void BindUIEvents() => BindButton(Components.Button_Return, () =>
    {
        TellLesson(Components.Button_Return);
        Close();
    });

    public override void Open()
    {
        base.Open();
        Grow();
    }

    public override void CloseProcess()
    {
        base.CloseProcess();
        Clear();
    }

    public override void Refresh()
    {
        foreach (var node in _nodes) node.Show();
    }

    void Clear()
    {
        foreach (var node in _nodes) node.Remove();
        _nodes.Clear();
    }

    void Grow()
    {
        Clear();
        var rows = TableRoyalSocietyUIInfo.Instance.GetAll().Values.Where(row => row._group == GroupKind).ToList();
        SetText(Components.Label_Title, rows.Count == 0 ? "" : rows[0].GetGroupName2());
        if (GetGameObject(Components.Button_Group) is not { } ground) return;
        TreeGround.Prepare(ground, rows.Count == 0 ? 1 : rows.Max(row => row._positionY) + 1);
        foreach (var row in rows)
        {
            // Those that no harbour of this server can reach yet have no place in the tree.
            if (User.Instance.rsSkillTree.AddSkill(row._kind, 0, false) is not { } research) continue;
            if (TreeGround.Plant<COM_Node>(ground, row._positionX, row._positionY) is not { } node) return;
            node.Research = research;
            foreach (var branch in row._branchList) node.Lines.Add(TreeGround.Line(ground, row._positionX, row._positionY, branch));
            _nodes.Add(node);
            node.Node.On = true;
        }
        Node.Get<Cell>()?.Lay();
        Refresh();
        Focus();
    }

    /// <summary>Brings a research into view: the one asked for, the one begun last, or the first that can be raised.</summary>
    void Focus()
    {
        var kind = _focus != 0 ? _focus : Prefs.GetInt(LastOf((int)GroupKind));
        _focus = 0;
        var view = GetControl<ScrollView>(Components.ScrollView);
        view.ResetPosition();
        if ((_nodes.Find(node => node.Research.Kind == kind)
            ?? _nodes.Find(node => !node.Research.IsLast)) is not { Research.Look: { } row }) return;
        view.MoveRelative(new(0, row._positionY * TreeGround.RowHeight, 0));
        view.RestrictWithinBounds(instant: true, horizontal: false);
    }

    // ---- for the tutorial

    public Node? FindSkillNodeObject(int kind) => _nodes.Find(node => node.Research.Kind == kind)?.Node;
    public Node? GetFirstItem() => _nodes.FirstOrDefault()?.Node;
}
