using System.Collections;

namespace GaleHarbour;

/// <summary>What the last fight in the arena has changed. Who rises into another league gets its trophy.</summary>
[Form(Stays = true)]
public sealed class BattleOfMeridiaScoreDlg : UIForm
{
    public enum Components { Button_Close, Label_Title, Label_SubTitle, Sprite_League, Label_League, Label_Rank,
        Label_Detail_Score1, Label_Delta }

    const float Counts = 0.9f;

    /// <summary>Once for each fight.</summary>
    public static void ShowLast()
    {
        if (Meridia.Instance.Last is not { } outcome
            || UIFormManager.Instance.OpenUIForm<BattleOfMeridiaScoreDlg>() is not { } dialog) return;
        Meridia.Instance.Last = null;
        dialog.Run(dialog.Count(outcome));
    }

    IEnumerator Count(Meridia.Outcome outcome)
    {
        var (before, after) = (Meridia.LeagueOf(outcome.Before), Meridia.LeagueOf(outcome.After));
        SetText(Components.Label_Title, Text(outcome.Won ? "UI_ARENA_VICTORY" : "UI_ARENA_DEFEAT"));
        SetText(Components.Label_SubTitle, Text("UI_BATTLEFIELD_POINT_TITLE"));
        SetText(Components.Label_Delta, (outcome.After - outcome.Before).ToString("+0;-0;±0"));
        SetText(Components.Label_Rank, Meridia.Instance.RankText);
        SetTextColor(Components.Label_Delta, outcome.Won ? Theme.Good : Theme.Bad);
        ShowLeague(before);
        for (var time = 0f; time < Counts; time += Clock.Delta)
        {
            SetText(Components.Label_Detail_Score1, outcome.Before + (long)((outcome.After - outcome.Before) * time / Counts), true);
            yield return null;
        }
        SetText(Components.Label_Detail_Score1, outcome.After, true);
        if (before == after || after == null) yield break;
        ShowLeague(after);
        if (outcome.After < outcome.Before) yield break;
        SetText(Components.Label_SubTitle, Text("UI_ARENA_PROMOTION"));
        DoScale(Components.Sprite_League, new(2.4f), Vector3.One, 0.4f, Ease.OutBack, null);
        AudioManager.Instance.PlayUI(null, "SFX_E_FirstKill", AudioManager.ePlayType.OVERLAP);
    }

    void ShowLeague(PVPREWARDLEAGUEPOINTINFO? league)
    {
        SetSprite(Components.Sprite_League, league?.trophyAtlasName ?? "", league?.trophyImgName ?? "");
        SetText(Components.Label_League, Text(league?.leagueName ?? ""));
    }
}
