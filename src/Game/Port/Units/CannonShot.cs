namespace GaleHarbour;

/// <summary>A shot that the player can follow: flash, ball in an arc, and where it strikes.</summary>
public static class CannonShot
{
    /// <param name="speed">Units a second.</param>
    /// <param name="arc">How high the ball rises over the straight line.</param>
    public static void Fire(Node muzzle, Vector3 to, float speed, float arc, Action? strikes = null)
    {
        const float HighestAt = 0.65f;
        if (TerritoryController.Instance is not { } port) return;
        FXManager.Instance.AcquireInstance(KIND_OBJ.FX_Territory_CannonFire, muzzle);
        AudioManager.Instance.Play3DSound(muzzle, $"SFX_B_Cannon0{Random.Shared.Next(1, 3)}", false, 1, 60, 1, AudioManager.eType.SFX,
            true, Falloff.Linear);
        if (FXManager.Instance.AcquireInstance(KIND_OBJ.FX_Territory_Cannonball, port.territoryUnitRoot,
            manageTimeLife: false) is not { } ball) return;
        var from = muzzle.Pos;
        ball.Pos = from;
        Tween.Path(ball, [from, Vector3.Lerp(from, to, HighestAt) + new Vector3(0, arc, 0), to], Vector3.Distance(from, to) / speed,
            PathKind.Smooth).OnDone(() =>
        {
            FXManager.Instance.ReleaseInstance(KIND_OBJ.FX_Territory_Cannonball, ball);
            if (FXManager.Instance.AcquireInstance(KIND_OBJ.FX_Territory_ShipHit, port.territoryUnitRoot) is { } hit) hit.Pos = to;
            // The splinters are gone before their sound is over, so it comes from the gun.
            if (Ok(muzzle))
                AudioManager.Instance.Play3DSound(muzzle, "SFX_B_ShipHit", false, 1, 60, 1, AudioManager.eType.SFX, true, Falloff.Linear);
            strikes?.Invoke();
        });
    }

    /// <summary>Some point of what can be tapped there.</summary>
    public static Vector3 SomewhereOn(Node target)
    {
        if (target.Get<BoxShape>() is not { } box) return target.Pos;
        var at = new Vector3(Random.Shared.NextSingle(), Random.Shared.NextSingle(), Random.Shared.NextSingle()) - new Vector3(0.5f);
        return target.ToWorld(box.Center + box.Size * at * 0.6f);
    }
}
