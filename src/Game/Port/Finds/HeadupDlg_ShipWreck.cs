namespace GaleHarbour;

/// <summary>The sign over the wreck: somebody should look what is aboard.</summary>
public sealed class HeadupDlg_ShipWreck : BuildingHeadupDlg
{
    const float AsksAgain = 3;

    double _askedAt = double.NegativeInfinity;

    protected override Sign[] Signs => [new(State.FOUND, "Pic_ShipWreck", Salvage)];
    protected override State Conditions(TerritoryBuilding building) => ShipWreck.IsThere ? State.FOUND : State.NONE;
    protected override void ShowPlate(TerritoryBuilding building) => _TerritoryBuildingController?.Model?.GetOrAdd<ShipWreck>().Refresh();

    void Salvage()
    {
        if (Clock.RealNow < _askedAt + AsksAgain) return;
        _askedAt = Clock.RealNow;
        PublicSoundMethod.Play_CommonN3DIcon();
        User.Instance.Send_GS_SHIPWRECK_EVENT_REWARD_GET_REQ();
    }
}
