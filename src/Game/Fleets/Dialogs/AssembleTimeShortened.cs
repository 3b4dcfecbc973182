using static GaleHarbour.Things;

namespace GaleHarbour;

/// <summary>Lets a rally set out sooner, with signals out of the bag or bought at once. Only its leader can.</summary>
public sealed class AssembleTimeShortened : HurryDlg
{
    long _rally;

    WatchInfo? Rally => User.Instance.Marches.RallyOf(_rally) is { actionType: eWT_ACTION_TYPE.eRALLY_WAIT } waiting ? waiting : null;

    protected override int[] Items { get; } = [SignalRocket, SignalBeacon];
    protected override string Title => "ASSEMBLE_SPEEDUP";
    protected override long Left => Math.Max(0, Rally?.RemainTime ?? 0);
    protected override long Total => Rally?.i64TotalTime ?? 1;

    public static void OpenFor(long rally)
    {
        if (UIFormManager.Instance.GetUIForm<AssembleTimeShortened>() is not { } dialog) return;
        dialog._rally = rally;
        dialog.Open();
    }

    protected override void Send(int item, long price, int held) => Ask(b =>
        b.GS_WORK_ASSEMBLE_ACCELERATION_REQ(_rally, item, price > 0 ? 0 : 1, price, User.Instance.Gold, held), _ => MeanAnew());
}
