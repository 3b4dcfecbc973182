using System.Collections;

namespace GaleHarbour;

/// <summary>A battle, told again: it is fought once more, phase by phase, and shown, until the player has seen the end or leaves.</summary>
public sealed class ReplayBattleStage : CoState
{
    const float Curtain = 0.6f, Presented = 2.6f;
    /// <summary>What is said to who has watched the battle of a lesson.</summary>
    const int WatchedLesson = 71;

    /// <summary>What is heard while blades are crossed, and during gunfire otherwise.</summary>
    static readonly Dictionary<BattlePhase, string> _tunes = new()
    {
        [BattlePhase.SeaCombat] = "Bgm_ReplayBattle02", [BattlePhase.LandingCombat] = "Bgm_ReplayBattle03",
    };

    Node? _root;
    BattleScene? _scene;
    BattleReplayDlg? battleReplayPopup;
    GS_MAIL_BATTLE_REPORT? flatReport;
    /// <summary>Ships and crews are whole again after it, as the cave has it but in the nightmare.</summary>
    bool _givesBack;

    public override void OnStart()
    {
        flatReport = User.Instance.mailBox.CurrentFlatBattleData;
        UIFormManager.Instance.CloseAllForm4HXR();
        User.Instance.IsPrevReplayStage = true;
        GameMain.Instance.SetActiveMapRoot(GetType());
        UIFormManager.Instance.FindUIForm<RollingNoticeDlg>()?.Hide();
        GameCameraController.Instance?.allCameraHide();
        AudioManager.Instance.StopSound_BGM_AMB();
        Territory.Instance.PlaySound_GroundCliff(false);
        AudioManager.Instance.Enable3DSound(false);
        _root = new Node("@ReplayRoot");
        battleReplayPopup = UIFormManager.Instance.OpenUIForm<BattleReplayDlg>();
        SetCoUpdater(OnUpdate());
    }

    public override void OnClear()
    {
        UIFormManager.Instance.FindUIForm<RollingNoticeDlg>()?.Show();
        AudioManager.Instance.StopBGM();
        AudioManager.Instance.Enable3DSound(true);
        UIFormManager.Instance.CloseUIForm<BattleReplayProgressDlg>();
        if (Ok(battleReplayPopup)) battleReplayPopup.Close();
        _root?.Destroy();
        _root = null;
        _scene = null;
        battleReplayPopup = null;
        flatReport = null;
        if (User.Instance.IsTutorialReplay) TutorialManager.Instance.OnNewTutorial(WatchedLesson);
        User.Instance.IsTutorialReplay = false;
        if (_givesBack) PublicUIMethod.AddPopUpAlarmMsg(Text("NOTICE_BATTLE_ABYSSAL_CAVE_RESTORE"));   // whether he has seen the end or not
        _givesBack = false;
    }

    public override IEnumerator OnUpdate()
    {
        if (flatReport is not { Base: { } about } || battleReplayPopup is not { } hud)
        {
            SetNextState(StagePool.GetStage(BattleReplay.WayBack()));
            yield break;
        }
        if (!IsContest) NFlatBufferBuilder.SendBytes(b => b.GS_BATTLE_REPLAY_WATCH_NFY(about.BattleID, about.IsAttackerWin));
        var battle = new Battle(flatReport, User.Instance.UID);
        _givesBack = TableTowerOfChallengeInfo.Instance.Get(User.Instance.Tower.TowerOfChallengeSeason,
            TowerStage.KindOf(battle.Defender.m_uid)) is { Difficulty: not 3 };
        yield return null;   // the curtain is down before the ships are made
        var isFirst = true;
        PhaseRecord? boarded = null;
        var reason = "";
        while (battle.Next != BattlePhase.None)
        {
            var (phase, record) = (battle.Next, battle.Run());
            reason = Why(battle, phase, record);   // the scene sinks the ships of the record
            if (!hud.IsAtEnd) AudioManager.Instance.PlayBGMFadeIn(_tunes.GetValueOrDefault(phase, "Bgm_ReplayBattle01"), 0.5f, true);
            if (record is SeaCombatRecord boarding)
            {
                boarded ??= record;
                if (!hud.IsAtEnd)
                {
                    yield return Enter(() => GroupMatch.Make(_root!, battle, boarding, hud), hud, isFirst ? record : null, battle);
                    var group = ((GroupMatch)_scene!).Group;
                    yield return Enter(() => Brood(boarding, group) is { } monster
                        ? R_S_Brood.Make(_root!, battle, boarding, group, monster, hud)
                        : R_S_Combat.Make(_root!, battle, boarding, group, hud), hud);
                }
                isFirst = false;
                if (hud.IsAtEnd || _scene!.WasSkipped)
                    while (battle.Next == phase) battle.Run();
                if (battle.Next == phase) continue;   // boarding goes on until one side is gone
                record = boarded;
                reason = Why(battle, phase, record);
            }
            else if (hud.IsAtEnd) { }
            else if (record is SeaFireRecord { Steps.Count: > 0 } or FortressFireRecord { Turns.Count: > 0 } or LandingCombatRecord)
                yield return Enter(() => record switch
                {
                    FortressFireRecord port => R_F_Fire.Make(_root!, battle, port, hud),
                    LandingCombatRecord landing => R_F_Combat.Make(_root!, battle, landing, hud),
                    _ => R_S_Fire.Make(_root!, battle, (SeaFireRecord)record, hud),
                }, hud, isFirst ? record : null, battle);
            else if (isFirst) yield return Present(hud, record, battle, overSea: false);
            isFirst = false;
            if (!hud.IsAtEnd) yield return TellResult(phase, record, battle);
        }
        if (battle.attackMe && battle.Winner == WinType.ATTACK && battle.Attacker.m_lordImageID > 0)
        {
            if (_scene is not MeleeScene { IsWon: true })   // the crews that were seen may have lost all the same
                yield return Change(() => battle.Defender.Beast() != null ? R_S_Brood.MakeVictory(_root!, battle, hud)
                    : R_S_Combat.MakeVictory(_root!, battle, hud), hud);
            yield return ((MeleeScene)_scene!).ShowLord(battle.Attacker.m_lordImageID);
        }
        else if (Ok(_scene)) _scene.LookAtVictor();
        Finish(battle, flatReport, hud, reason);
        while (true) yield return null;
    }

    /// <summary>Fights in the arena and in the alliance war are shown over their own pages, and are no battles to be looked up.</summary>
    static bool IsContest => UIFormManager.Instance is var forms
        && (Ok(forms.FindUIForm<BattleOfMeridiaDlg>()) || Ok(forms.FindUIForm<MeleeBattleTableDLG>()));

    static string Why(Battle battle, BattlePhase phase, PhaseRecord before) =>
        battle.IsOpen ? BattleReason.OfOpen(before) : BattleReason.Of(phase, before, battle.Winner);

    /// <summary>What climbs aboard instead of people.</summary>
    static NrMonsterDataInfo? Brood(SeaCombatRecord boarding, int group) =>
        boarding.Defender.m_GroupList.ElementAtOrDefault(group)?.FirstOrDefault()?.Beast();

    /// <summary>Shows a scene to its end.</summary>
    /// <param name="first">The battle begins with it, so that its lords are presented.</param>
    IEnumerator Enter(Func<BattleScene> make, BattleReplayDlg hud, PhaseRecord? first = null, Battle? battle = null)
    {
        if (first == null) yield return Change(make, hud);
        else
        {
            _scene = make();
            yield return Present(hud, first, battle!, overSea: true);
        }
        yield return _scene!.Play();
    }

    IEnumerator Change(Func<BattleScene> make, BattleReplayDlg hud)
    {
        yield return hud.Dim(true);
        if (Ok(_scene))
        {
            _scene.Node.On = false;   // its light goes out before the next one is lit
            _scene.Node.Destroy();
        }
        _scene = make();
        yield return hud.Dim(false);
    }

    static IEnumerator Present(BattleReplayDlg hud, PhaseRecord first, Battle battle, bool overSea)
    {
        var (left, right) = battle.attackMe ? (first.Attacker, first.Defender) : (first.Defender, first.Attacker);
        hud.Present(ReplayLord.Of(left), ReplayLord.Of(right), overSea);
        yield return CFSM.WaitForSec(Presented);
        yield return hud.Lift(Curtain);
    }

    /// <summary>What is left of both sides, until the player has seen it.</summary>
    static IEnumerator TellResult(BattlePhase phase, PhaseRecord record, Battle battle)
    {
        if (UIFormManager.Instance.GetUIForm<BattleReplayProgressDlg>() is not { } result) yield break;
        result.SetUser(phase, record, battle);
        result.Open();
        while (Ok(result) && result.Visible) yield return null;
    }

    static void Finish(Battle battle, GS_MAIL_BATTLE_REPORT report, BattleReplayDlg hud, string reason)
    {
        var about = report.Base!;
        var attackerWins = battle.Winner == WinType.ATTACK;
        if (attackerWins != about.IsAttackerWin && TowerStage.KindOf(battle.Defender.m_uid) == 0)
            NFlatBufferBuilder.SendBytes(b => b.GS_CHECKSUM_ERROR_DETAIL(about.BattleID, about.IsAttackerWin ? 1 : 0, (int)battle.Winner));
        if (BattleChecks.FirstToDiffer(battle.Checks.Values, [.. report.CheckSum?.CheckValue ?? []]) is { } phase)
            Log.Error($"Battle {about.BattleID} was fought otherwise than its report says, from {phase} on");
        AudioManager.Instance.StopBGMFadeOut();
        var sound = battle.IsOpen || attackerWins == battle.attackMe ? "SFX_E_BattleWin" : "SFX_E_BattleLose";
        AudioManager.Instance.PlayUI(null, sound, AudioManager.ePlayType.OVERLAP);
        hud.ShowWinner(battle.IsOpen ? null : attackerWins == battle.attackMe,
            attackerWins ? 0 : about.KillCountAtt?.DeadShipCount ?? 0, reason);
    }
}
