using static GaleHarbour.GameDefine.eTOWER_OF_CHALLENGE_DIFFICULTY;

namespace GaleHarbour;

/// <summary>What the cave is, and how far the player has come in it this season; without a nightmare also who was first.</summary>
public sealed class ChallengesDetailDlg : UIForm
{
    public enum Components
    {
        Label_Title, Button_Return, Sprite_Question, Texture_Depth, Label_Season, Label_EnemyExplane, Label_Rank, Grid_Ranks,
        Label_ResetTime, Button_GoHome, Label_Return,
    }

    const int Shown = 3;

    static readonly (eTOWER_OF_CHALLENGE_DIFFICULTY, string)[] _difficulties =
        [(NORMAL, "UI_BATTLE_REPORT_ABYSSAL_CAVE_NORMAL"), (HARD, "UI_BATTLE_REPORT_ABYSSAL_CAVE_HARD"),
            (NIGHTMARE, "UI_BATTLE_REPORT_ABYSSAL_CAVE_NIGHTMARE")];

    Rows<ChallengeProgress> _ranks = null!;

    static ChallengeTower Tower => User.Instance.Tower;

    public static void OpenAbout()
    {
        if (GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_TOWEROFCHALLENGE_NIGHTMARE))
            Ask(b => b.GS_TOWEROFCHALLENGE_GET_REQ(0, 1),
                _ => Open("UI_DESCRIPTION_CLEAR_STAGE_ABYSSAL_CAVE_CHALLENGE_NIGHTMARE", Progress()));
        else Ask(b => b.GS_TOWEROFCHALLENGE_FIRSTCLEAR_LIST_GET_REQ(), ack => Open("UI_ABYSSAL_CAVE_TOP_USER", [.. FirstOf(ack)]));
    }

    static IEnumerable<ChallengeProgress> FirstOf(Fb.GS_TOWEROFCHALLENGE_FIRSTCLEAR_LIST_GET_ACK ack)
    {
        var (tower, season) = (TableTowerOfChallengeInfo.Instance, Tower.TowerOfChallengeSeason);
        var floors = tower.GetByDiff(season, (int)HARD)?.Count ?? 0;
        foreach (var clear in ack.FirstClearInfos)
            if (tower.Get(season, clear.Stage) is { Difficulty: (int)HARD } row)
                yield return new(PublicUIMethod.MergeGuildAndLrodName(clear.GuildKickName, clear.UserName), row.Level, floors,
                    $"{row.Level}/{floors}");
    }

    static List<ChallengeProgress> Progress() => [.. _difficulties.Select(each =>
    {
        var (difficulty, name) = each;
        var (done, all) = (Tower.GetChallenges(difficulty).Count,
            TableTowerOfChallengeInfo.Instance.GetByDiff(Tower.TowerOfChallengeSeason, (int)difficulty)?.Count ?? 0);
        return new ChallengeProgress(Text(name), done, all, $"{done}/{all}");
    })];

    static void Open(string title, List<ChallengeProgress> ranks)
    {
        if (UIFormManager.Instance.OpenUIForm<ChallengesDetailDlg>() is not { } dialog) return;
        dialog.SetText(Components.Label_Rank, Text(title));
        dialog._ranks.SetFitting(ranks.Take(Shown), Shown);
    }

    public override void BindUIControls() => _ranks = BindList<GridItem_ChallengeProgress, ChallengeProgress>(Components.Grid_Ranks);

    public override void BindUIEvents()
    {
        BindClose(Components.Button_GoHome);
        BindButton(Components.Sprite_Question,
            () => PublicUIMethod.OpenHelpDlg(Text("UI_ABYSSAL_CAVE"), Text("UI_ABYSSAL_HELP_TIP"), "skull"));
    }

    public override void Open()
    {
        base.Open();
        GetControl<Picture>(Components.Texture_Depth).Texture = Assets.Load<Texture>("Challenges/Cave_1");
        SetText(Components.Label_Season, $"{Text("UI_ABYSSAL_CAVE_STAGE_NIGHTMARE_SEASON")} {Tower.TowerOfChallengeSeason:N0}");
        SetText(Components.Label_EnemyExplane, Text("UI_ABYSSAL_CAVE_CONTENTS_02"));
        Call(ShowSeason, 0, 1);
    }

    void ShowSeason() => SetText(Components.Label_ResetTime, string.Format(Text("UI_ABYSSAL_CAVE_SEASON_RESET"),
        PublicMethod.TimeToString(Math.Max(0, Tower.TowerOfChallengeSeasonInfo.CompleteTime - ServerClock.Utc))));
}
