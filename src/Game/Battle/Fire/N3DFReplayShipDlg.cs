namespace GaleHarbour;

/// <summary>
/// A ship's plate in the replay: her side, navigator, hull, crew, how soon she acts, and what helps or harms her for some turns.
/// </summary>
public sealed class N3DFReplayShipDlg : UIForm
{
    public enum Components
    {
        ChiefNavigator, DM_FX_NavigatorRank, Sprite_Ring_L_01, Sprite_Ship,
        Attacker, Slider_Attacker_01, Slider_Attacker_02, Defender, Slider_Defender_01, Slider_Defender_02,
        Slider_Turn, Label_EmptyGunpowder,
    }

    const int MostIcons = 10;
    static readonly Color Helps = Color.Hex("5EA8FF"), Harms = Color.Hex("FF6A55");

    readonly List<ReplayUISkillIcon> _icons = [];
    Camera? _camera;
    bool _own;

    public void Init(Camera camera, bool own, CombatShip ship)
    {
        (_camera, _own) = (camera, own);
        SetActive(Components.Attacker, own);
        SetActive(Components.Defender, !own);
        SetText(Components.Label_EmptyGunpowder, Text("UI_REPLAY_NOGUNPOWDER"));
        var mate = TableShipMateInfo.Instance.Get(ship.m_mateKind);
        SetActive(Components.ChiefNavigator, mate != null);
        SetBorder_ShipMate(Components.DM_FX_NavigatorRank, ship.m_ShipMateBorderType);
        if (mate != null)
        {
            SetPortrait_ShipMate(Components.Sprite_Ship, mate.mateKind);
            SetSpriteColor(Components.Sprite_Ring_L_01, PublicUIMethod.MateAttrColorList[(int)mate.mateAttribute]);
        }
        ShowIcons();
    }

    /// <summary>Shares of the hull and of the crew.</summary>
    public void setSliderValue(float hull, float crew)
    {
        SetSlider(_own ? Components.Slider_Attacker_01 : Components.Slider_Defender_01, hull);
        SetSlider(_own ? Components.Slider_Attacker_02 : Components.Slider_Defender_02, crew);
    }

    public void setCountGunPower(int left) => SetActive(Components.Label_EmptyGunpowder, left < 1);
    public void updateStaminaGage(float ratio) => SetSlider(Components.Slider_Turn, ratio);

    /// <summary>
    /// An effect that she has already shows its new turns; damage and healing over time add up, as far as the rules allow.
    /// </summary>
    /// <param name="turnCnt">0 for what lasts as long as the fight.</param>
    public void setSkillIcon(eBATTLE_EFFECT effType, bool isDeBuff, bool isDotBuff, string icon, int turnCnt)
    {
        var same = _icons.FindAll(known => known.effType == effType && known.isDeBuff == isDeBuff);
        var rules = TableConstData.Instance;
        if (!isDotBuff && same.Count > 0) same[0].turnCnt = same[0].turnCnt > 0 ? turnCnt : 0;
        else if (_icons.Count < MostIcons && (!isDotBuff
            || same.Count < (isDeBuff ? rules.CONST_BATTLE_SKILL_MAX_NUM_DAMAGE_PER_TURNS
                : rules.CONST_BATTLE_SKILL_MAX_NUM_HEAL_PER_TURNS)))
            _icons.Add(new() { effType = effType, isDeBuff = isDeBuff, isDotBuff = isDotBuff, Icon = icon, turnCnt = turnCnt });
        ShowIcons();
    }

    /// <summary>What acts every turn has done so once more.</summary>
    public void UpdateDotBuff()
    {
        foreach (var icon in _icons)
            if (icon.isDotBuff) icon.turnCnt--;
        _icons.RemoveAll(icon => icon.isDotBuff && icon.turnCnt < 1);
        ShowIcons();
    }

    public void removeBuffIcon(eBATTLE_EFFECT effType, bool isDeBuff)
    {
        var gone = _icons.FindIndex(icon => icon.effType == effType && icon.isDeBuff == isDeBuff);
        if (gone >= 0) _icons.RemoveAt(gone);
        ShowIcons();
    }

    void ShowIcons()
    {
        for (var i = 1; i <= MostIcons; i++)
        {
            if (GetGameObject($"BuffIcon{i:00}") is not { } slot) return;
            slot.On = i <= _icons.Count;
            if (!slot.On) continue;
            var icon = _icons[i - 1];
            GetControl<Sprite>($"Sprite_BuffIcon{i:00}").SpriteName = icon.Icon;
            GetControl<Sprite>($"Sprite_BuffBack{i:00}").Color = icon.isDeBuff ? Harms : Helps;
            GetControl<Label>($"Label_BuffTurn{i:00}").Text = icon.turnCnt > 0 ? icon.turnCnt.ToString() : "";
        }
    }

    protected override void LateFrame() => FireSign.Face(Node, _camera);
}
