namespace GaleHarbour;

/// <summary>Tells one gain after the other: battle power, experience, honour.</summary>
[Form(Kept = true, Idle = true)]
public sealed class PopUpBattlePowerDlg : UIForm
{
    public enum BattlePowerType { eBattlePower, eExp, eHonorPoint }

    readonly Queue<UICom_BattlePowerInfo> _reserveQueue = new();
    UICom_BattlePower? _activeNotify;

    public int getCount => _reserveQueue.Count;

    public override void Init()
    {
        (ignoreDeviceEsc, ignoreOpenCheck) = (true, true);
        _activeNotify = Node.Find("Com_BattlePower")?.GetOrAdd<UICom_BattlePower>();
        _activeNotify?.Hide();
    }

    /// <summary>In place of everything that waits.</summary>
    public void Set(string text, BattlePowerType type)
    {
        _reserveQueue.Clear();
        _activeNotify?.Hide();
        Add(text, type);
    }

    public void Add(string text, BattlePowerType type)
    {
        if (!Visible) Open();
        _reserveQueue.Enqueue(new(text, type));
    }

    protected override void Frame()
    {
        if (_activeNotify == null || _activeNotify.IsShow()) return;
        if (_reserveQueue.TryDequeue(out var next)) _activeNotify.Show(next);
        else if (!Closing) Close();
    }

    public override void Close_End()
    {
        base.Close_End();
        _reserveQueue.Clear();
        _activeNotify?.Hide();
    }

    /// <summary>Tells a gain; a loss is not worth a notice.</summary>
    public static void Tell(long gain, BattlePowerType type)
    {
        if (gain > 0) UIFormManager.Instance.GetUIForm<PopUpBattlePowerDlg>()?.Set($"[A8E06A]+{gain:N0}", type);
    }
}
