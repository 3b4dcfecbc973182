using System.Text;

namespace GaleHarbour;

/// <summary>Frame rate, memory and the times of the start, in a corner of every screen; for who works on the game.</summary>
[Form(Kept = true, Stays = true, BesideOthers = true, Idle = true, InFilms = true)]
public sealed class DebugDlg : UIForm
{
    public enum Components { FullBox, ShowDebugButton, InputBlocker, FPSLabel, MemoryLabel, Button_Stocks }

    public override void BindUIEvents() =>
        BindButton(Components.Button_Stocks, () => Ask(b => b.GS_ASSET_COLLATION_REQ(User.Instance.assets.MakeToFlatBuffer(b))));

    public override void Init()
    {
        IsStatic = true;
        ignoreDeviceEsc = true;
        ignoreOpenCheck = true;
        Call(UpdateInfo, delay: 0.1f, every: 1);
    }

    public override void Open()
    {
        base.Open();
        SetActive(Components.FullBox, false);
        SetActive(Components.ShowDebugButton, false);
        SetActive(Components.InputBlocker, false);
    }

    /// <summary>Keeps all touches away from the game.</summary>
    public void InputBlocker(bool active) => SetActive(Components.InputBlocker, active);

    void UpdateInfo()
    {
        SetText(Components.FPSLabel, $"FPS : {PerformanceChecker.GetFPS():f2}");
        var (allocated, reserved) =
            (PerformanceChecker.GetEngineTotalAllocatedMemoryString(), PerformanceChecker.GetEngineTotalReservedMemoryString());
        var text = new StringBuilder($"""
            [Memory]
            Managed Used/Total : {PerformanceChecker.GetManagedUsedMemoryString()}/{PerformanceChecker.GetManagedHeapMemoryString()}
            Alloc/Reserv : {allocated}/{reserved}
            """);
        foreach (var part in GameProfiler.Instance.profileCategory[GameProfiler.Category.Total])
            text.Append($"\n{part.name} : {part.complete - part.start:f1} s");
        if (InAppEventLogger.Last != "") text.Append($"\n{InAppEventLogger.Last}");
        SetText(Components.MemoryLabel, text.ToString());
    }
}
