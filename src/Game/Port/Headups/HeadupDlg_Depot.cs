namespace GaleHarbour;

/// <summary>The depot's head-up; the rum barrel stands there too.</summary>
public sealed class HeadupDlg_Depot : BuildingHeadupDlg
{
    protected override Sign[] Signs =>
        [Free, Guild, Unlock, new(State.CRAFTED, "Pic_Resource_High", () => Collect(Made(_buildingData)), WaitsForUpgrade: true),
            new(State.RUM_CONSUME, "Pic_LimeJuice", () => User.Instance.RumManage.RequestExchange(0, eRESOURCE_TYPE.eZERO))];

    public override void Init()
    {
        base.Init();
        User.Instance.RumManage.RequestRumData(0);
        Call(SetControl, 10, 10);   // rum flows without any message
    }

    protected override State Conditions(TerritoryBuilding building) =>
        (Made(building) != null ? State.CRAFTED : State.NONE) | (IsRumDue() ? State.RUM_CONSUME : State.NONE);

    static bool IsRumDue()
    {
        var rum = User.Instance.RumManage.GetRumData(0);
        rum.UpdateConsume();
        return rum.HeadUpTime < Clock.UtcNow;
    }

    protected override void Drawn(State flag)
    {
        if (flag != State.RUM_CONSUME) return;
        SetActive(Components.Progress_Icon, true);
        SetProgressBarValue(Components.Progress_Icon, User.Instance.RumManage.GetRumData(0).GetGlassPercent() / 100);
    }
}
