using System.Collections;

namespace GaleHarbour;

/// <summary>The sea fire, told again: first the viewer's van under full sail, then turn by turn who fires at whom.</summary>
public sealed partial class R_S_Fire : BattleScene
{
    const float Opening = 1.6f, Passing = 7, Flight = 2.6f, Last = 2.2f;

    /// <summary>Where along the line the first ship lies when the plate is full.</summary>
    const float VanAt = 1.8f;
    /// <summary>Where the enemy lies who is seen from near.</summary>
    static readonly Vector3 Struck = new(1.25f, 0, 0.8f);

    /// <summary>In which order the places of a plate are filled: from the middle of the line.</summary>
    static readonly int[] _places = [2, 1, 3, 0, 6, 5, 7, 4];

    SeaFireRecord _record = null!;

    public static R_S_Fire Make(Node root, Battle battle, SeaFireRecord record, BattleReplayDlg hud)
    {
        var made = Load<R_S_Fire>(root, battle, hud);
        made._record = record;
        made.Muster(battle.attackMe ? record.Attacker : record.Defender, own: true);
        made.Muster(battle.attackMe ? record.Defender : record.Attacker, own: false);
        hud.SetShips(made.shipListDic.Values);
        made.ShowPlates(false);
        made.LookAtVictor();
        return made;
    }

    /// <summary>From the water, slowly past the first of the viewer's ships; when all are gone, up to one of the enemy's.</summary>
    public override void LookAtVictor()
    {
        HideWrecks();
        var afloat = shipListDic.Values.Where(ship => !ship.IsSunk).ToLookup(ship => ship.IsOwn, ship => ship.Node.Pos);
        var won = afloat[true].Any();
        var view = won ? "Cam_S_FireScene1_A01" : "Cam_S_FireScene1_C01";
        var van = won ? new(0, 0, afloat[true].Max(at => at.Z) - VanAt) : afloat[false].OrderBy(at => at.X).FirstOrDefault(Struck) - Struck;
        Eye.Cut(view, van + (won ? new Vector3(0, 0, 0.9f) : new(-0.7f, 0, 0)));
        Eye.Sail(view, Passing, van);
    }

    /// <summary>The ships of one lord lie side by side; the next lord's leave a place free.</summary>
    void Muster(CombatUser side, bool own)
    {
        var ships = OwnFirst(side);
        var (place, lord) = (0, ships.FirstOrDefault()?.m_lordUid);
        foreach (var ship in ships)
        {
            if (ship.m_lordUid != lord) (place, lord) = (place + 1, ship.m_lordUid);
            var at = place / FireFleet.PerPlate * FireFleet.PerPlate + _places[place % FireFleet.PerPlate];
            var actor = Add(ship, own, at);
            if (actor.Look.IsBeast) actor.Look.Grow(side.m_ListShips.Count switch { 1 => 1.7f, 2 => 1.35f, 3 => 1.15f, _ => 1 });
            Eye.Reach = Math.Max(Eye.Reach, Math.Abs(actor.Node.Pos.Z) - 2);
            place++;
        }
        Fleet.Air.Reach = 14 + Eye.Reach;
    }

    public override IEnumerator Play()
    {
        Sound("SFX_E_WaterSplash");
        yield return Pause(Opening);

        Eye.Cut("Cam_S_FireScene1_B01");
        Eye.Sail("Cam_S_Fire", Flight);
        Hud.Announce(BattleReplayDlg.FIGHT_TYPE.SEA_FIREFIGHT);
        yield return Pause(Flight);
        ShowPlates(true);
        Hud.ShowBattle(true);
        TellPassives();

        foreach (var (turn, step) in _record.Steps.Index())
        {
            Hud.setTurnGage(turn + 1, _record.Steps.Count);
            if (Hud.IsSkipped) EndTurn(step);
            else yield return Play(step);
        }
        Eye.LeanTo(null);
        yield return Pause(Last);
        Hud.ShowBattle(false);
        ShowPlates(false);
    }
}
