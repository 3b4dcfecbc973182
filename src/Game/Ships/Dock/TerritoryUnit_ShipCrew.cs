using System.Collections;

namespace GaleHarbour;

/// <summary>A sailor on the deck of a docked ship: works, or sleeps and has something for who wakes him.</summary>
public sealed class TerritoryUnit_ShipCrew : Component, IClicked
{
    const float AsksAgain = 5, WakesIn = 1.5f;

    Node? _sleeps;

    public long shipID;
    public int shipCrewID;
    /// <summary>The server has given what he had.</summary>
    public bool hasRewarded;
    /// <summary>He sleeps.</summary>
    public bool RestMode { get; private set; }

    /// <summary>Puts a sailor of that kind on his place of the deck.</summary>
    public static TerritoryUnit_ShipCrew? Begin(KIND_OBJ kind, Node place)
    {
        if (RecycleManager.Instance.AcquireInstance(KindId.GetKindValue(kind)) is not { } sailor) return null;
        sailor.SetParent(place, keepWorld: false);
        sailor.LocalPos = default;
        sailor.LocalRot = Quaternion.Identity;
        sailor.On = true;
        sailor.SetLayerDeep(Layers.C1);
        var crew = sailor.GetOrAdd<TerritoryUnit_ShipCrew>();
        crew.hasRewarded = false;
        crew.shipID = 0;
        crew.shipCrewID = 0;
        var touch = sailor.GetOrAdd<BoxShape>();
        (touch.Center, touch.Size) = (new(0, 0.7f, 0), new(1.3f, 1.8f, 1.3f));   // a finger is wider than a sailor
        return crew;
    }

    void Touchable(bool value)
    {
        if (Node.Get<BoxShape>() is { } touch) touch.Enabled = value;
    }

    public void DoRest() => Rest(true);
    public void DoWork() => Rest(false);

    void Rest(bool rests)
    {
        RestMode = rests;
        Node.Get<StateAnim>()?.SetBool("rest", rests);
        Touchable(rests);
        if (rests && !Ok(_sleeps))
            _sleeps = FXManager.Instance.AcquireInstance(KIND_OBJ.FX_Territory_SailorAct01, Node.Find("DM_FX"), manageTimeLife: false);
        if (!rests) EndSleep();
    }

    void EndSleep()
    {
        if (Ok(_sleeps)) FXManager.Instance.ReleaseInstance(KIND_OBJ.FX_Territory_SailorAct01, _sleeps);
        _sleeps = null;
    }

    public void OnClick()
    {
        if (!RestMode) return;
        Touchable(false);
        Call(WaitForTap, AsksAgain);
        if (shipID > 0) User.Instance.Ships.SendGS_SHIP_CREW_REWARD_GET_REQ(shipID, shipCrewID);
        TutorialManager.Instance.OnClear(TutorialStep_Type.SHIPCREW_MANAGE);
    }

    void WaitForTap() => Touchable(RestMode);

    /// <summary>He starts up; if it was for nothing, he dozes off again.</summary>
    public void DoWakeUp()
    {
        if (RestMode) Run(WakeUp());
    }

    IEnumerator WakeUp()
    {
        Rest(false);
        Node.Get<StateAnim>()?.Play("Victory 02");
        FXManager.Instance.AcquireInstanceManaged(KIND_OBJ.FX_Territory_SailorAct03, Node.Find("DM_FX"), WakesIn);
        AudioManager.Instance.PlaySFX(Node, "SFX_T_PirateSurprised");
        yield return Yielders.GetWaitForSeconds(WakesIn);
        Node.Get<StateAnim>()?.Play("Idle");
        if (hasRewarded) yield break;
        (shipID, shipCrewID) = (0, 0);
        Rest(true);
    }

    public void DestroyUnit()
    {
        StopAll();
        CancelCalls();
        Rest(false);
        RecycleManager.Instance.ReleaseInstance(Node.Get<RecycleProp>()!.kind, Node);
    }
}
