namespace NPatch;

/// <summary>Hears how a patch run goes on.</summary>
public class LauncherHandler
{
    /// <summary>So many bytes have to be downloaded; nothing is before it is agreed to.</summary>
    public virtual void OnCheckStart(long bytes, Action agree) => agree();

    /// <param name="done">From 0 to 1.</param>
    public virtual void OnProcess(float done) { }
}
