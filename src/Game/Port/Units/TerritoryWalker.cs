using System.Collections;

namespace GaleHarbour;

/// <summary>Somebody who strolls about the port, and turns to the player when he is tapped.</summary>
public abstract partial class TerritoryWalker : TerritoryUnit
{
    protected virtual (float Least, float Most) Pause => (1, 4);

    public TerritoryUnitMovement3D Movement { get; private set; } = null!;

    protected override void Created()
    {
        Movement = Node.GetOrAdd<TerritoryUnitMovement3D>();
        Movement.onComplete = Stroll;
    }

    // Also when the player comes back to the port.
    protected override void TurnedOn() => Stroll();

    public override void OnClick()
    {
        base.OnClick();
        Halt();
    }

    /// <summary>Turns to the player and stays as long as the menu is open.</summary>
    /// <param name="until">He also stays until then.</param>
    public void Halt(Func<bool>? until = null)
    {
        Movement.StopAll();
        Movement.Stop();
        Movement.LookAtScreen();
        Movement.Run(StayAsync(until));
    }

    IEnumerator StayAsync(Func<bool>? until)
    {
        yield return Wait.Sec(2);
        while (until?.Invoke() == false) yield return null;
        while (CurrentTrritoryUnit == this && UIFormManager.Instance.isShow<MainBuildSelectDlg>()) yield return null;
        Stroll();
    }

    protected virtual void Stroll()
    {
        if (Working) Movement.Run(Movement.MoveRandomPositonAsync(Pause.Least + Random.Shared.NextSingle() * (Pause.Most - Pause.Least)));
    }

    /// <summary>Appears at one of the places of that name.</summary>
    protected void LandAt(string place)
    {
        if (TerritoryController.Instance?.SpawnPoints?.GetRandomSpawnPoint(place) is { } at) (Node.Pos, Node.Rot) = (at.Pos, at.Rot);
    }
}
