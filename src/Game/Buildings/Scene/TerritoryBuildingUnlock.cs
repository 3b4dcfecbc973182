namespace GaleHarbour;

/// <summary>Shows whether a building is locked, and how its lock falls off.</summary>
public sealed class TerritoryBuildingUnlock : Component
{
    bool _unlocked = true;

    /// <param name="immediately">Without the lock falling off.</param>
    public void UpdateUnlockState(bool unlocked, bool immediately)
    {
        _unlocked = unlocked;
        if (Node.Get<StateAnim>() is not { Working: true } animator) return;   // the next time that it is switched on
        if (immediately) animator.Play(unlocked ? "Idle" : "Lock");
        animator.SetBool("Unlock", unlocked);
    }

    // A model that was away begins with its first look.
    protected override void TurnedOn() => UpdateUnlockState(_unlocked, true);
}
