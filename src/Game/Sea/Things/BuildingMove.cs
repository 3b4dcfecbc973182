using System.Collections;

namespace GaleHarbour;

/// <summary>
/// An isle on its way to another place of the sea map, as the players see it: it rises from the water, glides away and comes down. What
/// lies at its new place is hidden until then. When it is the player's own, the camera goes along and the map takes no touches.
/// </summary>
public sealed class BuildingMove : Component
{
    /// <summary>A move for good; out to the place that it attacks; home from there.</summary>
    public enum Trip { Move, Out, Home }

    /// <summary>So far it is seen to glide when its other end lies out of sight, the player's own and that of others.</summary>
    const float waitMyslefIsleDist = 6, waitIsleDist = 12;
    const float Hover = 2, moveSpeed = 50, RiseSeconds = 0.6f, FallSeconds = 0.2f, LongestWait = 12;

    static readonly PerWorld<(bool Isle, bool Assault)> _moving = new(() => default);

    /// <summary>The player's own isle, or his assault isle, is being moved.</summary>
    public static bool MyselfIsleMove { get => _moving.Value.Isle; set => _moving.Value = _moving.Value with { Isle = value }; }
    public static bool MyselfAssultIsleMove { get => _moving.Value.Assault; set => _moving.Value = _moving.Value with { Assault = value }; }

    FieldMapMono _map = null!;
    FieldObjBuilder _isle;
    Vector3 _from, _to;
    Trip _trip;
    Node? _model;

    bool IsMine => _isle.uid == User.Instance.UID;
    static GameCameraController? Rig => GameCameraController.Instance;
    /// <summary>Upwards on the screen, from the water to where it hovers.</summary>
    static Vector3 Up => Hover * (Rig?.GetCamera(GameCameraController.CameraLayerType.C2)?.Node.Up ?? Vector3.UnitY);

    /// <param name="isle">Its record; for one that sails home the one of the place that it leaves.</param>
    public static void Begin(FieldMapMono map, FieldObjBuilder isle, Vector3 from, Vector3 to, Trip trip)
    {
        var move = new Node($"Move {isle.uid}", map.Node) { Layer = (int)Layer.C2, Pos = from }.Add<BuildingMove>();
        move._map = map;
        move._isle = isle;
        move._from = from;
        move._to = to;
        move._trip = trip;
        map.Moves.Add(move);
        move.Cover();
        move.Run(move.Travel());
    }

    /// <summary>What the map shows at the new place, window after window, waits for the isle to land.</summary>
    void Cover()
    {
        if (Target is { } target && _trip != Trip.Home) target.Node.On = false;
    }

    FieldObject? Target =>
        _map.fManager.GetFieldObject((int)_to.X, (int)_to.Z) is { } there && there.foBuild.uid == _isle.uid ? there : null;

    protected override void Frame() => Cover();

    static Vector3 Middle(Vector3 cell) => cell + new Vector3(1, 0, 1);
    static bool IsSeen(Vector3 cell) => Rig?.IsInGameCameraViewFrustum(Box.Around(Middle(cell), new(2, 0, 2))) == true;

    IEnumerator Travel()
    {
        // One that has just sailed out to attack is awaited first.
        if (_trip == Trip.Move)
            yield return Wait.Until(() => !_map.Moves.Exists(other => other != this && other._isle.uid == _isle.uid), LongestWait);
        var (seesStart, seesEnd, way) = (IsSeen(_from), IsSeen(_to), UMath3d.Normalize(_to - _from));
        var isNear = Vector3.Distance(_from, _to) <= waitIsleDist;
        if (IsMine && _trip != Trip.Home)
        {
            (MyselfIsleMove, MyselfAssultIsleMove) = (_trip == Trip.Move, _trip == Trip.Out);
            if (seesStart && seesEnd) Rig?.SetTargetPos(Middle(_from));
            else Rig?.SetPosition(Middle(_from), true);
            yield return Wait.Sec(0.25f);
            yield return Rise();
            if (seesStart && seesEnd)
            {
                yield return Ready();
                Rig?.SetTargetPos(Middle(_to));
                yield return Glide(_to + Up);
            }
            else
            {
                yield return Ready();
                yield return Glide(_from + way * waitMyslefIsleDist + Up);
                Rig?.SetPosition(Middle(_to), true);
                Node.Pos = _to - way * waitMyslefIsleDist + Up;
                yield return Wait.Sec(0.25f);
                yield return Glide(_to + Up);
            }
            yield return Fall();
        }
        else if (seesStart || seesEnd)
        {
            if (seesStart)
            {
                yield return Rise();
                yield return Ready();
            }
            else
            {
                Node.Pos = _to - way * waitIsleDist + Up;
                Show(true);
                yield return Wait.Sec(0.55f);
            }
            yield return Glide(seesEnd || isNear ? _to + Up : _from + way * waitIsleDist + Up);
            if (seesEnd) yield return Fall();
        }
        End();
    }

    /// <summary>The isle as it lies in the water, or as it hangs in the air.</summary>
    void Show(bool flies)
    {
        if (_model == null)
        {
            if (RecycleManager.Instance.AcquireInstance(_isle.realKind) is not { } model) return;
            _model = model;
            model.SetParent(Node, keepWorld: false);
            (model.LocalPos, model.On) = (default, true);
            model.SetLayerDeep(Node.Layer);
            model.GetBelow<INamePlate>(includeOff: true)?.Node.On = false;
        }
        _model.Find("On")?.On = flies;
        _model.Find("Off")?.On = !flies;
    }

    IEnumerator Rise()
    {
        Show(false);
        Effect(KIND_OBJ.FX_Field_Assault_Casting_Bottom, _from);
        Sound("SFX_E_Strike_Up");
        yield return Wait.Sec(0.2f);
        Shake(5.1f, 2.4f);
        yield return Wait.Sec(1.1f);
        Effect(KIND_OBJ.FX_Field_Assault_Casting, _from);
        yield return Wait.Sec(0.5f);
        Effect(KIND_OBJ.FX_Field_Island, _from);
        yield return Wait.Sec(0.1f);
        Show(true);
        Tween.Move(Node, _from + Up, RiseSeconds, local: false).Ease(Ease.OutSine);
        yield return Wait.Sec(RiseSeconds / 2);
        Effect(KIND_OBJ.FX_Field_Spray_Bottom, _from);
        yield return Wait.Sec(RiseSeconds / 2 + 0.5f);
    }

    IEnumerator Ready()
    {
        Sound("SFX_E_Strike_Ready");
        yield return Wait.Sec(0.5f);
        Effect(KIND_OBJ.FX_Field_Assault_Warp, _from + Up);
        yield return Wait.Sec(0.9f);
    }

    IEnumerator Glide(Vector3 to)
    {
        Show(true);
        Sound("SFX_E_Strike_Move");
        var seconds = Vector3.Distance(Node.Pos, to) / moveSpeed;
        Tween.Move(Node, to, seconds, local: false).Ease(Ease.Linear);
        yield return Wait.Sec(seconds);
    }

    IEnumerator Fall()
    {
        Effect(KIND_OBJ.FX_Field_Assault_Casting, _to);
        yield return Wait.Sec(0.3f);
        Tween.Move(Node, _to, FallSeconds, local: false).Ease(Ease.InQuad);
        yield return Wait.Sec(FallSeconds / 2);
        Effect(KIND_OBJ.FX_Field_Spray, _to);
        Effect(KIND_OBJ.FX_Field_Spray_Bottom, _to);
        Shake(6, 8);
        yield return Wait.Sec(FallSeconds / 2);
        Show(false);
        Sound("SFX_E_Strike_Down");
        yield return Wait.Sec(1);
    }

    void Effect(KIND_OBJ kind, Vector3 cell)
    {
        if (FXManager.Instance.AcquireInstance(kind, null, time: 4, specificLayerID: FXManager.LayerOf(Node)) is not { } effect) return;
        effect.Pos = Middle(cell);
    }

    void Sound(string name) =>
        AudioManager.Instance.Play3DSound(Node, name, false, 2, 20, 1, AudioManager.eType.SFX, true, Falloff.Linear);

    void Shake(float intensity, float decay)
    {
        if (IsMine && _trip != Trip.Home) Rig?.ShakeCamera(intensity, decay);
    }

    /// <summary>It has arrived, or nobody looks any more.</summary>
    public void End()
    {
        if (!_map.Moves.Remove(this)) return;
        if (IsMine) (MyselfIsleMove, MyselfAssultIsleMove) = (false, false);
        if (Ok(_model))
        {
            Show(false);
            RecycleManager.Instance.ReleaseInstance(_isle.realKind, _model);
        }
        _model = null;
        if (Target is { } target)
        {
            target.Node.On = true;
            if (_trip == Trip.Home)
            {
                target.UpdateState(target.foBuild with { assalutState = AssalutState.None,
                    cell = target.foBuild.cell with { assault = false } });
                target.SetTimeInfo(null);
            }
        }
        Node.Destroy();
    }
}
