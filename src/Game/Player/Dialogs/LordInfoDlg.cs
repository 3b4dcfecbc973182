using static GaleHarbour.Things;

namespace GaleHarbour;

/// <summary>The player's lord: looks, level, stamina, what he wears, and the ways to everything about him.</summary>
public sealed class LordInfoDlg : UIForm
{
    public enum Components
    {
        Button_Return, Button_Question, Button_Tier, Tooltip, Label_Tooltip, Label_LordName, Sprite_Portrait, Label_Level, Label_Power,
        Label_SetBuffName, Label_Power1, Label_Power2, Label_Power3, Label_Power4, Label_Power5, Label_Power6, Button_Rename, Button_Change,
        Slider_EXP, Label_ExpRate, Slider_Stamina, Label_StaminaRate, Slider_Plunder, Label_PlunderNum,
        Head, Body, Hand, Foot, Weapon, Accessory, Sprite_Head, Sprite_Body, Sprite_Hand, Sprite_Foot, Sprite_Weapon, Sprite_Accessory,
        Sprite_Grade1, Sprite_Grade2, Sprite_Grade3, Sprite_Grade4, Sprite_Grade5, Sprite_Grade6, Label_equip_Level_1, Label_equip_Level_2,
        Label_equip_Level_3, Label_equip_Level_4, Label_equip_Level_5, Label_equip_Level_6,
        Button_LordInfo, Button_Skill, Label_Skill, Complete_NumChallenge, Label_Complete_NumChallenge, Notice_Number, Label_Noticel_Number,
        Button_Masters, Button_Navigators, Button_Effects, Button_Quests, Button_Vip, Button_Option,
        Page, Button_Black1, Button_Black2, Button_Black3, Button_Black4, Button_Black5, Button_Black6, Button_Black7, Button_On1,
        Button_On2, Button_On3, Button_On4, Button_On5, Button_On6, Button_On7,
        Locked1, Locked2, Locked3, Locked4, Locked5, Locked6, Locked7,
        Worn1, Worn2, Worn3, Worn4, Worn5, Worn6, Worn7,
    }

    public const int Slots = 6;
    const int Presets = 7;

    /// <summary>What an empty slot shows, by type from 1 on.</summary>
    static readonly string[] _empty = ["helmet", "armour", "glove", "boot", "sword", "ring"];
    static readonly Color Free = Color.Hex("C9B48A");

    /// <summary>So long the player can go on choosing before a set is put on.</summary>
    const float Pause = 2;

    byte _chosen;
    bool _fills;

    static Lord LORD => User.Instance.LORD;

    /// <summary>The set on show: the one that he wears, unless the player has chosen another.</summary>
    byte Preset => _chosen != 0 ? _chosen : User.Instance.Presets.m_CurEquipPresetNum;
    bool Wears => Preset == User.Instance.Presets.m_CurEquipPresetNum;

    public override eGameEvent[] updateEventIDs =>
        [eGameEvent.UserLordInfoUpdated, eGameEvent.ChangeEquipPreset, eGameEvent.BattlePowerUpdated];

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Return, clicked =>
        {
            TellLesson(clicked);
            Close();
        });
        BindButton(Components.Button_Question, () =>
            PublicUIMethod.OpenHelpDlg(Text("UI_LORD_HELP_TITLE"), Text("UI_LORD_HELP"), "helmet"));
        Leads<FastLordSkillStatusDlg>(Components.Button_LordInfo);
        Leads<LordTreeDlg2>(Components.Button_Skill);
        Leads<MasterLvDlg>(Components.Button_Masters);
        BindButton(Components.Button_Navigators, () =>
        {
            Close();
            GameMain.Instance.Run(PublicMethod.CoSetRookCameraPos("icon_Sailer_Management"));   // he knows where they are
        });
        Leads<BaseBuffDlg>(Components.Button_Effects);
        Leads<LordPortraitDlg>(Components.Button_Change);
        BindButton(Components.Button_Rename, clicked =>
        {
            TellLesson(clicked);
            if (PublicMethod.IsBattleRoyalServer()) PublicUIMethod.ShowAlarmUnsupportedFuncByBattleRoyal();
            else UIFormManager.Instance.OpenUIForm<LordReNameDlg>();
        });
        Leads<TansyDlg>(Components.Button_Quests);
        Leads<VIPDlg2>(Components.Button_Vip);
        BindButton(Components.Button_Option, () => OptionMainDlg.OpenMenu());
        BindButton(Components.Button_Tier, () => EquipmentTierInfoDlg3.ShowSet(Wears ? (byte)0 : Preset));
        for (var i = 0; i < Slots; i++)
        {
            var type = i + 1;
            BindButton(Components.Head + i, () => Click_Equip(type));
            Listener.On(GetGameObject(Components.Head + i)!).Tooltip = (_, on) => ShowTooltip(on ? Shown(type) : null);
        }
        for (var i = 0; i < Presets; i++)
        {
            var preset = (byte)(i + 1);
            BindButton(Components.Button_Black1 + i, () => Click_EquipPresetBead(preset));
        }
    }

    /// <summary>Another dialog takes this one's place, which comes back when it closes.</summary>
    void Leads<T>(Components button) where T : UIForm => BindButton(button, clicked =>
    {
        if (!PublicMethod.IsValidBattleRoyalUser()) return;
        TellLesson(clicked);
        PutOn();
        UIFormManager.Instance.GetUIForm<T>()?.Open([this]);
    });

    public override void Open()
    {
        base.Open();
        (_chosen, _fills) = (0, false);
        User.Instance.Presets.CheckEquipPresetInfoValid();
        User.Instance.Presets.CheckSkillPresetInfoValid();
        Refresh();
        Call(ShowStamina, 0, 1);
    }

    public override void Refresh()
    {
        SetText(Components.Label_LordName, LORD.GetName());
        SetText(Components.Label_Level, PublicUIMethod.GetLevelString(LORD.GetLevel()));
        SetText(Components.Label_Power, LORD.GetBattlePower(), true);
        for (var kind = BattlePower_Kind.SHIP; kind <= BattlePower_Kind.RESERCH; kind++)
            SetText(Components.Label_Power1 + (kind - BattlePower_Kind.SHIP), LORD.GetBattlePowerByKind(kind), true);
        SetPortrait_Lord(Components.Sprite_Portrait, LORD.GetImage());
        Bar(Components.Slider_EXP, Components.Label_ExpRate, LORD.expRate, LORD.GetCurrentExp(), LORD.GetMaxExp());
        Bar(Components.Slider_Plunder, Components.Label_PlunderNum, LORD.sackRate, LORD.GetSack(), LORD.GetMaxSack());
        var points = LORD.RemainSkillPoint(User.Instance.Presets.m_CurSkillPresetNum);
        Grey(Components.Button_Navigators, !PublicMethod.CheckShipMateUnLock());
        SetActive(Components.Notice_Number, points > 0);
        SetText(Components.Label_Noticel_Number, points > 99 ? "99+" : points.ToString());
        SetText(Components.Label_Skill, User.Instance.Presets.MaxSkillPresetCount < 2 ? Text("UI_LORD_BUTTON_SKILL_UI")
            : $"{Text("UI_LORD_BUTTON_SKILL_UI")} {PublicMethod.GetLordSkillPresetString(User.Instance.Presets.m_CurSkillPresetNum)}");
        var done = QuestManager.Instance.ChallengeQuestList.CompleteCount();
        SetActive(Components.Complete_NumChallenge, done > 0);
        SetText(Components.Label_Complete_NumChallenge, done.ToString());
        for (var i = 0; i < Slots; i++) ShowSlot(i);
        ShowSet();
        ShowPresets();
    }

    void ShowStamina() => Bar(Components.Slider_Stamina, Components.Label_StaminaRate, LORD.staminaRate, LORD.GetStamina(),
        LORD.GetMaxStamina());

    void Bar(Components bar, Components label, float rate, long now, long most)
    {
        SetSlider(bar, rate);
        SetText(label, $"{now:N0}/{most:N0}");
    }

    // ---- what he wears

    EQUIPMENT_INFO? Shown(int slotType) => Wears ? Inventory.Instance.GetEquipment(LORD.GetSlotItem(slotType))
        : Inventory.Instance.GetEquipments().Find(piece => piece._presetNum == Preset && piece._type == slotType);

    /// <summary>While the player rests on a piece it tells what it does.</summary>
    void ShowTooltip(EQUIPMENT_INFO? piece)
    {
        SetActive(Components.Tooltip, piece != null);
        if (piece == null) return;
        SetText(Components.Label_Tooltip, string.Join('\n',
            [$"[b]{piece.FullName()}[/b]", .. piece.Options().Select(option => $"{option.Name} [95D23E]{option.Value}[-]")]));
        GetGameObject(Components.Tooltip)?.Get<Cell>()?.Lay();
    }

    /// <summary>What he has just been given shines, and the set that it makes is told of here.</summary>
    public void ShowPutOn(int slotType)
    {
        if (slotType is < 1 or > Slots) return;
        FXManager.Instance.AcquireInstance(KIND_OBJ.FX_UI_Equipment_Mounting, GetGameObject(Components.Head + slotType - 1));
        if (UIFormManager.Instance.FindUIForm<PopUpSetBuffDlg>() is not { } covered) return;
        covered.IsPlayTweenOpenClose = ePlayTween.SkipTween;
        covered.Close();
        if (PublicMethod.CheckValidSetBuffTier(out var set, out var tier)) PopUpSetBuffDlg.ShowBuffInfo(set, tier);
    }

    /// <summary>
    /// The set that most of what he wears belongs to, and the tier whose effects a full one gives; or that he is about to put on another.
    /// </summary>
    void ShowSet()
    {
        if (!Wears)
        {
            SetText(Components.Label_SetBuffName, string.Format(Text("UI_LORD_SET_GOES_ON"), Preset));
            return;
        }
        var set = PublicMethod.CheckBestSetBuff_Preset(Preset, out var kind) ? TableCraftEquipmentSetInfo.Instance.Get(kind) : null;
        var tier = PublicMethod.CheckValidSetBuffTier(out _, out var full)
            ? $", {string.Format(Text("UI_TEXT_SET_BUFF_ACTIVE"), full)}" : "";
        SetText(Components.Label_SetBuffName, set == null ? "" : set.Title() + tier);
    }

    void ShowSlot(int slot)
    {
        var piece = Shown(slot + 1);
        ShowPiece(this, Components.Sprite_Head + slot, Components.Sprite_Grade1 + slot, slot, piece?._kind ?? 0, piece?._grade ?? 0);
        SetText(Components.Label_equip_Level_1 + slot,
            piece == null ? "" : piece.LevelText() + (piece.GetTotalGrowPoint() is > 0 and var grown ? $" +{grown}" : ""));
    }

    /// <summary>Shows what a lord wears in a slot; kind 0 is nothing.</summary>
    public static void ShowPiece(BoundPart form, Enum picture, Enum ground, int slot, int kind, int grade)
    {
        var item = TableItemInfo.Instance.Get(kind);
        if (item == null) form.SetSprite(picture, _empty[slot]);
        else form.SetSprite(picture, item.atlasName, item.itemIcon);
        form.SetSpriteGray(picture, item == null);
        form.SetSpriteColor(ground, item == null ? Free : PublicUIMethod.GetEquipmentGradeColor(grade));
        form.GetGameObject(picture)?.GetOrAdd<TierGlow>().Show(item == null ? 0 : grade);
    }

    void Click_Equip(int slotType)
    {
        if (!PublicMethod.IsValidBattleRoyalUser()) return;
        if (!Inventory.Instance.HasEquipableEquipment(slotType, Preset))
        {
            Refuse("ERROR_WORKSHOP_DO_NOT_HAVE_EQUIPMENT");
            return;
        }
        (_fills, var preset) = (true, Preset);
        Close();
        UIFormManager.Instance.GetUIForm<MainItemDlg>()?.OpenForLord((SLOT_TYPE)slotType, preset);
    }

    /// <summary>Sets of equipment that are changed with one tap.</summary>
    void ShowPresets()
    {
        var user = User.Instance;
        SetActive(Components.Page, user.Presets.IsUserEquipPresetValid());
        for (var i = 0; i < Presets; i++)
        {
            SetActive(Components.Locked1 + i, i >= user.Presets.MaxEquipPresetCount);
            SetActive(Components.Button_On1 + i, i + 1 == Preset);
            SetActive(Components.Worn1 + i, i + 1 == user.Presets.m_CurEquipPresetNum && user.Presets.MaxEquipPresetCount > 1);
        }
        GetGameObject(Components.Page)?.Get<Cell>()?.Lay();
    }

    void Click_EquipPresetBead(byte preset)
    {
        if (preset > User.Instance.Presets.MaxEquipPresetCount) PurchaseConfirmDlg.Open(WardrobeKey);
        else ShowPreset(preset);
    }

    /// <summary>Shows another set. He puts it on when the player stays with it.</summary>
    public void ShowPreset(byte preset)
    {
        _chosen = preset;
        Refresh();
        CancelCall(PutOn);
        Call(PutOn, Pause);
    }

    void PutOn()
    {
        CancelCall(PutOn);
        if (_chosen != 0 && _chosen != User.Instance.Presets.m_CurEquipPresetNum) SendBytes(b => b.GS_EQUIPMENT_PRESET_SET_REQ(_chosen));
    }

    public override void Close_End()
    {
        base.Close_End();
        if (_fills) CancelCall(PutOn);   // the bag leads back here
        else PutOn();
    }
}
