using System.Collections;

namespace GaleHarbour;

/// <summary>One of the few whom the player knows by name, who stroll about the port. There is one of each class.</summary>
public abstract class TerritoryResident<T> : TerritoryUnit where T : TerritoryResident<T>, new()
{
    static readonly PerWorld<T?> _instance = new(() => null);

    public static T? Instance => OrNull(_instance.Value);

    protected abstract string Title { get; }
    /// <summary>Where it looks when it stands before the player.</summary>
    protected abstract string Front { get; }
    protected virtual (float Least, float Most) Pause => (1, 5);

    public TerritoryUnitMovement3D Movement { get; private set; } = null!;

    protected override void Created()
    {
        Movement = Node.GetOrAdd<TerritoryUnitMovement3D>();
        Movement.onComplete = Stroll;
    }

    // Also when the player comes back to the port.
    protected override void TurnedOn()
    {
        TableTextLoader._onChange += Rename;
        Stroll();
    }

    protected override void TurnedOff() => TableTextLoader._onChange -= Rename;

    void Rename() => SetCastleInfo(Title);

    /// <summary>Turns to the player and stays as long as the menu is open.</summary>
    public override void OnClick()
    {
        base.OnClick();
        Movement.StopAll();
        Movement.Stop();
        Movement.LookAtScreen();
        Movement.Run(StayAsync());
    }

    IEnumerator StayAsync()
    {
        yield return Wait.Sec(2);
        while (CurrentTrritoryUnit == this && UIFormManager.Instance.isShow<MainBuildSelectDlg>()) yield return null;
        Stroll();
    }

    void Stroll()
    {
        if (Working) Movement.Run(Movement.MoveRandomPositonAsync(Pause.Least + Random.Shared.NextSingle() * (Pause.Most - Pause.Least)));
    }

    /// <summary>There already: only the name is new.</summary>
    protected static void Begin(KIND_OBJ kind, string point)
    {
        if (Instance is not { } unit)
        {
            if (Take<T>(kind) is not { } made) return;
            _instance.Value = unit = made;
            unit.StandAt(point);
        }
        unit.Rename();
    }

    public static void DestroyUnitInstance() => Instance?.DestroyUnit();

    public override void DestroyUnit()
    {
        _instance.Value = null;
        base.DestroyUnit();
    }

    public void LookAtFront()
    {
        if (TerritoryController.Instance?.SpawnPoints?.GetSpawnPoint(Front) is { } place) Movement.ToRotate(place.Rot);
    }

    public void DoActionHello(float sec)
    {
        if (!Movement.IsHello) Movement.Run(Movement.HelloAsync(sec, LookAtFront));
    }
}
