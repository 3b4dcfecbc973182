using System.Collections;

namespace GaleHarbour;

/// <summary>The nightmare: each floor can be beaten once, counts points, and leaves something behind that weakens the fleet.</summary>
public sealed class ChallengesMapHardestDlg : ChallengesMapDlg
{
    /// <summary>How long the pictures run, and how long the player sees what it is.</summary>
    const float Runs = 2.6f, Shows = 1.8f;

    Rows<TOWEROFCHALLENGE_INFO> _debuffs = null!;
    Action? _afterRoulette;

    protected override string Help => "UI_ABYSSAL_NIGHTMARE_HELP_TIP";
    protected override IEnumerable<ReportShip> Fleet => base.Fleet.Select(ship =>
        TowerStage.Dreaming(ship, Tower.listTowerOfChallengeInfoNightmare.Select(floor => (floor.BuffUID, floor.BuffLevel))));

    public override void BindUIControls()
    {
        base.BindUIControls();
        _debuffs = BindList<GridItem_ChallengeDebuff, TOWEROFCHALLENGE_INFO>(Components.Debuffs);
    }

    public override void BindUIEvents()
    {
        base.BindUIEvents();
        BindButton(Components.Button_Ranking, ChallengesRankingDlg.OpenList);
    }

    public override void Open()
    {
        base.Open();
        ShowLeft();
    }

    public override void Refresh()
    {
        base.Refresh();
        ShowLeft();
    }

    public override void Close()
    {
        EndRoulette();
        base.Close();
    }

    void ShowLeft()
    {
        var taken = Tower.listTowerOfChallengeInfoNightmare;
        SetText(Components.Label_TotalPoint, Text("UI_INFO_ABYSSAL_CAVE_CHALLENGE_NIGHTMARE_GET_POINT",
            $"{taken.Sum(floor => floor.Point):N0}"));
        _debuffs.SetData(taken.Where(floor => floor.BuffUID > 0));
        SetActive(Components.Label_NoDebuffs, _debuffs.Count == 0);
    }

    protected override void ShowFloor()
    {
        base.ShowFloor();
        if (Floors.Chosen?.Clear == null) return;
        Grey(Components.Button_Challenge, true);
        SetText(Components.Label_Odds, Text("ERROR_ABYSSAL_CAVE_CHALLENGE_NIGHTMARE_NOT_TRY_AGAIN_CLEARED"));
        SetTextColor(Components.Label_Odds, Theme.InkDim);
    }

    // ---- what the dream leaves

    /// <summary>Pictures run by, and stop at what the server has drawn. Then comes what follows, whatever happens to this form.</summary>
    public void Roulette(long buffUID, int buffLevel, Action after)
    {
        _afterRoulette = after;
        UIFormManager.Instance.BlockEscapeButton(true);
        SetActive(Components.Roulette, true);
        Floors.View.Node.On = false;   // nothing else counts now
        SetText(Components.Label_Num_0, "");
        SetText(Components.Label_BuffName_0, "");
        DoScaleForwardBase(Components.Roulette);
        Run(Spin(buffUID, buffLevel));
    }

    IEnumerator Spin(long buffUID, int buffLevel)
    {
        var icons = TableTowerOfChallengeNightmareBuffInfo.Instance;
        for (float time = 0, next = 0; time < Runs; time += Clock.Delta)
        {
            if (time >= next && icons.GetRandomSpriteInfo(out var icon, out var atlas))
            {
                SetSprite(Components.Sprite_BuffItem_0, atlas, icon);
                PublicSoundMethod.PlayClickCommon();
                next = time + 0.07f + 0.24f * MathF.Pow(time / Runs, 2);   // slower and slower
            }
            yield return null;
        }
        if (icons.GetByUID(buffUID) is { } left)
        {
            SetSprite(Components.Sprite_BuffItem_0, left.iconAtlas, left.iconName);
            SetText(Components.Label_BuffName_0, Text(left.buffName));
        }
        SetText(Components.Label_Num_0, GridItem_ChallengeDebuff.Amount(buffUID, buffLevel));
        DoScaleForwardBase(Components.Roulette);
        yield return Wait.Sec(Shows);
        EndRoulette();
    }

    void EndRoulette()
    {
        if (_afterRoulette is not { } after) return;
        _afterRoulette = null;
        UIFormManager.Instance.BlockEscapeButton(false);
        SetActive(Components.Roulette, false);
        Floors.View.Node.On = true;
        after();
    }
}
