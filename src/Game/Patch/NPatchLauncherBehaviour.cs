using NPatch;

namespace GaleHarbour;

/// <summary>Asks the player before a download, and moves the loading bar.</summary>
public sealed class NPatchLauncherBehaviour(Action<float> progress) : LauncherHandler
{
    public override void OnCheckStart(long bytes, Action agree)
    {
        Pending.Do();
        agree();
    }

    public override void OnProcess(float done) => progress(done);
}
