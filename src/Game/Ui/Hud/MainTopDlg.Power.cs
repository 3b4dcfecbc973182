using System.Collections;

namespace GaleHarbour;

// Battle power: its total, where it comes from, how it rises, and what it earns.
public sealed partial class MainTopDlg
{
    const int PowerGoals = 3;
    const float ShineSeconds = 1;

    sealed class Rise
    {
        public int Kind;
        public long Idx, Old;
    }

    static readonly PerWorld<Rise> _rise = new(() => new());
    static readonly Color Reached = Color.Hex("FFC94A"), OnTheWay = Color.White;

    /// <summary>The kind of building that the next rise of battle power comes from.</summary>
    public static int BattlePowerUpBuildKind { get => _rise.Value.Kind; set => (_rise.Value.Kind, _rise.Value.Idx) = (value, 0); }
    /// <summary>The very building, when there are several of its kind.</summary>
    public static long BattlePowerUpBuildIdx { get => _rise.Value.Idx; set => _rise.Value.Idx = value; }
    /// <summary>The power before a rise that a ceremony shows later.</summary>
    public static long OldBattlePower { get => _rise.Value.Old; set => _rise.Value.Old = value; }

    static readonly (Components Label, BattlePower_Kind Kind)[] _powers =
    [
        (Components.Label_Ship_Power, BattlePower_Kind.SHIP), (Components.Label_Striking_Power, BattlePower_Kind.STRIKING),
        (Components.Label_House_Power, BattlePower_Kind.HOUSE),
        (Components.Label_Lord_Power, BattlePower_Kind.LORD), (Components.Label_Making_Power, BattlePower_Kind.MAKING),
        (Components.Label_Reserch_Power, BattlePower_Kind.RESERCH),
    ];

    Rows<BattleScore> _goals = null!;
    /// <summary>What the lord has, as it was last looked at, and what the number says by now.</summary>
    long _power = -1, _shownPower = -1;
    /// <summary>Rises whose light is still on its way to the number, which does not count them yet.</summary>
    long _rising;
    TweenRef? _counting;

    void BindPower()
    {
        _goals = BindList<GridItem_BattleScorelist, BattleScore>(Components.Grid_Score);
    }

    public void updateBattlePower()
    {
        _power = LORD.GetBattlePower();
        if (_rising == 0 && _counting is not { Active: true }) WritePower(_power);
        foreach (var (label, kind) in _powers) SetText(label, LORD.GetBattlePowerByKind(kind), true);
        battlePowerMiniGage();
        if (IsActive(Components.Ani_Battle_Detail_Info)) battlePowerScoreList();
    }

    void WritePower(long power)
    {
        if (_shownPower == power) return;
        _shownPower = power;
        SetText(Components.Label_Combatpower, power, true);
    }

    // ---- what a battle power earns

    static IEnumerable<BattleScore> Scores()
    {
        if (IsRoyal) yield break;   // what he took there would be gone when he sails home
        var quests = QuestManager.Instance.NormalQuestList;
        foreach (var quest in TableQuestInfo.Instance.GetAll().Values)
            if (quest.ValidSwitch == PowerGoals)
                yield return new(quest.Kind, quest.TargetValue, quests.Get(QuestCompleteType.REWARDED, quest.Kind) != null
                    ? BattleScore.State.Rewarded
                    : quests.Get(QuestCompleteType.COMPLETED, quest.Kind) != null ? BattleScore.State.Waiting : BattleScore.State.Open);
    }

    /// <summary>How far it is from the last goal to the next; full and gold when a reward waits.</summary>
    void battlePowerMiniGage()
    {
        SetActive(Components.Slider_SmallGauge, !IsRoyal);
        long power = LORD.GetBattlePower(), from = 0, to = 0;
        var waits = false;
        foreach (var score in Scores())
        {
            waits = score.rewardType == BattleScore.State.Waiting;
            if (waits) break;
            if (score.rewardType == BattleScore.State.Open)
            {
                to = score.arriveScore;
                break;
            }
            from = score.arriveScore;
        }
        SetSlider(Components.Slider_SmallGauge, waits || to <= from ? 1 : (power - from) / (float)(to - from));
        SetTextColor(Components.Label_Combatpower, waits ? Reached : OnTheWay);
        SetActive(Components.Sprite_PowerReward, waits);
    }

    void battlePowerScoreList()
    {
        SetActive(Components.Sprite_DetailList_WindowDown, !IsRoyal);
        var scores = Scores().ToList();
        _goals.SetData(scores, toStart: false);
        SetActive(Components.Label_NoScore, scores.Count == 0);
        if (scores.Find(score => score.rewardType != BattleScore.State.Rewarded) is { } next) _goals.JumpOnTarget(next);
    }

    void OnClick_Button_DetainInfo()
    {
        if (IsActive(Components.Ani_Battle_Detail_Info))
        {
            hideBattlePowerUI();
            return;
        }
        Unfold(Components.Ani_Battle_Detail_Info);
        updateBattlePower();
    }

    void hideBattlePowerUI() => SetActive(Components.Ani_Battle_Detail_Info, false);

    // ---- a rise

    /// <summary>The server has counted anew.</summary>
    void OnBattlePower()
    {
        var (old, building) = (_power, BattlePowerUpBuildKind);
        _power = LORD.GetBattlePower();
        if (old < 0 || _power <= old || !UIFormManager.Instance.isShow(this)) updateBattlePower();
        else if (building == KIND_BUILD_CASTLE) OldBattlePower = old;   // the castle's ceremony shows it
        else
        {
            var atCeremony = OldBattlePower > 0 ? OldBattlePower + _power - old : 0;   // this rise is told now
            startBattlePower(old);
            OldBattlePower = atCeremony;
        }
        BattlePowerUpBuildKind = 0;
    }

    /// <summary>A light flies from the building that caused the gain to the number, which then counts up.</summary>
    public void startBattlePower(long oldPower)
    {
        OldBattlePower = 0;
        var rise = LORD.GetBattlePower() - oldPower;
        if (rise <= 0 || !Node.OnInScene) return;
        _rising += rise;
        Run(PlayBattlePowerUp(rise));
    }

    IEnumerator PlayBattlePowerUp(long rise)
    {
        var building = FindBattlePowerUpBuilding();
        BattlePowerUpBuildKind = 0;
        while (UIFormManager.Instance.IsWorking()) yield return null;
        if (Ok(building) && GameMain.IsTerritoryStage && Slide.isIn && GetGameObject(Components.Sprite_TotalPower) is { } goal
            && GameCameraController.Instance?.GetCamera(GameCameraController.CameraLayerType.C1) is { } scene && UiCamera.Main is { } ui)
        {
            var shine = new Node("Shine", goal) { Layer = goal.Layer };
            var picture = shine.Add<Sprite>();
            picture.SpriteName = "skin_glow";
            picture.Size = new(90, 90);
            picture.Depth = 50;
            var pixel = scene.WorldToScreen(building.Pos);
            shine.Pos = ui.Camera.ScreenToWorld(pixel with { Z = ui.Camera.WorldToScreen(goal.Pos).Z });
            Tween.Move(shine, Vector3.Zero, ShineSeconds).Ease(Ease.InOutCubic);
            shine.Destroy(ShineSeconds);
            yield return Wait.Sec(ShineSeconds);
        }
        CountPower(rise);
    }

    static Node? FindBattlePowerUpBuilding()
    {
        if (!GameMain.IsTerritoryStage || TerritoryController.Instance is not { } port) return null;
        var building = BattlePowerUpBuildIdx != 0 ? port.GetBuildingController_ByIdx(BattlePowerUpBuildIdx)
            : BattlePowerUpBuildKind != 0 ? port.GetBuildingController_ByKind(BattlePowerUpBuildKind) : null;
        return building?.Node.Find("Center");
    }

    void CountPower(long rise)
    {
        _rising -= rise;
        if (GetGameObject(Components.Label_Combatpower) is not { } label) return;
        var to = LORD.GetBattlePower() - _rising;
        var from = Math.Min(_shownPower, to - rise);   // the one before may still be counted
        _counting?.Kill();
        _counting = Tween.Float(0, 1, 0.8f, t => WritePower(from + (long)((to - from) * (double)t)), this).Ease(Ease.OutCubic)
            .OnDone(updateBattlePower);
        label.LocalScale = new(1.25f);
        Tween.Scale(label, 1, 0.5f).Ease(Ease.OutCubic);
        AudioManager.Instance.PlayUI(null, "SFX_E_BattlePower", AudioManager.ePlayType.OVERLAP);
        if (GameMain.IsTerritoryStage) PopUpBattlePowerDlg.Tell(rise, PopUpBattlePowerDlg.BattlePowerType.eBattlePower);
    }
}
