namespace GaleHarbour;

/// <summary>The cannons on the rampart, which fire one after the other.</summary>
public static class TerritoryUnit_Turret
{
    const float bulletSpeed = 17, bulletTopOffsetY = 5.5f;

    sealed class Battery
    {
        public int Next;
        public double ReadyAt;
    }

    static readonly PerWorld<Battery> _battery = new(() => new());

    /// <summary>Lets the next cannon fire; false while none is ready.</summary>
    /// <param name="fTime">Seconds until one may fire again.</param>
    public static bool FireAll(TerritoryUnit_EmpireShip target, float fTime)
    {
        var battery = _battery.Value;
        if (Clock.Now < battery.ReadyAt
            || TerritoryController.Instance?.GetBuildingController_ByKind(KIND_BUILD_RAMPART)?.Model is not { } rampart) return false;
        var cannons = rampart.Kids.Where(place => place.Name.Contains("DM_Turret_")).ToArray();
        if (cannons.Length == 0) return false;
        CannonShot.Fire(cannons[battery.Next % cannons.Length], CannonShot.SomewhereOn(target.Node), bulletSpeed, bulletTopOffsetY, () =>
        {
            if (Ok(target) && target.Node.OnInScene) target.TakeDamage(1);
        });
        battery.Next = (battery.Next + 1) % cannons.Length;
        battery.ReadyAt = Clock.Now + fTime;
        return true;
    }
}
