using System.Collections;

namespace GaleHarbour;

/// <summary>The sea fire, told again: first the viewer's van under full sail, then turn by turn who fires at whom.</summary>
public sealed partial class R_S_Fire : Component
{
    const float Opening = 3.2f, Flight = 2.6f, Last = 2.2f;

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
        return made;
    }

    Node? _touchedBefore;

    /// <summary>Touches that hit no ship move the eye along the line.</summary>
    protected override void TurnedOn()
    {
        (_touchedBefore, UiCamera.FallThrough) = (UiCamera.FallThrough, Node);
        var sea = Listener.On(Node);
        sea.Drag = (_, way) => _camera.Push(way.X);
        sea.Click = _ => _hud.PickNone();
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
        _hud.SetShips(shipListDic.Values);
        ShowPlates(false);
        Vector3 van = new(0, 0, shipListDic.Values.Where(ship => ship.IsOwn).Select(ship => ship.Node.Pos.Z).DefaultIfEmpty().Max() - 1.8f);
        _camera.Cut("Cam_S_FireScene1_A01", van + new Vector3(0, 0, 0.7f));
        _camera.Sail("Cam_S_FireScene1_A01", Opening + 1, van);
        AudioManager.Instance.PlaySFX(null, "SFX_E_WaterSplash", AudioManager.ePlayType.OVERLAP);
        yield return Pause(Opening);

        _camera.Cut("Cam_S_FireScene1_B01");
        _camera.Sail("Cam_S_Fire", Flight);
        _hud.Announce(BattleReplayDlg.FIGHT_TYPE.SEA_FIREFIGHT);
        yield return Pause(Flight);
        ShowPlates(true);
        _hud.ShowBattle(true);

        for (var turn = 0; turn < _record.Steps.Count && !_hud.IsSkipped; turn++)
        {
            _hud.setTurnGage(turn + 1, _record.Steps.Count);
            yield return Play(_record.Steps[turn]);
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

    public void OnShipClick(BattleShip ship) => _hud.setPickingShip(ship);
}
