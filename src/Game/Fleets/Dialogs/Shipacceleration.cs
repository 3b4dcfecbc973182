using static GaleHarbour.Things;

namespace GaleHarbour;

/// <summary>Lets a fleet sail faster, with winds out of the bag or bought at once.</summary>
public sealed class Shipacceleration : HurryDlg
{
    long _fleet;
    byte _leg;

    protected override int[] Items { get; } = [FairWind, StrongWind];
    protected override string Title => "UI_FLEET_SPEEDUP_TITLE";
    /// <summary>Once it is there, no wind helps it to be done sooner.</summary>
    protected override long Left => Fleets.Get(_fleet) is { } fleet && fleet.Move == _leg ? fleet.Left : 0;
    protected override long Total => Fleets.Get(_fleet)?.Total ?? 1;

    public static void OpenFor(Fleet fleet)
    {
        if (UIFormManager.Instance.GetUIForm<Shipacceleration>() is not { } dialog) return;
        (dialog._fleet, dialog._leg) = (fleet.Id, fleet.Move);
        dialog.Open();
    }

    protected override void Send(int item, long price, int held)
    {
        if (Fleets.Get(_fleet) is { } fleet)
            Ask(b => b.GS_WORK_FIELD_ACCELERATION_REQ(fleet.Id, item, ItemCount: price > 0 ? 0 : 1, Gold: price,
                StartCellX: fleet.FromX, StartCellY: fleet.FromY, EndCellX: fleet.ToX, EndCellY: fleet.ToY, CurGold: User.Instance.Gold,
                CurItemCount: held), _ => MeanAnew(), (Fb.GS_FIELD_COMMAND_ACK _) => { });
    }
}
