namespace GaleHarbour;

/// <summary>Darkens the whole screen, and can call somebody after a while.</summary>
[Form(Stays = true)]
public sealed class FrontDarkDlg : UIForm
{
    public enum Components { Sprite_Dark, Spin }

    /// <summary>Set it after opening; closing forgets it.</summary>
    public Action? Callback;

    public override void Init() => showSpin(false);

    public void showSpin(bool show) => SetActive(Components.Spin, show);

    public void DelayedCall(float delayTime) => Call(Excute, delayTime);

    void Excute() => Callback?.Invoke();

    public override void Open()
    {
        base.Open();
        Callback = null;
    }

    public override void Close()
    {
        Callback = null;
        CancelCall(Excute);
        base.Close();
    }
}
