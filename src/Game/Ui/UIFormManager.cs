namespace GaleHarbour;

/// <summary>Finds, makes, opens and closes the forms; there is one of each class.</summary>
public sealed partial class UIFormManager : Component
{
    static readonly PerWorld<UIFormManager?> _instance = new(() => null);

    public static UIFormManager Instance => OrNull(_instance.Value) ?? (_instance.Value = new Node("@UIFormManager").Add<UIFormManager>());

    /// <summary>Name plates stand on this panel.</summary>
    public Node? uiNamePlatePanel;
    /// <summary>Rewards of the last battle by item, until they are shown.</summary>
    public readonly Dictionary<int, int> battleRewardBk = [];

    /// <summary>The form of that class, if it was ever made.</summary>
    public T? FindUIForm<T>() where T : UIForm => Pending.Value<T>();
    /// <summary>The form of that class, made when it is missing, as it stands.</summary>
    public T? GetUIForm<T>() where T : UIForm => Pending.Value<T>();
    public T? OpenUIForm<T>(bool show = true) where T : UIForm => Pending.Value<T>();
    public T? CloseUIForm<T>() where T : UIForm => Pending.Value<T>();
    public T? RefreshUIForm<T>() where T : UIForm => Pending.Value<T>();
    public bool isShow<T>() where T : UIForm => isShow(FindUIForm<T>());
    public bool isShow(UIForm? form) => Ok(form) && form.Visible && form.Node.OnInScene;

    /// <summary>Opens a form that a pop brings back from; the pushed ones close together.</summary>
    public void Push_UI<T>() where T : UIForm => Push_UI(GetUIForm<T>());
    public void Push_UI(UIForm? ui) => Pending.Do();
    public void Pop_UI() => Pending.Do();
    public void Pop_UI_All() => Pending.Do();

    public void CloseAllForm4HXR(bool loading = false) => Pending.Do();
    public void CloseAllNonStatic() => Pending.Do();
    public void AllClear() => Pending.Do();
    /// <summary>Closes what is open but for the bars and these, then hides the bars.</summary>
    public void CloseShowingDlg(params UIForm[] arrExceptionForm) => Pending.Do();

    public bool IsPrevUIFormOpen(UIForm? form) => Pending.Value<bool>();
    public UIForm[] GetOpenList() => Pending.Value<UIForm[]>([]);

    public void BlockEscapeButton(bool block) => Pending.Do();
    public void onEscape(bool swipe = false) => Pending.Do();
    public void Refresh() => Pending.Do();
    public void Relogin_Refresh() => Pending.Do();
    public void RemoveTopRollingDlg(UIForm dlg) => Pending.Do();
}
