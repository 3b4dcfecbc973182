using System.Collections;

namespace GaleHarbour;

/// <summary>The sea fire, told again: first the viewer's van under full sail, then turn by turn who fires at whom.</summary>
public sealed partial class R_S_Fire : Component
{
    const float Opening = 1.6f, Passing = 7, Flight = 2.6f, Last = 2.2f;

    /// <summary>Where along the line the first ship lies when the plate is full.</summary>
    const float VanAt = 1.8f;
    /// <summary>Where the enemy lies who is seen from near.</summary>
    static readonly Vector3 Struck = new(1.25f, 0, 0.8f);

    /// <summary>In which order the places of a plate are filled: from the middle of the line.</summary>
    static readonly int[] _places = [2, 1, 3, 0, 6, 5, 7, 4];

    readonly OrderedDictionary<long, BattleShip> shipListDic = [];
    SeaFireRecord _record = null!;
    BattleReplayDlg _hud = null!;
    FireFleet _fleet = null!;
    FireCamera _camera = null!;
    BattleRules _rules = null!;

    public Camera Camera => _camera.Camera;

    public static R_S_Fire Make(Node root, Battle battle, SeaFireRecord record, BattleReplayDlg hud)
    {
        var scene = Assets.Load<Node>("Background/Replay/Prefabs/R_S_Fire")!.Clone(root);
        scene.On = true;
        scene.Add<FireLight>();
        var made = scene.Add<R_S_Fire>();
        (made._record, made._hud, made._rules) = (record, hud, battle.Rules);
        (made._fleet, made._camera) = (new(scene), FireCamera.Make(scene));
        made.Muster(battle.attackMe ? record.Attacker : record.Defender, 0);
        made.Muster(battle.attackMe ? record.Defender : record.Attacker, 1);
        hud.SetShips(made.shipListDic.Values);
        made.ShowPlates(false);
        made.LookAtVan();
        return made;
    }

    /// <summary>From the water, slowly past the first of the viewer's ships; when all are gone, up to one of the enemy's.</summary>
    public void LookAtVan()
    {
        foreach (var ship in shipListDic.Values) ship.Node.On = !ship.IsSunk;   // no wreck before the eye
        var afloat = shipListDic.Values.Where(ship => !ship.IsSunk).ToLookup(ship => ship.IsOwn, ship => ship.Node.Pos);
        var won = afloat[true].Any();
        var view = won ? "Cam_S_FireScene1_A01" : "Cam_S_FireScene1_C01";
        var van = won ? new(0, 0, afloat[true].Max(at => at.Z) - VanAt) : afloat[false].OrderBy(at => at.X).FirstOrDefault(Struck) - Struck;
        _camera.Cut(view, van + (won ? new Vector3(0, 0, 0.9f) : new(-0.7f, 0, 0)));
        _camera.Sail(view, Passing, van);
    }

    Node? _touchedBefore;

    /// <summary>Touches beside the forms: a tap picks a ship, or none, and a drag moves the eye along the line.</summary>
    protected override void TurnedOn()
    {
        (_touchedBefore, UiCamera.FallThrough) = (UiCamera.FallThrough, Node);
        var sea = Listener.On(Node);
        sea.Drag = (_, way) => _camera.Push(way.X);
        sea.Click = _ => OnShipClick(Picker.Cast(Camera.ScreenRay(UiCamera.Touch.At), Camera.Far, Camera.Mask, out var hit)
            ? hit.Collider.Node.Get<BattleShip>() : null);
    }

    protected override void TurnedOff() => UiCamera.FallThrough = OrNull(_touchedBefore);

    /// <summary>The ships of one lord lie side by side; the next lord's leave a place free.</summary>
    void Muster(CombatUser side, int which)
    {
        var (place, lord) = (0, side.m_ListShips.FirstOrDefault()?.m_lordUid);
        foreach (var ship in side.m_ListShips)
        {
            if (ship.m_lordUid != lord) (place, lord) = (place + 1, ship.m_lordUid);
            var at = place / FireFleet.PerPlate * FireFleet.PerPlate + _places[place % FireFleet.PerPlate];
            var look = _fleet.Add(which, at, Ship.GetTier(ship.GetShipKind()));
            var actor = look.Node.Add<BattleShip>();
            shipListDic[ship.GetShipUID()] = actor;
            actor.Init(this, ship, look, own: which == 0);
            _camera.Reach = Math.Max(_camera.Reach, Math.Abs(look.Node.Pos.Z) - 2);
            place++;
        }
        _fleet.Air.Reach = 14 + _camera.Reach;
    }

    public IEnumerator Play()
    {
        Sound("SFX_E_WaterSplash");
        yield return Pause(Opening);

        _camera.Cut("Cam_S_FireScene1_B01");
        _camera.Sail("Cam_S_Fire", Flight);
        _hud.Announce(BattleReplayDlg.FIGHT_TYPE.SEA_FIREFIGHT);
        yield return Pause(Flight);
        ShowPlates(true);
        _hud.ShowBattle(true);

        foreach (var (turn, step) in _record.Steps.Index())
        {
            _hud.setTurnGage(turn + 1, _record.Steps.Count);
            if (_hud.IsSkipped) EndTurn(step);
            else yield return Play(step);
        }
        _camera.LeanTo(null);
        yield return Pause(Last);
        _hud.ShowBattle(false);
        ShowPlates(false);
    }

    /// <summary>Waits, unless the player wants to go on.</summary>
    IEnumerator Pause(float seconds)
    {
        for (; seconds > 0 && !_hud.IsSkipped; seconds -= Clock.Delta) yield return null;
    }

    void ShowPlates(bool show)
    {
        foreach (var ship in shipListDic.Values)
            if (ship.Plate is { } plate) plate.Node.On = show && !ship.IsSunk;
    }

    void OnShipClick(BattleShip? ship)
    {
        if (ship is { IsSunk: false }) _hud.setPickingShip(ship);
        else _hud.PickNone();
    }
}
