namespace GaleHarbour;

// On a very tall window a band with rolling notices stands above the picture.
public sealed partial class GameMain
{
    const float PictureHeight = 0.963f;

    public void TopRollingDlgCheck()
    {
        if (!Camera_SafeArea.IsTopRolling) return;
        foreach (var root in (ReadOnlySpan<string>)["UI Root", "@CamRoot"])
            foreach (var camera in Node.FindActive(root)?.AllBelow<Camera>(includeOff: true) ?? [])
                if (camera.Node.Layer != (int)Layer.SafeArea) camera.View = new(0, 0, 1, PictureHeight);
        NkUtil.FindOrCreate("@SafeArea").GetOrAdd<Camera_SafeArea>().InitSafeAreaDlg();
    }
}
