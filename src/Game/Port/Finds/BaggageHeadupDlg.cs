namespace GaleHarbour;

/// <summary>The sign over unclaimed baggage: by now it belongs to who opens it.</summary>
public sealed class BaggageHeadupDlg : BuildingHeadupDlg
{
    protected override Sign[] Signs => [new(State.FOUND, "Pic_baggage2", Take)];
    protected override State Conditions(TerritoryBuilding building) =>
        User.Instance.Baggage_2ND_RewardTime is > 0 and var time && ServerClock.Now >= time ? State.FOUND : State.NONE;

    public override void Init()
    {
        base.Init();
        Call(SetControl, 5, 5);   // its time comes without any message
    }

    static void Take()
    {
        PublicSoundMethod.Play_CommonN3DIcon();
        Ask(b => b.GS_BAGGAGE_2ND_REWARDITEM_GET_REQ(), _ => { });
    }
}
