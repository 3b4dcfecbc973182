using System.Collections;

namespace GaleHarbour;

// Fire, shields, blows, and how monsters come and go.
public sealed partial class FieldObject
{
    static readonly PerWorld<HashSet<int>> _reserveRaidDirectPos = new(() => []);

    /// <summary>What stays until it is taken away.</summary>
    readonly Dictionary<KIND_OBJ, Node> _effects = [];

    Node Place(string name) => OrNull(_model)?.Find(name) ?? Node;

    /// <summary>Attaches an effect, or takes it away.</summary>
    void Keep(KIND_OBJ kind, string place, bool shown, bool burns = false)
    {
        if (_effects.TryGetValue(kind, out var effect) == shown) return;
        if (!shown)
        {
            _effects.Remove(kind);
            FXManager.Instance.ReleaseInstance(kind, effect);
            return;
        }
        // Whom nobody can attack, and who burns, also sees who has switched effects off
        var tells = kind is KIND_OBJ.FX_Field_Protective or KIND_OBJ.FX_Field_Protective_System or KIND_OBJ.FX_Field_CastleDamage;
        if (FXManager.Instance.AcquireInstance(kind, Place(place), manageTimeLife: false, specificLayerID: tells ? Node.Layer : -1)
            is not { } made) return;
        _effects[kind] = made;
        if (burns)
            AudioManager.Instance.Play3DSound(made, "AMB_F_Burn", true, 2, 20, 1, AudioManager.eType.AMB, false, Falloff.Linear);
    }

    void ReleaseEffects()
    {
        foreach (var (kind, effect) in _effects) FXManager.Instance.ReleaseInstance(kind, effect);
        _effects.Clear();
    }

    /// <summary>An effect that is over by itself, at a place of the model.</summary>
    Node? Once(KIND_OBJ kind, string place, float scale = 1, float seconds = 0)
    {
        if (_model == null
            || FXManager.Instance.AcquireInstance(kind, null, time: seconds, specificLayerID: FXManager.LayerOf(Node)) is not { } effect)
            return null;
        (effect.Pos, effect.LocalScale) = (Place(place).Pos, new(scale));
        return effect;
    }

    public void CreateEffectBurst(string attachDumm) => Bang(Once(KIND_OBJ.FX_Field_CastleBurst, attachDumm));

    static void Bang(Node? burst)
    {
        if (burst != null)
            AudioManager.Instance.Play3DSound(burst, "SFX_B_Explosion", false, 1, 16, 1, AudioManager.eType.SFX, true,
                Falloff.Linear);
    }

    public void Explode() => CreateEffectBurst("DM_FX_Buff");
    public void SetFire()
    {
        _burns = true;
        Refresh();
    }

    public void SetTorpedoBomb() => Bang(Once(KIND_OBJ.FX_Field_TorpedoBomb, "DM_FX_Buff", 4));

    /// <summary>What many must fight together glows by its grade: found anywhere, rare, legendary.</summary>
    static readonly Color[] _grades = [Color.White, Color.Hex("5CE27A"), Color.Hex("B77BFF"), Color.Hex("FF9A3C")];

    void ShowGrade(Node? effect)
    {
        var grade = _build.occupancy == Occupancy.MermaidIsleRaidMonster ? 1 : TableMonsterInfo.GetRaidMonsterGrade(_build.ndtKind);
        foreach (var part in effect?.AllBelow<Fx>(includeOff: true) ?? []) part.Tint = _grades[grade];
    }

    /// <summary>Somebody has used something that lasts for a while.</summary>
    public void _AttachItemPeriodUsingEffect()
    {
        if (Once(KIND_OBJ.FX_Field_CastleBuff, "DM_FX", seconds: 2) is { } effect)
            AudioManager.Instance.PlaySFX(effect, "SFX_C_UseBuff", AudioManager.ePlayType.OVERLAP);
    }

    // ---- how monsters go; the map takes them away afterwards

    void Fades()
    {
        Keep(KIND_OBJ.FX_Field_MonsterPower, "", false);
        Keep(KIND_OBJ.FX_Field_RaidMonsterPower, "", false);
        if (_plate is { } plate) plate.Node.On = false;
    }

    public void _AttachMonsterDieEffect()
    {
        Fades();
        var isShip = _build.realKind == KindId.GetKindValue(KIND_OBJ.F_Monster_009)
            || _build.realKind == KindId.GetKindValue(KIND_OBJ.S_Boat_1)
            || _build.realKind >= KindId.GetKindValue(KIND_OBJ.F_Monster_021)
                && _build.realKind <= KindId.GetKindValue(KIND_OBJ.F_Monster_025);
        if (Once(isShip ? KIND_OBJ.FX_Field_ShipDie : KIND_OBJ.FX_Field_MonsterDie, "DM_FX") is { } effect)
            AudioManager.Instance.PlaySFX(effect, isShip ? "SFX_T_ShipWreck" : "SFX_F_MonsterDie", AudioManager.ePlayType.OVERLAP);
    }

    public void _AttachRaidMonsterUnSummonEffect()
    {
        Fades();
        ShowGrade(Once(KIND_OBJ.FX_Field_RaidDisappear, "DM_FX"));
    }

    public void _AttachWorldBossDieEffect()
    {
        Fades();
        Once(KIND_OBJ.FX_Field_MonsterDie, "DM_FX_Buff", 2);
    }

    public void WorldBossMoveOut() => Move("Move01");
    public void WorldBossDie() => Move("Die");

    /// <summary>Effects below it have movements of their own.</summary>
    void Move(string state) => OrNull(_model)?.AllBelow<StateAnim>().Find(anim => anim.HasState(state))?.Play(state);

    // ---- how they come

    /// <summary>What appears there rises from the sea when it is first seen.</summary>
    public static void ReserveRaidAppearDirect(int x, int y) => _reserveRaidDirectPos.Value.Add(Field.GetPosKey(x, y));

    void Appear()
    {
        if (_reserveRaidDirectPos.Value.Remove(posKey)) Run(Rise());
        if (_isNew && _build.fieldType == FieldType.STORY
            && TableStoryTriggerInfo.Instance.Get(User.Instance.Story.m_story_ID, User.Instance.Story.m_story_STEP)?.StoryGFX is { } told
            && told.ID == _build.uid
            // the step begins with it
            && Enum.TryParse<KIND_OBJ>(told.Effectfile, out var effect) && effect > 0) Once(effect, "Center", seconds: 1);
        _isNew = false;
    }

    IEnumerator Rise()
    {
        if (_model?.Find("Center") is not { } body) yield break;
        body.On = false;
        yield return Wait.Sec(0.2f);
        ShowGrade(Once(KIND_OBJ.FX_Field_RaidAppear, "DM_FX"));
        yield return Wait.Sec(0.2f);
        if (!Ok(_model) || !Ok(body)) yield break;
        body.On = true;
        body.GetBelow<StateAnim>()?.Play("Move02");
    }
}
