using System.Collections;

namespace GaleHarbour;

/// <summary>The walk of those who live in the port: they stroll about, swim, greet and talk.</summary>
public sealed partial class TerritoryUnitMovement3D : TerritoryUnitMovement
{
    const float CheckEvery = 0.15f, StrollSpeed = 1.5f, TurnRate = 1000, NearestStroll = 3, FarthestStroll = 30;

    /// <summary>When somebody last looked for a way: in a frame only one does.</summary>
    static readonly PerWorld<int> _lastSearch = new(() => -1);

    Drawable? _body;
    Node? _shadow, _effects;
    double _checkedAt;

    /// <summary>Somebody has lifted it: it neither walks nor swims.</summary>
    public bool IsAir
    {
        get;
        set
        {
            field = value;
            Stop();
            CheckGround(Node.Pos);
        }
    }
    public bool IsGround { get; private set; }
    public bool IsWater { get; private set; }
    public bool IsHello { get; private set; }
    public bool IsTalk { get; private set; }
    public bool IsGoodBye { get; private set; }

    protected override void Created()
    {
        base.Created();
        _body = Node.GetBelow<Drawable>(includeOff: true);
        _shadow = Node.Find("Shadow");
        _effects = Node.Find("DM_FX");
    }

    protected override void TurnedOn()
    {
        _checkedAt = 0;
        IsHello = false;
        IsTalk = false;
        IsGoodBye = false;
    }

    protected override void TurnedOff()
    {
        base.TurnedOff();
        Swim(false);
    }

    /// <summary>Walks over land to a named place.</summary>
    public void Play(string spawnPoint, float speed, float delay = 0)
    {
        if (TerritoryController.Instance?.SpawnPoints?.GetSpawnPoint(spawnPoint) is not { } place
            || CalculatePath(Node.Pos, place.Pos, WalkArea.Walkable) is not { } way) return;
        moveSpeed = speed;
        Play(way, false, delay);
    }

    protected override void Frame()
    {
        base.Frame();
        if (Clock.Now >= _checkedAt + CheckEvery) CheckGround(Node.Pos);
        if (Figure is not { } figure) return;
        figure.SetBool("ground", IsGround);
        figure.SetBool("water", IsWater);
        figure.SetBool("air", IsAir);
        figure.SetBool("hello", IsHello || IsGoodBye);
        figure.SetBool("talk", IsTalk);
    }

    void CheckGround(Vector3 at)
    {
        _checkedAt = Clock.Now;
        if (WalkMesh.Now?.Nearest(at, 10, WalkArea.All, out _, out var area) != true) return;
        (IsGround, IsWater) = (area == WalkArea.Walkable, area == WalkArea.Water);
        if (Ok(_shadow)) _shadow.On = IsGround && !IsAir;
        Swim(IsWater && !IsAir);
    }

    // ---- strolling

    /// <summary>Waits a little and strolls on, as soon as somebody sees it.</summary>
    public IEnumerator MoveRandomPositonAsync(float delay)
    {
        yield return Wait.Sec(delay);
        while (_body is not { IsSeen: true } || _lastSearch.Value == Clock.FrameNo || !MoveRandomPositon()) yield return null;
    }

    /// <summary>Any place nearby, or out of the water; false when it cannot walk now or no way is found.</summary>
    public bool MoveRandomPositon()
    {
        if (IsGoodBye || IsPlay || IsAir) return false;
        _lastSearch.Value = Clock.FrameNo;
        Vector3[]? way = null;
        if (IsWater)
            way = TerritoryController.Instance?.SpawnPoints?.GetNearestSpawnPointList(Node.Pos, "NavMesh_WaterToGround")
                .Select(shore => CalculatePath(Node.Pos, shore.Pos, WalkArea.All)).FirstOrDefault(found => found != null);
        else if (PublicMethod.RandomPointOnNavMesh(Node.Pos, NearestStroll + Random.Shared.NextSingle() * (FarthestStroll - NearestStroll),
            out var place, WalkArea.Walkable) && IsInSight(place)) way = CalculatePath(Node.Pos, place, WalkArea.Walkable);
        // The way there may lead round a house far out
        if (way == null || !IsWater && IsInSight(Node.Pos) && !Array.TrueForAll(way, IsInSight)) return false;
        moveSpeed = StrollSpeed;
        return Play(way, false);
    }

    /// <summary>The land goes on beyond what the camera can look at: nobody would be found there, nor his menu be touched.</summary>
    static bool IsInSight(Vector3 place) =>
        GameCameraController.Instance?.GetCamComponent(GameCameraController.CamComponentType.Territory)?.IsValidPos(place) != false;

    // ---- gestures

    public void ToRotate(Quaternion to)
    {
        var turn = 2 * MathF.Acos(Math.Min(1, MathF.Abs(Quaternion.Dot(Node.Rot, to)))) * 180 / MathF.PI;
        var from = Node.Rot;
        Tween.Float(0, 1, turn / TurnRate, part => Node.Rot = Quaternion.Slerp(from, to, part), Node);
    }

    /// <summary>Turns to the player.</summary>
    public void LookAtScreen() => ToRotate(Node.FromAngles(new(0, -135, 0)));

    public IEnumerator HelloAsync(float sec, Action? onComplete)
    {
        IsHello = true;
        yield return Wait.Sec(sec);
        IsHello = false;
        onComplete?.Invoke();
    }

    /// <summary>Ignored while it talks already.</summary>
    public void PlayTalk(float sec, Action? onComplete = null)
    {
        if (!IsTalk) Run(Talk());

        IEnumerator Talk()
        {
            IsTalk = true;
            yield return Wait.Sec(sec);
            IsTalk = false;
            onComplete?.Invoke();
        }
    }

    /// <summary>Waves to the player and vanishes in a flash; whoever listens takes it away.</summary>
    public IEnumerator PlayGoodByeAsync(Action? onCompleteGoodBye, float delay)
    {
        IsGoodBye = true;
        Stop();
        LookAtScreen();
        yield return Wait.Sec(delay);
        IsGoodBye = false;
        PlayEffect_Acceleration(false);
        onCompleteGoodBye?.Invoke();
    }

    public void PlayEffect_Acceleration(bool isPlaySound)
    {
        if (!Ok(_effects)) return;
        // Below the port: the figure may leave before the effect ends.
        if (FXManager.Instance.AcquireInstance(KIND_OBJ.FX_Territory_BuildAcceleration, TerritoryController.Instance?.Node) is { } flash)
            flash.Pos = _effects.Pos;
        if (isPlaySound) AudioManager.Instance.PlayUI(null, "SFX_C_Acceleration", AudioManager.ePlayType.OVERLAP);
    }
}
