/*
 * Lists the fields of research, shows the progress of the chosen one and leads to its tree. Open
 * builds the rows from _fields, chooses the most fitting and starts the timed updates; choosing
 * runs ShowChosen, which redraws the details through Refresh and RefreshEventUI. The gauge and the
 * time label are shared: they show the running research if there is one, otherwise the share
 * learned in the chosen field. The last field tapped is kept in Prefs for each user and helps to
 * choose the field at the next opening.
 */
using static GaleHarbour.NrRoyalSocietyUIDataInfo;

namespace GaleHarbour;

/// <summary>The fields of research: what each is about, how much of it is learned, and the way to its tree.</summary>
public sealed class RoyalSocietyDlg : UIForm
{
    public enum Components
    {
        Button_Return, Grid_ReserchKind, Slider_Gauge, Label_ResearchName, Label_Achievement, Label_TimeLeft, Label_Catagory, Detail,
        Label_Detail, Detail2, Label_Detail2, Button_Page, Plane003,
        Button_PackageRecommend, Label_RecommendNotice, Label_PackageShop,
    }

    /// <param name="Needs">The building whose level opens the field; the royal society says
    /// which level, in its value of that place.</param>
    sealed record Field(Group Group, string Text, string Icon, int Needs = 0, int Value = 0);

    /// <summary>
    /// The order here is the order of the list. An entry without Needs has no building condition;
    /// for the others, Value is the place handed to OpensAt.
    /// </summary>
    static readonly Field[] _fields =
    [
        new(Group.REIGN, "ROYALSOCIETY_CATEGORY2_REIGN", "icon_Royal_Governance"),
        new(Group.TROOP, "ROYALSOCIETY_CATEGORY2_TROOP", "icon_Royal_Soldier", KIND_BUILD_FORGE, 1),
        new(Group.SHIP, "ROYALSOCIETY_CATEGORY2_SHIP", "icon_Royal_Ship", KIND_BUILD_BOOMHOUSE, 2),
        new(Group.RESOURCE, "ROYALSOCIETY_CATEGORY2_RESOURCE", "icon_Royal_Resource", KIND_BUILD_ROYALSOCIETY, 3),
        new(Group.BATTLE, "ROYALSOCIETY_CATEGORY2_BATTLE", "icon_Royal_Battle", KIND_BUILD_ROYALSOCIETY, 4),
        new(Group.ADVANCED, "ROYALSOCIETY_CATEGORY2_ADVANCED", "icon_Royal_PremiumShip"),
        new(Group.TROOP2, "ROYALSOCIETY_CATEGORY_TROOP2", "icon_Royal_HighSoldier", KIND_BUILD_ROYALSOCIETY, 5),
        new(Group.SHIP2, "ROYALSOCIETY_CATEGORY_SHIP2", "icon_Royal_HighShip", KIND_BUILD_ROYALSOCIETY, 5),
    ];

    const int Offers = 2;   // the group of packages that help research

    Rows<RoyalsocietyItemInfo> _grid = null!;

    RoyalsocietyItemInfo? Chosen => _grid.Chosen;

    static RSSkillTree Tree => User.Instance.rsSkillTree;
    static string LastGroup => $"RoyalSocietyGroup_{User.Instance.UID}";
    /// <summary>
    /// Null when nothing is being researched, and also when the tree names a research whose work
    /// the territory does not list.
    /// </summary>
    static WORK_INFO? Work => Tree.GetWorkSkill() is { } running ? Territory.Instance.Works.GetWorkInfo(running.WorkID) : null;

    public override eGameEvent[] updateEventIDs => [eGameEvent.BuildingDataUpdated, eGameEvent.ShopUpdated];

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        // The package offer is redrawn just for shop news; the research part is redrawn for either
        // event.
        if (changes.ContainsKey(eGameEvent.ShopUpdated)) ShowOffers();
        Refresh();
    }

    public override eGameEvent[] dispatchEventIDs => [eGameEvent.WorkChanged];
    public override void OnGameEventDispatched(eGameEvent eventID, IEventDispatchParam? param)
    {
        if (Visible) Refresh();
    }

    public override void BindUIControls()
    {
        _grid = BindList<GridItem_Royalsociety, RoyalsocietyItemInfo>(Components.Grid_ReserchKind, ShowChosen);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Return, () =>
        {
            TellLesson(Components.Button_Return);
            Close();
        });
        BindButton(Components.Button_Page, () => { if (Chosen != null) ClickPage(Chosen); });
        BindButton(Components.Button_PackageRecommend,
            () => User.Instance.PackageShop.Go(new(SubGroup: Offers)));
    }

    public override void Open()
    {
        base.Open();
        // The offer stays hidden until the shop reports an update and ShowOffers finds a hint for
        // this group of packages.
        SetActive(Components.Button_PackageRecommend, false);
        HttpRequest.RequestHint(Offers);
        AudioManager.Instance.PlayUI(null, "SFX_T_LoreCollection", AudioManager.ePlayType.FORCE);

        List<RoyalsocietyItemInfo> rows = [.. _fields.Where(IsShown).Select(Row)];
        _grid.SetData(rows);
        var last = First;
        // First choice is the field from First if something is left to learn there, even if it is
        // closed; then the first open field with something left; then simply the first row. With
        // no rows at all, nothing is chosen and the timed updates do not start.
        if ((rows.Find(row => row.group == last && HasMore(row.group)) ?? rows.Find(row => row.condition == null && HasMore(row.group))
            ?? rows.FirstOrDefault()) is not { } first) return;
        _grid.Choose(first);
        _grid.JumpOnTarget(first, center: true);
        Call(RefreshEventUI, 1, 1);
        Call(UpdateWork, 0.5f, 0.5f);
    }

    // ---- the fields

    static int Castle => Territory.Instance.GetBuildLevelFromKind(KIND_BUILD_CASTLE);

    /// <summary>
    /// A field needs its place in royalCategory and at least one research in the table. TROOP2 and
    /// SHIP2 also wait for a castle level and stay out of the list until then, whereas other closed
    /// fields are listed with a lock.
    /// </summary>
    static bool IsShown(Field field) => GameFramework.Instance.royalCategory.Contains((int)field.Group)
        && TableRoyalSocietyUIInfo.Instance.GetAll().Values.Any(row => row._group == field.Group) && field.Group switch
    {
        Group.TROOP2 => Castle >= TableConstData.Instance.CONST_RESEARCH_OPEN_CATEGORY_40,
        Group.SHIP2 => Castle >= TableConstData.Instance.CONST_RESEARCH_OPEN_CATEGORY_50,
        _ => true,
    };

    static RoyalsocietyItemInfo Row(Field field)
    {
        var name = Text(field.Text);
        var society = Territory.Instance.GetBuildInfo(KIND_BUILD_ROYALSOCIETY);
        // The table row of the society's present level and sublevel says which level the needed
        // building must have. It falls back to 0, which asks for nothing, when the society is not
        // built, the field has no need or the table has no row.
        var level = society == null || field.Needs == 0 ? 0
            : TableBuildingInfo.Instance.Get(KIND_BUILD_ROYALSOCIETY, society.i32Level, society.i32SubLevel)?.OpensAt(field.Value) ?? 0;
        // If the table asks for level 10 and the building stands at 8, the field is closed and
        // gets the condition text; at 10 it is open and the condition is null.
        var closed = Territory.Instance.GetBuildLevelFromKind(field.Needs) < level;
        return new(field.Group, name, Text(field.Text + "_DESC"), field.Icon, !closed ? null
            : string.Format(Text("ROYALSOCIETY_CATEGORY_UNLOCK_CONDITION" + (PublicMethod.IsGoldLevel(level) ? "_SLEVEL" : "")),
            name, Text($"BUILDING_KIND_{field.Needs}_NAME"), PublicUIMethod.GetConvertSLevel(level)));
    }

    /// <summary>The field that the player has most to do with: of the running research, of a quest, or the one seen last.</summary>
    static Group First
    {
        get
        {
            if (Tree.GetWorkSkill()?.Look is { } running) return running._group;
            // The quest's value means different things by its kind: for UPGRADE_RESEARCH it is a
            // research whose field is looked up, for RESEARCH_PROGRESS it is the field itself.
            // Anything else, or an unknown research, falls back to the field seen last.
            return QuestManager.Instance.RecommandQuest is not { } quest ? Last : (eEVENTCONDITION_TYPE)quest.ConditionKind switch
            {
                eEVENTCONDITION_TYPE.UPGRADE_RESEARCH => TableRoyalSocietyUIInfo.Instance.Get(quest.ConditionValue)?._group ?? Last,
                eEVENTCONDITION_TYPE.RESEARCH_PROGRESS => (Group)quest.ConditionValue,
                _ => Last,
            };
        }
    }

    static Group Last => (Group)Prefs.GetInt(LastGroup);

    /// <summary>
    /// One research below its highest level is enough, whether or not its conditions are met.
    /// </summary>
    static bool HasMore(Group group) => TableRoyalSocietyUIInfo.Instance.GetAll().Values
        .Any(row => row._group == group && Tree.GetLevel(row._kind) < TableRoyalSocietyInfo.Instance.GetMaxLevel(row._kind));

    void ShowChosen(RoyalsocietyItemInfo row)
    {
        SetSprite(Components.Plane003, row.image);
        SetSpriteGray(Components.Plane003, row.condition != null);
        SetSpriteGray(Components.Button_Page, row.condition != null);
        SetText(Components.Label_Catagory, row.name);
        // A closed field tells what it waits for in place of its description.
        SetText(Components.Label_Detail, row.condition ?? row.desc);
        Refresh();
        // Refresh leaves the discount alone, so it is brought up to date separately for the new
        // field.
        RefreshEventUI();
    }

    /// <summary>The first tap turns to the field, the next one opens its tree.</summary>
    public void ClickPage(RoyalsocietyItemInfo row)
    {
        AudioManager.Instance.PlayUI(null, "SFX_T_LoreCollection", AudioManager.ePlayType.OVERLAP);
        // Worked out before the choice changes below, or the first tap would already open the
        // tree. With Troop chosen, a tap on Ship just chooses it and a second opens its tree; a
        // closed field never gets past the choice. Button_Page passes the chosen row itself, so it
        // opens an open field at once. Rows are compared by reference, so row has to come from the
        // grid's own data.
        var opens = row == Chosen && row.condition == null;
        if (row.condition != null) TutorialManager.Instance.ResetCurrentGuide();
        Prefs.Set(LastGroup, (int)row.group);
        if (!opens)
        {
            _grid.Choose(row);
            _grid.CenterOnTarget(row);
            return;
        }
        TutorialManager.Instance.OnClear(TutorialStep_Type.ROYALSOCIETY);
        TellLesson(GridItem_Royalsociety.Components.Button_Round);
        MainRoyalTreeDlg.OpenTreeDlg(row.group);
    }

    public void FocusToGroup(Group group)
    {
        // A field that is not listed changes neither the choice nor the remembered group.
        if (_grid.FirstOrDefault(row => row.group == group) is not { } row) return;
        Prefs.Set(LastGroup, (int)group);
        _grid.Choose(row);
        _grid.JumpOnTarget(row, center: true);
    }

    // ---- how far it has got

    public override void Refresh()
    {
        if (Chosen == null) return;
        // Both the work and the tree's research are needed; with one missing, the form falls back
        // to the progress of the field.
        var running = Work == null ? null : Tree.GetWorkSkill();
        SetActive(Components.Label_ResearchName, running != null);
        SetActive(Components.Label_Achievement, running == null);
        if (running != null)
        {
            SetText(Components.Label_ResearchName, PublicUIMethod.GetLevelAndName(running.Level + 1, Text(running.Look?._name ?? "")));
            UpdateWork();
            // Leaves here so that the share learned does not overwrite the time and bar that
            // UpdateWork has just set.
            return;
        }
        var learned = Tree.GetLearnedCount((NrRoaySocietyDataInfo.Group)(int)Chosen.group);
        var total = TableRoyalSocietyInfo.Instance.GetTotalElemCount((int)Chosen.group, PublicMethod.GetMaxBuildLevelFromServerAge());
        var isHigh = NrRoaySocietyDataInfo.IsHigh((int)Chosen.group);
        // 18 learned of 40 give 0.45 and the text "45%". A total of 0 would divide by zero, so the
        // share is 0 then. High fields also keep an empty bar and show the plain number learned.
        var share = total == 0 || isHigh ? 0 : learned / (float)total;
        SetProgressBarValue(Components.Slider_Gauge, share);
        SetText(Components.Label_TimeLeft, isHigh ? Text("UI_ROYALSOCIETY_LEARNED", learned)
            : string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{share * 100:0.#}%"));
    }

    void UpdateWork()
    {
        // Without a running work the label and gauge belong to Refresh, so this timed call leaves
        // them untouched.
        if (!Visible || Work is not { } work) return;
        var left = work.Left;
        SetText(Components.Label_TimeLeft, PublicMethod.TimeToString(left));
        SetProgressBarValue(Components.Slider_Gauge, work.Done);
    }

    // ---- events and offers

    /// <summary>How long an event still makes this field cheaper.</summary>
    public void RefreshEventUI()
    {
        if (Chosen == null) return;
        var left = ServerClock.UtcLeft(User.Instance.Discounts.ResearchDiscountEndTime((int)Chosen.group));
        var discount = left > 0 ? User.Instance.Discounts.ResearchDiscountValue((int)Chosen.group) : 0;
        // The layout is redone when the line appears or disappears, not on each timed call.
        if (IsActive(Components.Detail2) != discount > 0)
        {
            SetActive(Components.Detail2, discount > 0);
            Node.Get<Cell>()?.Lay();
        }
        // The value is in hundredths of a percent and shown whole: 1500 gives 15. Math.Round takes
        // halves to the even number, so 1250 gives 12.
        if (discount > 0)
            SetText(Components.Label_Detail2,
                string.Format(Text("EVENT_KIND_15_TITLE"), PublicMethod.TimeToString(left), Math.Round(discount / 100.0)));
    }

    void ShowOffers()
    {
        var hint = User.Instance.PackageShop.GetHint(Offers);
        // The button follows the hint both ways, so an offer that has ended takes it away again.
        SetActive(Components.Button_PackageRecommend, hint != "");
        SetText(Components.Label_PackageShop, Text("UI_RECOMMEND_PACKAGE"));
        SetText(Components.Label_RecommendNotice, hint);
    }
}
