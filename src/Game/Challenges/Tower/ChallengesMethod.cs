using static GaleHarbour.GameDefine.eTOWER_OF_CHALLENGE_DIFFICULTY;

namespace GaleHarbour;

/// <summary>The way from the isle of the cave to its floors, into a fight, and back with what it has brought.</summary>
public static class ChallengesMethod
{
    /// <summary>What a fight has brought; it is shown when the player has seen the battle.</summary>
    /// <param name="From">The stars that he had before.</param>
    public sealed record Gain(int Stage, int From, int To, long Points);

    static readonly PerWorld<Gain?> _gain = new(() => null);
    static readonly PerWorld<Dictionary<int, long>> _powers = new(() => []);

    static ChallengeTower Tower => User.Instance.Tower;
    static UIFormManager Forms => UIFormManager.Instance;

    /// <summary>How strong each floor's fleet is, as the server tells.</summary>
    public static Dictionary<int, long> Powers => _powers.Value;

    public static bool IsNightmare() => Tower.TowerOfChallengeDiff == (int)NIGHTMARE;
    public static ChallengesMapDlg? Map => IsNightmare() ? Forms.FindUIForm<ChallengesMapHardestDlg>()
        : Forms.FindUIForm<ChallengesMapDlg>();
    public static bool IsOpen() => Map != null;

    // ---- the fleet there

    /// <summary>The player's fleet that is bound for the cave, or waits before it.</summary>
    public static Fleet? Here =>
        Fleets.Mine.FirstOrDefault(fleet => fleet is { Command: eFIELD_COMMAND_TYPE.TOWER_OF_CHALLENGE, Returns: not RETURN_COMMON });
    public static Fleet? Waiting => Here is { Stays: OCCUPANCY_WAIT_CHALLENGE } fleet ? fleet : null;

    public static bool IsNightmareOpen => Waiting is { Dreams: true };
    static bool IsNightmareOpenAndIn() => Here is { Dreams: true };

    /// <summary>A question, and that a nightmare ends when the fleet or the harbour moves.</summary>
    public static string Warned(string question) =>
        IsNightmareOpenAndIn() ? $"{question}\n\n[E14F4F]{Text("UI_ABYSSAL_NIGHTMARE_NOTICE_WARNING")}[-]" : question;

    public static bool HasBegun()
    {
        if (ServerClock.Utc >= Tower.TowerOfChallengeSeasonInfo.StartTime && Tower.TowerOfChallengeSeason > 0) return true;
        PublicUIMethod.SetPopUpAlarmMsg(Text("UI_ABYSSAL_READY_NEXTSEASON"));
        return false;
    }

    public static void Enter(int isle, eTOWER_OF_CHALLENGE_DIFFICULTY difficulty)
    {
        (Tower.TowerOfChallengeIsleID, Tower.TowerOfChallengeDiff) = (isle, (int)difficulty);
        Ask(b => b.GS_TOWEROFCHALLENGE_GET_REQ(), _ => Open());
    }

    public static void Open()
    {
        if (IsNightmare()) Forms.OpenUIForm<ChallengesMapHardestDlg>();
        else Forms.OpenUIForm<ChallengesMapDlg>();
    }

    /// <summary>Asks before the fleet gives up its place, and a nightmare with it.</summary>
    public static void CallHome()
    {
        if (Here is not { } fleet) return;
        PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"),
            Text(IsNightmareOpen ? "UI_CONFIRM_LEAVE_ABYSSAL_CAVE_CHALLENGE_NIGHTMARE" : "UI_FIELD_MENU_FLEET_RETURN_CONFIRM"),
            Caption.Translate("Call home"), () =>
            {
                if (fleet.Stays == OCCUPANCY_WAIT_CHALLENGE)
                    SendBytes(b => b.GS_FIELD_COMMAND_WITHDRAW_CHALLENGE_REQ(fleet.Story, fleet.Id,
                        StartCellX: fleet.FromX, StartCellY: fleet.FromY, EndCellX: fleet.ToX, EndCellY: fleet.ToY, Value: fleet.City));
                else ReturnPortDlg.OpenFor(fleet.Id);
                Close();
            }, Text("UI_COMMON_CONFIRM_CANCEL"));
    }

    /// <summary>The season is over, or the fleet has left: nothing of the cave stays open.</summary>
    public static void Close()
    {
        _gain.Value = null;
        Forms.CloseUIForm<ChallengesMapDlg>();
        Forms.CloseUIForm<ChallengesMapHardestDlg>();
        Forms.CloseUIForm<ChallengesInfoDlg>();
        Forms.CloseUIForm<ChallengesRewardDlg>();
        Forms.CloseUIForm<ChallengesRewardListDlg>();
    }

    // ---- a fight

    /// <summary>Sends the waiting fleet against a floor. The player waits for the battle's end, or hears why there is none.</summary>
    public static void Fight(NrTowerOfChallengeInfo stage)
    {
        if (Waiting is not { } fleet) return;
        GaleHarbour.Waiting? wait = null;
        wait = GaleHarbour.Waiting.Begin(() =>
        {
            End();
            PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_PROBLEM_SERVICE"));
        });
        FlatBufferReceiver.Add<Fb.GS_TOWEROFCHALLENGE_SET_NFY>(Fought);
        FlatBufferReceiver.Add<Fb.GS_FIELD_COMMAND_ACK>(Refused);
        SendBytes(b => b.GS_FIELD_COMMAND_CHALLENGE_BATTLE_REQ(fleet.Story, fleet.Id, StartCellX: fleet.FromX, StartCellY: fleet.FromY,
            EndCellX: fleet.ToX, EndCellY: fleet.ToY, Value1: fleet.City, Value2: stage.Kind, Value3: Tower.TowerOfChallengeSeason,
            NightmareOpen: IsNightmareOpen));

        void Fought(Fb.GS_TOWEROFCHALLENGE_SET_NFY nfy) => End();
        void Refused(Fb.GS_FIELD_COMMAND_ACK ack)
        {
            if (ack.Result != 0) End();
        }

        void End()
        {
            wait!.End();
            FlatBufferReceiver.Remove<Fb.GS_TOWEROFCHALLENGE_SET_NFY>(Fought);
            FlatBufferReceiver.Remove<Fb.GS_FIELD_COMMAND_ACK>(Refused);
        }
    }

    /// <summary>The battle is over: the player sees it, in the nightmare after what it has left behind.</summary>
    public static void PlayReplay(GS_MAIL_BATTLE_REPORT? report, Gain? gain, long debuff, int level)
    {
        _gain.Value = gain;
        if (report == null) ShowGain();
        else if (debuff > 0 && Forms.FindUIForm<ChallengesMapHardestDlg>() is { Visible: true } dreams)
            dreams.Roulette(debuff, level, () => Watch(report));
        else Watch(report);
    }

    static void Watch(GS_MAIL_BATTLE_REPORT report)
    {
        BattleReplay.BeginOver(ShowGain, Map);
        BattleReplay.Watch(report);
    }

    static void ShowGain()
    {
        var gain = _gain.Value;
        _gain.Value = null;
        Map?.Refresh();
        if (gain != null) ChallengesRewardListDlg.Show(gain);
    }

    /// <summary>The music of the cave, and that of the sea again.</summary>
    public static void SetAudio(bool open)
    {
        AudioManager.Instance.StopSound_BGM_AMB();
        if (!GameFramework.Instance.audioState) return;
        if (!open) AudioManager.Instance.PlayAMB("AMB_F_Sea", 0.3f);
        AudioManager.Instance.PlayBGM(open ? "BGM_Challenges" : "BGM_Field", 0.5f);
    }
}
