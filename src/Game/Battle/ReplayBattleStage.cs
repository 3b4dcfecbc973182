using System.Collections;

namespace GaleHarbour;

/// <summary>A battle, told again: it is fought once more, phase by phase, and shown, until the player has seen the end or leaves.</summary>
public sealed class ReplayBattleStage : CoState
{
    const float Curtain = 0.6f, Presented = 2.6f, Announced = 1.6f;

    Node? _root;
    BattleReplayDlg? battleReplayPopup;
    GS_MAIL_BATTLE_REPORT? flatReport;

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
        (_root, battleReplayPopup, flatReport) = (null, null, null);
    }

    public override IEnumerator OnUpdate()
    {
        if (flatReport is not { Base: { } about } || battleReplayPopup is not { } hud)
        {
            SetNextState(StagePool.GetStage(typeof(TerritoryStage)));
            yield break;
        }
        NFlatBufferBuilder.SendBytes(b => b.GS_BATTLE_REPLAY_WATCH_NFY(about.BattleID, about.IsAttackerWin));
        var battle = new Battle(flatReport, User.Instance.UID);
        AudioManager.Instance.PlayBGMFadeIn("Bgm_ReplayBattle01", 1, true);
        yield return null;   // the curtain is down before the ships are made
        BattleScene? scene = null;
        var isFirst = true;
        while (battle.Next != BattlePhase.None)
        {
            var (phase, record) = (battle.Next, battle.Run());
            while (phase == BattlePhase.SeaCombat && battle.Next == phase) battle.Run();   // boarding goes on until one side is gone
            var isShown = record is SeaFireRecord { Steps.Count: > 0 } or SeaCombatRecord or FortressFireRecord { Turns.Count: > 0 };
            if (isShown)
            {
                if (Ok(scene))
                {
                    scene.Node.On = false;   // its light goes out before the next one is lit
                    scene.Node.Destroy();
                }
                scene = record switch
                {
                    SeaCombatRecord boarding => R_S_Combat.Make(_root!, battle, boarding, hud),
                    FortressFireRecord port => R_F_Fire.Make(_root!, battle, port, hud),
                    _ => R_S_Fire.Make(_root!, battle, (SeaFireRecord)record, hud),
                };
            }
            if (isFirst)
            {
                hud.Present(ReplayLord.Of(record.Attacker), ReplayLord.Of(record.Defender), battle.attackMe, isShown);
                yield return CFSM.WaitForSec(Presented);
                yield return hud.Lift(Curtain);
                isFirst = false;
            }
            if (isShown) yield return scene!.Play();
            else if (record is not SeaFireRecord)
            {
                hud.Announce((BattleReplayDlg.FIGHT_TYPE)(phase - BattlePhase.SeaFire));
                yield return CFSM.WaitForSec(Announced);
            }
            yield return TellResult(phase, record, battle);
        }
        if (Ok(scene)) scene.LookAtVictor();
        Finish(battle, about, hud);
        while (true) yield return null;
    }

    /// <summary>What is left of both sides, until the player has seen it.</summary>
    static IEnumerator TellResult(BattlePhase phase, PhaseRecord record, Battle battle)
    {
        if (UIFormManager.Instance.GetUIForm<BattleReplayProgressDlg>() is not { } result) yield break;
        result.SetUser(phase, record, battle);
        result.Open();
        while (Ok(result) && result.Visible) yield return null;
    }

    static void Finish(Battle battle, MAIL_BATTLE_BASE about, BattleReplayDlg hud)
    {
        var attackerWins = battle.Winner == WinType.ATTACK;
        if (attackerWins != about.IsAttackerWin)
            NFlatBufferBuilder.SendBytes(b => b.GS_CHECKSUM_ERROR_DETAIL(about.BattleID, about.IsAttackerWin ? 1 : 0, (int)battle.Winner));
        AudioManager.Instance.StopBGMFadeOut();
        var sound = attackerWins == battle.attackMe ? "SFX_E_BattleWin" : "SFX_E_BattleLose";
        AudioManager.Instance.PlayUI(null, sound, AudioManager.ePlayType.OVERLAP);
        hud.ShowWinner(attackerWins, battle.Attacker.m_shinkCount);
    }
}
