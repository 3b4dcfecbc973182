using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>The lord's skills: three schools in each of four presets, of which one is in force.</summary>
public sealed class LordTreeDlg2 : UIForm
{
    public enum Components
    {
        Button_Return, Button_I, Button_II, Button_III, Button_IV, On_I, On_II, On_III, On_IV, Off_I, Off_II, Off_III, Off_IV,
        New_NoticeAlarm1, New_NoticeAlarm2, New_NoticeAlarm3, New_NoticeAlarm4, Label_AlarmNum1, Label_AlarmNum2, Label_AlarmNum3,
        Label_AlarmNum4,
        Button_Pirates, Button_Ship, Button_Management, On_Pirates, On_Ship, On_Management, Label_PiratesPoint, Label_ShipPoint,
        Label_ManagementPoint, Sprite_InForce1, Sprite_InForce2, Sprite_InForce3, Sprite_InForce4,
        ScrollView, Button_Group, Button_Reset, Button_Confirm, Label_Confirm,
    }

    const int Presets = 4, Categories = 3;

    readonly List<LordSkillButton> _treeButtons = [];
    /// <summary>Those that can be learned, as the player last saw it.</summary>
    readonly HashSet<LordSkillButton> _open = [];
    int _category = 1;

    /// <summary>The preset on show, which need not be the one in force.</summary>
    public byte SelectPresetNum { get; private set; }

    static User Player => User.Instance;
    /// <summary>One preset comes with the lord, the others all at once.</summary>
    static bool OwnsPresets => Player.Presets.MaxSkillPresetCount > 1;

    public override eGameEvent[] updateEventIDs => [eGameEvent.UserLordInfoUpdated];

    public override void BindUIEvents()
    {
        for (var i = 0; i < Presets; i++)
        {
            var preset = (byte)i;
            BindButton(Components.Button_I + i, () => OnClick_Button_Tab(preset));
        }
        for (var i = 0; i < Categories; i++)
        {
            var category = i + 1;
            BindButton(Components.Button_Pirates + i, () => Show(SelectPresetNum, category));
        }
        BindButton(Components.Button_Reset, OnClick_Reset);
        BindButton(Components.Button_Confirm, OnClick_Confirm);
    }

    public override void Open(UIForm[]? prevUIForms)
    {
        base.Open(prevUIForms);
        Show(Player.Presets.m_CurSkillPresetNum, 1);
        Call(ShowCoolTime, 0, 1);
    }

    void OnClick_Button_Tab(byte preset)
    {
        if (preset == SelectPresetNum) return;
        if (OwnsPresets) Show(preset, 1);
        else
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), Text("UI_CAPTAIN_NATURE_PURCHASE_BOX_NOTICE"),
                Text("UI_SHOP_BUTTON_ENTER_SHOP"), GoShopping, Text("UI_COMMON_CONFIRM_CANCEL"));
    }

    static void GoShopping()
    {
        const int Offers = 8;
        if (PublicMethod.IsBattleRoyalServer()) Refuse("UI_COMBINE_SERVER_BATTLE_NOT_FUNCTION");
        else Player.PackageShop.Go(new(SubGroup: Offers));
    }

    void Show(byte preset, int category)
    {
        (SelectPresetNum, _category) = (preset, category);
        for (var i = 0; i < Presets; i++)
        {
            SetActive(Components.On_I + i, i == preset);
            SetActive(Components.Off_I + i, i != preset);
        }
        for (var i = 0; i < Categories; i++) SetActive(Components.On_Pirates + i, i + 1 == category);
        Grow();
        Refresh();
        Focus(Prefs.GetInt(LastOf(preset, category)));
    }

    public override void CloseProcess()
    {
        base.CloseProcess();
        Clear();
    }

    void Clear()
    {
        foreach (var skill in _treeButtons) skill.Remove();
        _treeButtons.Clear();
        _open.Clear();
    }

    void Grow()
    {
        Clear();
        if (GetGameObject(Components.Button_Group) is not { } ground) return;
        var rows = TableLordSkillUIInfo.Instance.GetAll().Values.Where(row => row._category == _category).ToList();
        TreeGround.Prepare(ground, rows.Count == 0 ? 1 : rows.Max(row => row._positionY) + 1);
        foreach (var row in rows)
            if (Player.lordSkillTree[SelectPresetNum].AddSkill(row._kind, 0, false) is { } skill
                && LordSkillButton.Plant(ground, this, row, skill) is { } button) _treeButtons.Add(button);
        _open.UnionWith(_treeButtons.Where(button => button.IsOpen));
        Node.Get<Cell>()?.Lay();
    }

    // ---- which skill is in view

    static string LastOf(byte preset, int category) => $"LordSkill_{Player.UID}_{preset}_{category - 1}";

    /// <summary>The tree opens at this skill the next time.</summary>
    public static void Remember(byte preset, NrLordSkillUIDataInfo skill) => Prefs.Set(LastOf(preset, skill._category), skill._kind);

    /// <summary>Brings a skill into view, or the lowest that is learned.</summary>
    void Focus(int kind)
    {
        var view = GetControl<ScrollView>(Components.ScrollView);
        view.ResetPosition();
        if ((_treeButtons.Find(button => button.Row._kind == kind)
            ?? _treeButtons.Where(button => button.Level > 0).MaxBy(button => button.Row._positionY)) is not { } shown) return;
        view.MoveRelative(new(0, shown.Row._positionY * TreeGround.RowHeight, 0));
        view.RestrictWithinBounds(instant: true, horizontal: false);
    }

    /// <summary>Skills that can be learned from now on catch the eye.</summary>
    void ShowOpened()
    {
        const float Lasts = 2;
        var opened = _treeButtons.FindAll(button => button.IsOpen && _open.Add(button));
        if (opened.Count == 0) return;
        UIFormManager.Instance.CloseUIForm<LordSkillDetailDlg2>();
        Focus(opened[0].Row._kind);
        foreach (var button in opened) FXManager.Instance.AcquireInstanceManaged(KIND_OBJ.FX_UI_LordSkillUnlock, button.Node, Lasts);
    }

    public override void Refresh()
    {
        foreach (var button in _treeButtons) button.Show();
        ShowOpened();
        for (var i = 0; i < Categories; i++)
            SetText(Components.Label_PiratesPoint + i, Player.LORD.GetSkillPoint(i, SelectPresetNum), true);
        for (var i = 0; i < Presets; i++)
        {
            // A page that the player has never written on has nothing to remind him of.
            var (points, all) = (Player.LORD.RemainSkillPoint(i), Player.LORD.GetTotalSkillPoint());
            if (i != Player.Presets.m_CurSkillPresetNum && points == all) points = 0;
            SetActive(Components.New_NoticeAlarm1 + i, points > 0);
            SetText(Components.Label_AlarmNum1 + i, points > 99 ? "99+" : points.ToString());
            SetActive(Components.Sprite_InForce1 + i, OwnsPresets && i == Player.Presets.m_CurSkillPresetNum);
        }
        ShowCoolTime();
    }

    // ---- the preset in force

    static long CoolTime =>
        Player.Presets.m_nSkillPresetCoolTime == 0 ? 0
        : Math.Max(0, Player.Presets.m_nSkillPresetCoolTime + TableConstData.Instance.CONST_LORD_SKILL_CHANGE_COOLTIME - ServerClock.Utc);

    void ShowCoolTime()
    {
        var (inForce, wait) = (SelectPresetNum == Player.Presets.m_CurSkillPresetNum, CoolTime);
        SetText(Components.Label_Confirm, inForce ? Text("UI_CAPTAIN_NATURE_BUTTON_03") : wait > 0 ? PublicMethod.TimeToString(wait)
            : Text("UI_CAPTAIN_NATURE_BUTTON_02"));
        SetSpriteGray(Components.Button_Confirm, inForce || wait > 0);
    }

    void OnClick_Confirm()
    {
        if (SelectPresetNum == Player.Presets.m_CurSkillPresetNum || CoolTime > 0)
        {
            PublicSoundMethod.PlayClickFail();
            return;
        }
        Ask(b => b.GS_LORD_SKILL_PRESET_NUM_SET_REQ(SelectPresetNum));
    }

    // ---- all points back

    void OnClick_Reset()
    {
        var (lord, preset) = (Player.LORD, SelectPresetNum);
        if (lord.RemainSkillPoint(preset) == lord.GetTotalSkillPoint()
            || TableItemInfo.Instance.Get(ITEM_LORD_SKILL_INIT) is not { } draught)
        {
            Refuse("ERROR_ABILITYINFO_RESET_FAIL_MESSAGE");
            return;
        }
        for (var i = 1; i <= Categories; i++) Prefs.Set(LastOf(preset, i), 0);
        var (title, text) =
            (Text("UI_ABILITYINFO_CONFRIM_RESET_TITLE"),
                string.Format(Text("UI_ABILITYINFO_CONFRIM_RESET"), PublicMethod.GetLordSkillPresetString(preset)));
        var held = Inventory.Instance.GetItemKindNum(ITEM_LORD_SKILL_INIT);
        // The draught names no preset: it works on the one in force.
        if (held > 0 && preset == Player.Presets.m_CurSkillPresetNum)
        {
            PublicUIMethod.SetMessageBox(title, Text("UI_COMMON_TAKES_ONE", text, Text(draught.itemName)),
                Text("UI_COMMON_CLEAR_SETTING"), () =>
                SendBytes(b => b.GS_ITEM_USE_REQ(UseItem: b.USE_ITEM(ITEM_LORD_SKILL_INIT, 1, held))), Text("UI_COMMON_CONFIRM_CANCEL"));
            return;
        }
        var price = (long)draught.GoldPrice;
        UIFormManager.Instance.OpenUIForm<MessageBoxDlg>()?.SetPurchase(title, text, price, eRESOURCE_TYPE.eGOLDMINE,
            Text("UI_COMMON_CLEAR_SETTING"), () =>
        {
            if (!Player.IsEnoughGold(price)) PublicUIMethod.WarningEnoughGold(price);
            else SendBytes(b => b.GS_LORDSKILL_INIT_GOLD_REQ(Player.Gold, price, preset));
        });
    }
}
