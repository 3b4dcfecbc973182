using System.Collections;

namespace GaleHarbour;

/// <summary>What the scenes of gunfire have in common: ships, balls, the eye, and what the player touches.</summary>
public abstract partial class BattleScene : Component
{
    /// <summary>By their uid.</summary>
    protected readonly OrderedDictionary<long, BattleShip> shipListDic = [];
    protected BattleReplayDlg Hud = null!;
    protected FireFleet Fleet = null!;
    protected FireCamera Eye = null!;
    protected BattleRules Rules = null!;

    Node? _touchedBefore;

    public Camera Camera => Eye.Camera;

    protected static float BulletTime => TableConstData.Instance.CONST_REPLAY_BULLET_TIME / 100f;

    /// <summary>Whether the player has seen enough of what this scene shows.</summary>
    public bool WasSkipped { get; protected set; }

    /// <param name="set">Where it plays; a place named like the scene unless it is given.</param>
    protected static T Load<T>(Node root, Battle battle, BattleReplayDlg hud, string? set = null) where T : BattleScene, new()
    {
        var scene = Assets.Load<Node>("Background/Replay/Prefabs/" + (set ?? typeof(T).Name))!.Clone(root);
        scene.On = true;
        scene.Add<FireLight>();
        var made = scene.Add<T>();
        made.Hud = hud;
        made.Rules = battle.Rules;
        made.Fleet = new(scene);
        made.Eye = FireCamera.Make(scene);
        return made;
    }

    /// <summary>In a rally the viewer's own ships come before those of his allies.</summary>
    protected static CombatShip[] OwnFirst(CombatUser side) =>
        [.. side.m_ListShips.OrderByDescending(ship => ship.m_lordUid == User.Instance.UID)];

    /// <summary>Shows the phase to its end, or at once what it leaves when the player wants to go on.</summary>
    public abstract IEnumerator Play();

    /// <summary>A last look at who is left.</summary>
    public abstract void LookAtVictor();

    protected BattleShip Add(CombatShip ship, bool own, int place)
    {
        var look = Fleet.Add(own ? 0 : 1, place, ship.ModelName());
        look.Dye(ship.m_SailPainting);
        var actor = look.Node.Add<BattleShip>();
        shipListDic[ship.GetShipUID()] = actor;
        actor.Init(this, ship, look, own);
        return actor;
    }

    /// <summary>Touches beside the forms: a tap picks a ship, or none, and a drag moves the eye along the line.</summary>
    protected override void TurnedOn()
    {
        (_touchedBefore, UiCamera.FallThrough) = (UiCamera.FallThrough, Node);
        var sea = Listener.On(Node);
        sea.Drag = (_, way) => Eye.Push(way.X);
        sea.Click = _ => Tap(Picker.Cast(Camera.ScreenRay(UiCamera.Touch.At), Camera.Far, Camera.Mask, out var hit)
            ? hit.Collider.Node.Get<BattleShip>() : null, UiCamera.Touch.At);
    }

    protected override void TurnedOff() => UiCamera.FallThrough = OrNull(_touchedBefore);

    protected virtual void Tap(BattleShip? ship, Vector2 touch)
    {
        if (ship is { IsSunk: false }) Hud.setPickingShip(ship);
        else Hud.PickNone();
    }

    /// <summary>Waits, unless the player wants to go on.</summary>
    protected IEnumerator Pause(float seconds)
    {
        for (; seconds > 0 && !Hud.IsSkipped; seconds -= Clock.Delta) yield return null;
    }

    protected void ShowPlates(bool show)
    {
        foreach (var ship in shipListDic.Values)
            if (ship.Plate is { } plate && (plate.Node.On = show && !ship.IsSunk)) FireSign.Face(plate.Node, Camera);
    }

    protected void HideWrecks()
    {
        foreach (var ship in shipListDic.Values) ship.Node.On = !ship.IsSunk;
    }

    /// <param name="from">Heard from the side of the picture where it is.</param>
    protected void Sound(string name, Vector3? from = null)
    {
        if (Hud.IsSkipped) return;
        var side = from is { } at ? Math.Clamp(Camera.WorldToView(at).X * 2 - 1, -1, 1) : 0;
        AudioManager.Instance.PlaySFX(null, name, AudioManager.ePlayType.OVERLAP, side: side);
    }

    protected void SoundOfGun(Vector3 from) => Sound($"SFX_B_Cannon0{Random.Shared.Next(1, 3)}", from);
}
