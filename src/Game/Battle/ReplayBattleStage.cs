using System.Collections;

namespace GaleHarbour;

/// <summary>A battle, told again: it is fought once more, phase by phase, and shown, until the player has seen who wins or leaves.</summary>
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
        GameCameraController.Instance.allCameraHide();
        AudioManager.Instance.StopSound_BGM_AMB();
        Territory.Instance.PlaySound_GroundCliff(false);
        AudioManager.Instance.Enable3DSound(false);
        _root = new Node("@ReplayRoot");
        battleReplayPopup = UIFormManager.Instance.OpenUIForm<BattleReplayDlg>();
        SetCoUpdater(OnUpdate());
    }

    public override void OnClear()
    {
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
        hud.Present(ReplayLord.Of(battle.Attacker), ReplayLord.Of(battle.Defender), battle.attackMe);
        AudioManager.Instance.PlayBGMFadeIn("Bgm_ReplayBattle01", 1, true);
        yield return CFSM.WaitForSec(Presented);

        while (battle.Next != BattlePhase.None)
        {
            var (phase, record) = (battle.Next, battle.Run());
            while (phase == BattlePhase.SeaCombat && battle.Next == phase) battle.Run();   // boarding goes on until one side is gone
            if (record is SeaFireRecord { Steps.Count: > 0 } fire) yield return Show(battle, fire, hud);
            else if (record is not SeaFireRecord)
            {
                hud.Announce((BattleReplayDlg.FIGHT_TYPE)(phase - BattlePhase.SeaFire));
                yield return CFSM.WaitForSec(Announced);
            }
            yield return TellResult(phase, record, battle);
        }
        Finish(battle, about, hud);
        while (true) yield return null;
    }

    IEnumerator Show(Battle battle, SeaFireRecord fire, BattleReplayDlg hud)
    {
        var scene = R_S_Fire.Make(_root!, battle, fire, hud);
        yield return hud.Lift(Curtain);
        yield return scene.Play();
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
        AudioManager.Instance.PlayUI(null, attackerWins == battle.attackMe ? "SFX_E_BattleWin" : "SFX_E_BattleLose", AudioManager.ePlayType.OVERLAP);
        hud.ShowWinner(attackerWins, battle.Attacker.m_shinkCount);
    }
}
