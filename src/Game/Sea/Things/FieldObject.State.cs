namespace GaleHarbour;

// What the model shows of what is known.
public sealed partial class FieldObject
{
    static readonly Color _mine = Color.Hex("3CEA3D"), _allies = Color.Hex("0095FF"), _enemies = Color.Hex("FF4949");

    /// <summary>A tale has set it on fire, whatever its record says.</summary>
    bool _burns;
    bool _displayFlag = true, _isFaint;

    /// <summary>Takes over what is news but does not change the look.</summary>
    internal void Keep(in FieldObjBuilder builder)
    {
        var status = _build.fieldObjStatus;
        _build = builder with { size = _build.size };
        if (status != builder.fieldObjStatus) UpdateFlag();
    }

    /// <summary>Shows a newer record.</summary>
    public void UpdateState(FieldObjBuilder builder)
    {
        var (before, size) = (_build, _build.size);
        builder.PrevHP = builder.isWorldBoss && before.isWorldBoss && before.CurHP > builder.CurHP && _model != null ? before.CurHP : 0;
        _build = builder with { size = size };
        updateComposit = false;
        if (_model == null) return;
        if (_model.Get<RecycleProp>()?.kind != ModelKind)
        {
            HideModel();
            ShowModel();
        }
        else Refresh();
        if (!before.cell.fire && builder.cell.fire) Explode();
        if (!before.cell.shield && builder.cell.shield && !before.cell.assault && builder.occupancy == Occupancy.Isle
            && builder.uid != User.Instance.UID) AudioManager.Instance.PlayUI(null, "SFX_C_UseBuff", AudioManager.ePlayType.FORCE);
    }

    public void UpdateState() => UpdateState(_build);

    void Refresh()
    {
        if (_model == null) return;
        if (_build.IsIsle) ShowIsle();
        else if (_build.occupancy == Occupancy.Monster)
        {
            Keep(KIND_OBJ.FX_Field_MonsterPower, "DM_FX_Buff", _build.level >= 3 && _build.level % 3 == 0
                && TableMonsterInfo.IsMonster(_build.ndtKind));
            SetMonsterBlend();
        }
        else if (_build.occupancy is Occupancy.RaidMonster or Occupancy.MermaidIsleRaidMonster)
        {
            Keep(KIND_OBJ.FX_Field_RaidMonsterPower, "DM_FX_Buff", !_build.isWorldBoss);
            if (_effects.TryGetValue(KIND_OBJ.FX_Field_RaidMonsterPower, out var aura)) ShowGrade(aura);
        }
        else if (_build.IsGuildBuilding)
        {
            Keep(KIND_OBJ.FX_Field_BuildConstruction, "DM_FX_Bottom", _build.level == 0);
            Keep(KIND_OBJ.FX_Field_ShipDurability01, "DM_FX_Bottom", _build.level > 0 && _build.durability < _build.maxDurability * 0.995);
            SetCannonTowerAngle(_build.aim);
            ShowWork();
        }
        ShowPlate();
        ShowGift();
        UpdateFlag();
    }

    /// <summary>The sign over a monster or an imperial isle that has something about it.</summary>
    FleetStateDlg? _gift;

    void ShowGift()
    {
        var carries = _build.occupancy == Occupancy.Monster || _build.IsIsle && _build.IsEmpireNPC;
        if (!carries || TableItemInfo.Instance.Get(_build.UnconditionalGiveItemKind) is not { } item)
        {
            HideGift();
            return;
        }
        _gift ??= UIFormManager.Instance.InstantiateUIForm3D_from_recycler<FleetStateDlg>(KIND_OBJ.UI_FleetStateDlg, Node);
        if (_build.IsIsle) _gift?.SetAiIsleIcon(item);
        else _gift?.SetMonsterIcon(item, _build.MultipleValue);
    }

    void HideGift()
    {
        if (Ok(_gift)) RecycleManager.Instance.ReleaseInstance(KindId.GetKindValue(KIND_OBJ.UI_FleetStateDlg), _gift.Node);
        _gift = null;
    }

    /// <summary>Whose owner is away with it, lies there like a shadow, without smoke and shield.</summary>
    void ShowIsle()
    {
        var (cell, isOut) =
            (_build.cell, PublicMethod.IsBattleRoyalServer()
                && _build.battleRoyalStatus == (int)eBATTLE_ROYAL_CHAR_STATUS.eBATTLE_ROYAL_CHAR_OUT && !_build.IsEmpireNPC);
        var shields = cell.shield && !_build.IsDeserted && !isOut;
        Keep(KIND_OBJ.FX_Field_CastleDamage, "DM_FX", (cell.fire || _burns) && !_build.IsDeserted, burns: true);
        Keep(KIND_OBJ.FX_Field_Protective_System, "DM_FX_Buff", shields && _build.IsShieldSystem);
        Keep(KIND_OBJ.FX_Field_Protective, "DM_FX_Buff", shields && !_build.IsShieldSystem);
        ShowRank();
        SetFaint(_build.IsDeserted);
        SetGray(isOut);
    }

    void ShowRank()
    {
        var rank = _build.fieldType == FieldType.STORY || _build.IsDeserted ? 0
            : PublicMethod.GetIsleRankEffect_RecyclerKind(_build.isleRankEffectKind);
        for (var kind = KIND_OBJ.FX_Field_CastleRank_Start + 1; kind < KIND_OBJ.FX_Field_CastleRank_End; kind++)
            Keep(kind, "DM_FX_Bottom", (int)kind == rank);
    }

    void SetFaint(bool faint)
    {
        if (_isFaint == faint || !Ok(_model)) return;
        _isFaint = faint;
        foreach (var part in (_model.Find("Center") ?? _model).AllBelow<MeshShow>(includeOff: true))
            if (part.Shared.Shader == Shader.Toon)
                part.Own = faint ? new Material(Shader.Alpha) { Color = Color.White.WithAlpha(0.5f) } : part.Shared;
    }

    void SetMonsterBlend()
    {
        var hide = MonsterHide.Of(_build.variation);
        foreach (var part in (_model!.Find("Center") ?? _model).AllBelow<MeshShow>(includeOff: true))
            if (part.Shared.Shader == Shader.Toon && (hide != Color.White || part.Overrides != null))
                (part.Overrides ??= new()).Set("_Color", hide);
    }

    void SetGray(bool gray)
    {
        foreach (var part in _model!.AllBelow<MeshShow>(includeOff: true))
            if (gray || part.Overrides != null) (part.Overrides ??= new()).Set("_IsGray", gray ? 1 : 0);
    }

    // ---- the sign before it

    void ShowPlate()
    {
        if (_plate == null)
        {
            // Models can bear a head-up as well as a sign of their own: it is for what many fight together, and where there is no sign.
            var isShared = _build.occupancy is Occupancy.RaidMonster or Occupancy.MermaidIsleRaidMonster;
            var (sign, headup) = (_model!.AllBelow<INamePlate>(includeOff: true).Find(plate => plate is not CastleInfoDlg),
                _model.Get<RecycleProp>()?.CastleInfoDlg);
            if (sign != null && (!isShared || headup == null)) _plate = sign;
            else if (headup != null) (_plate = headup.GetOrAdd<CastleInfoDlg>()).Owner = UIFormManager.Instance;
            if (_plate == null) return;
            _plate.Node.SetLayerDeep(Layers.C4);
        }
        _plate.SetField(_build);
        _build.PrevHP = 0;   // each blow is seen once
        _plate.SetTimeInfo(_timeInfo ?? (User.Instance.Marches.RallyAt(_build) is { } rally
            ? new(rally.CompleteTime, rally.i64TotalTime) : null));
    }

    public void _UpdateInfo()
    {
        if (_model != null) ShowPlate();
    }

    public void SetTimeInfo(TimeInfo? info)
    {
        _timeInfo = info;
        _UpdateInfo();
    }

    /// <summary>Who fights there is known from the fleets alone.</summary>
    public void UpdateJointBattleIcon() => _UpdateInfo();

    public void Rename(string title)
    {
        _build.title = title;
        _UpdateInfo();
    }

    /// <summary>Its name in the language that the player has chosen now.</summary>
    public void UpdateLanguage()
    {
        if (!string.IsNullOrEmpty(_build.titleTextKey))
            _build.title = _build is { IsGuildBuilding: true, fieldType: FieldType.PVP }
                ? PublicUIMethod.MergeGuildAndLrodName(_build.guidNickName, Text(_build.titleTextKey)) : Text(_build.titleTextKey);
        _UpdateInfo();
    }

    // ---- the flag of who gathers there

    /// <summary>Nothing covers the place while the player looks at it from near.</summary>
    public bool DisplayFlag
    {
        get => _displayFlag;
        set
        {
            _displayFlag = value;
            UpdateFlag();
        }
    }

    public void UpdateStatus(eFIELD_OBJECT_STATUS status, int bonus)
    {
        (_build.fieldObjStatus, _build.ResourceBonusRatio) = (status, bonus);
        _UpdateInfo();
        UpdateFlag();
    }

    public void UpdateFlag()
    {
        if (OrNull(_model)?.Find("StatusFlag") is not { } flag) return;
        var color = GatherColor();
        flag.On = color != null && _displayFlag;
        if (color is { } seen && flag.Find("Cloth")?.Get<MeshShow>() is { } cloth) (cloth.Overrides ??= new()).Set("_Color", seen);
    }

    Color? GatherColor()
    {
        if (_build.fieldObjStatus == eFIELD_OBJECT_STATUS.eFIELD_OBJECT_STATUS_NONE) return null;
        if (FieldMapManager.Get(_build.fieldType)?.fManager.GetFieldResourceData(_build.x, _build.y) is not { } spot
            || spot.GetCollectLordCount() == 0) return null;
        return spot.IsMyCollect() ? _mine : spot.HasGuildMemberCollect(User.Instance.UID) ? _allies : _enemies;
    }
}
