namespace GaleHarbour;

/// <summary>Ilvesa's cave in the scene, with a bottle for each chapter. It is there as long as one of its forms is open.</summary>
public sealed class StoryCave : Component
{
    /// <summary>The flight from the mouth of the cave to the cabinet.</summary>
    public const string WayIn = "CaveCam_IntoCave";

    static readonly PerWorld<StoryCave?> _instance = new(() => null);

    StateAnim _flights = null!;
    Camera _eye = null!;
    Node[] _bottles = null!;

    public static bool IsOpen => Ok(_instance.Value);

    public static StoryCave Instance
    {
        get
        {
            if (Ok(_instance.Value)) return _instance.Value;
            var cave = Assets.Load<Node>("Story/Cave")!.Clone();
            cave.On = true;
            return _instance.Value = cave.Add<StoryCave>();
        }
    }

    protected override void Created()
    {
        _flights = Node.Get<StateAnim>()!;
        _eye = Node.Find("Camera_IlvesaBottle")!.Get<Camera>()!;
        _bottles = [.. Enumerable.Range(1, 5).Select(chapter => Node.Find($"Bottle_Ship0{chapter}")!)];
        Node.Find("Candles")!.On = User.Instance.Story.m_story_ClearedIDs.Any(StoryOrder.IsEnd) && StoryTalks.News == 0;
        Territory.Instance.PlaySound_GroundCliff(false);
        GameMain.Instance.SetActiveObjSpecialWeatherFX(false);
        AudioManager.Instance.PlayBGM("BGM_Story", 0.5f);
    }

    protected override void Destroyed()
    {
        GameMain.Instance.SetActiveObjSpecialWeatherFX(true);
        if (GameMain.IsTerritoryStage) TerritoryStage.StartSound();
    }

    public static void Sound(string name) => AudioManager.Instance.PlayUI(null, name, AudioManager.ePlayType.FORCE);

    /// <summary>Sends the camera on a flight.</summary>
    /// <returns>How many seconds it takes.</returns>
    public float Fly(string flight)
    {
        _flights.Speed = 1;
        _flights.Play(flight);
        return _flights.Length(flight);
    }

    /// <summary>Stays where a flight begins.</summary>
    public void StandBefore(string flight)
    {
        _flights.Play(flight);
        _flights.Speed = 0;
    }

    /// <summary>Lets the camera see its picture above what a form covers at the lower edge.</summary>
    /// <param name="covered">The share of the window's height.</param>
    public void MakeRoom(float covered, float seconds) =>
        Tween.Float(_eye.Room.Y, covered, seconds, at => _eye.Room = new(0, at, 1, 1 - at), this).Ease(Ease.InOutCubic);

    /// <summary>Where a bottle is in the window, from (0, 0) to (1, 1).</summary>
    public Vector2 MiddleOf(int chapter)
    {
        var at = _eye.WorldToView(_bottles[chapter - 1].Pos);
        return new(at.X, at.Y);
    }

    protected override void LateFrame()
    {
        if (!UIFormManager.Instance.AnyOpen(form => form is CaveMainDlg2 or CaveCabinetDlg2)) Node.Destroy();
    }
}
