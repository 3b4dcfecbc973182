using System.Collections;

namespace GaleHarbour;

/// <summary>A fight of crews, told again: they arrive, they fight in a few pictures, and whoever is left cheers.</summary>
public abstract class MeleeScene : BattleScene
{
    const float Titled = 1.6f, Last = 2.6f, Clash = 0.24f, LordSeconds = 3.6f;
    const int Lords = 14;

    protected CrewFight Crews = null!;

    protected abstract BattleReplayDlg.FIGHT_TYPE Title { get; }
    /// <summary>Where pairs fight.</summary>
    protected abstract IReadOnlyList<Vector3> Pairs { get; }
    protected abstract IReadOnlyList<FilmShot> Fights { get; }
    protected abstract FilmShot Winners { get; }
    /// <summary>The winner's lord: where he stands, and how he is seen.</summary>
    protected abstract (Vector3 At, FilmShot Seen) Lord { get; }

    /// <summary>Whether only the viewer's men are left here.</summary>
    public bool IsWon => Crews.Own.Any(troops => troops.Now > 0) && Crews.Others.All(troops => troops.Now < 1);

    /// <summary>How they came there.</summary>
    protected abstract IEnumerator Arrive();

    /// <summary>The last of them have fallen.</summary>
    /// <param name="won">Whether the attackers alone are left.</param>
    protected virtual void Over(bool won) { }

    /// <summary>Only the attackers are left, without a fight.</summary>
    protected void Cheer(Battle battle)
    {
        Crews = new(Node, battle.attackMe, battle.Attacker.m_ListShips.SelectMany(ship => ship.m_ListUnits), [], new([], []),
            (_, to) => [to]);
        Crews.Pair(Pairs);
        Crews.End();
        LookAtVictor();
    }

    public override void LookAtVictor() => Eye.Film(Winners with { Seconds = 20 });

    protected void ShowCrews() => Hud.SetCrews(Crews.Own, Crews.Others);

    public override IEnumerator Play()
    {
        Hud.Announce(Title);
        yield return Pause(Titled);
        Hud.ShowBattle(true);
        Hud.setTurnGage(1, Fights.Count);
        ShowCrews();
        yield return Arrive();
        Crews.Leave();
        Crews.Pair(Pairs);
        var waves = CrewFight.Waves / Fights.Count;
        foreach (var (i, shot) in Fights.Index())
        {
            if (Hud.IsSkipped) break;
            Eye.Film(shot);
            for (var wave = 0; wave < waves && !Hud.IsSkipped; wave++)
            {
                Hud.setTurnGage(i + 1, Fights.Count);
                yield return Fight(shot.Seconds / waves);
                Crews.NextWave();
                ShowCrews();
            }
        }
        WasSkipped = Hud.IsSkipped;
        Eye.Film(Winners);
        Crews.End();
        Over(Crews.Defenders.All(troops => troops.Now < 1));
        ShowCrews();
        Sound("SFX_B_Cheer");
        yield return Pause(Last);
        Hud.ShowBattle(false);
    }

    /// <summary>Blades ring, and whoever has a musket fires it.</summary>
    IEnumerator Fight(float seconds)
    {
        for (float clash = 0; seconds > 0 && !Hud.IsSkipped; seconds -= Clock.Delta)
        {
            if ((clash -= Clock.Delta) < 0 && Crews.AnyFighter() is { } unit)
            {
                clash = Clash * (0.6f + Random.Shared.NextSingle());
                var before = unit.Node.ToWorld(new(0.1f, 0.85f, BattleUnit.Reach / 2));
                if (unit.HasMusket)
                {
                    Fleet.Air.Throw(PuffRecipe.Flash, before, 0.9f);
                    Fleet.Air.Throw(PuffRecipe.GunSmoke, before, before, unit.Node.Forward, 1.3f);
                    Sound("SFX_B_Musket", before);
                }
                else
                {
                    Fleet.Air.Throw(PuffRecipe.Spark, before, 0.9f);
                    Sound("SFX_B_Blades", before);
                }
            }
            yield return null;
        }
    }

    /// <summary>The lord who has won stands among his men. Whoever has no picture stays away.</summary>
    public IEnumerator ShowLord(int image)
    {
        if (image is < 1 or > Lords || Assets.Load<Node>($"Char/3D_Prefabs/Lord_{image:00}") is not { } model) yield break;
        var lord = model.Clone(Node);
        lord.SetLayerDeep(Layers.Default);
        lord.LocalPos = Lord.At;
        lord.LocalAngles = new(0, 180, 0);
        lord.On = true;
        lord.GetBelow<StateAnim>()?.Play("Victory 01");
        Eye.Film(Lord.Seen with { Seconds = 14 });
        Sound("SFX_E_LordWinner");
        yield return Pause(LordSeconds);
    }
}
