using System.Collections;

namespace GaleHarbour;

/// <summary>Once the camera goes to the cave by itself, for players who have forgotten that something lies there.</summary>
public sealed class FocusCaveDirection : EventDirection
{
    const float Journey = 0.3f;

    static string Key => $"isFocusCave_{User.Instance.UID}";

    public override bool StandsAlone => false;
    public override bool CanStart => InPort && base.CanStart && UIFormManager.Instance.IsStandBy();

    /// <summary>At every coming home. What lies there from the beginning is found in its time.</summary>
    public static void Offer()
    {
        if (User.Instance.Cave_.HasCave() && Prefs.GetInt(Key) > 0) EventDirectionQueueManager.Instance.Add(new FocusCaveDirection());
    }

    /// <summary>The cave is empty: what is hidden there next may be forgotten again.</summary>
    public static void Renew() => Prefs.Set(Key, 1);

    public override bool TakeIn(EventDirection later) => later is FocusCaveDirection;

    public override IEnumerator Play()
    {
        Prefs.Set(Key, 0);
        TerritoryController.Instance?.GetBuildingController_ByKind(GameDefine.KIND_BUILD_CAVE)?.Focus(Journey, onlymove: true);
        yield return Wait.Sec(Journey);
    }
}
