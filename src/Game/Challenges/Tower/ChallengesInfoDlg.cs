namespace GaleHarbour;

/// <summary>How others have taken a floor; each of these battles can be watched.</summary>
[Form(StaysAfter = typeof(ReplayBattleStage))]
public sealed class ChallengesInfoDlg : UIForm
{
    public enum Components { Label_Battle_info, Button_Confirm1, Label_Detail, Label_SubTitle1, Grid_Lower, Label_SubTitle2, Grid_Shorter,
        Label_Nobody }

    const int Most = 3;

    Rows<ChallengeRecord> _first = null!, _second = null!;

    public static void OpenFor(NrTowerOfChallengeInfo stage)
    {
        if (ChallengesMethod.IsNightmare())
            Ask(b => b.GS_TOWEROFCHALLENGE_NIGHTMARE_RANK_LIST_GET_REQ(0, stage.Kind), ack => Open(stage,
                "UI_INFO_RANK_ABYSSAL_CAVE_CHALLENGE_NIGHTMARE_GET_POINT", [.. ack.PointRankInfo.Select(clear => Of(clear, clear.Point))],
                "UI_INFO_RANK_ABYSSAL_CAVE_CHALLENGE_NIGHTMARE_GET_TOTAL_POINT",
                [.. ack.AccPointRankInfo.Select(clear => Of(clear, clear.StageAccPoint))]));
        else
            Ask(b => b.GS_TOWEROFCHALLENGE_RANK_LIST_GET_REQ(0, stage.Kind), ack => Open(stage,
                "UI_ABYSSAL_CAVE_MINIMUM_BATTLEPOWER",
                [.. ack.BattlePowerRankInfo.Select(clear => new ChallengeRecord(NameOf(clear.GuildKickName, clear.UserName),
                    clear.ImageID, clear.VipLevel, "swords", $"{clear.BattlePower:N0}", clear.LowBattlePowerBattleID))],
                "UI_ABYSSAL_CAVE_FAST_COMPLETION",
                [.. ack.BattleTurnRankInfo.Select(clear => new ChallengeRecord(NameOf(clear.GuildKickName, clear.UserName),
                    clear.ImageID, clear.VipLevel, "hourglass", Text("UI_ABYSSAL_CAVE_TURNS", clear.BattleTurn),
                    clear.LowBattleTurnBattleID))]));
    }

    static string NameOf(string guild, string lord) => PublicUIMethod.MergeGuildAndLrodName(guild, lord);

    static ChallengeRecord Of(Fb.TOWEROFCHALLENGE_NIGHTMARE_RANK_INFO clear, long points) =>
        new(NameOf(clear.GuildNickName, clear.UserName), clear.ImageID, clear.VipLevel, "star", $"{points:N0}",
            clear.BattleID);

    static void Open(NrTowerOfChallengeInfo stage, string one, List<ChallengeRecord> first, string other, List<ChallengeRecord> second)
    {
        if (UIFormManager.Instance.OpenUIForm<ChallengesInfoDlg>() is not { } dialog) return;
        dialog.SetText(Components.Label_Battle_info, Text("UI_ABYSSAL_CAVE_COMPLETION_INFO"));
        dialog.SetText(Components.Label_Detail, string.Format(Text("UI_ABYSSAL_CAVE_STAGE_INFO"), stage.Level, Text(stage.Name)));
        dialog.SetText(Components.Label_SubTitle1, Text(one));
        dialog.SetText(Components.Label_SubTitle2, Text(other));
        dialog.SetActive(Components.Label_Nobody, first.Count == 0);
        dialog.SetText(Components.Label_Nobody, Text("UI_ABYSSAL_CAVE_NOBODY"));
        dialog.SetActive(Components.Label_SubTitle1, first.Count > 0);
        dialog.SetActive(Components.Label_SubTitle2, first.Count > 0);
        dialog._first.SetFitting(first, Most);
        dialog._second.SetFitting(second, Most);
    }

    public override void BindUIControls()
    {
        _first = BindList<GridItem_ChallengeRecord, ChallengeRecord>(Components.Grid_Lower);
        _second = BindList<GridItem_ChallengeRecord, ChallengeRecord>(Components.Grid_Shorter);
    }

    public static void Watch(long battle) =>
        BattleReplay.Watch(battle, ChallengesMethod.Map, UIFormManager.Instance.FindUIForm<ChallengesInfoDlg>());
}
