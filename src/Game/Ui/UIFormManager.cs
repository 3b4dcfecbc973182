namespace GaleHarbour;

/// <summary>Finds, makes, opens, stacks and closes the forms; of each class there is one, but for those that stand in the scene.</summary>
public sealed partial class UIFormManager : Component
{
    const string UI_ROOT_PATH = "UI/Prefabs/", Root = "UI Root";
    const int BaseDepth = 100;

    static readonly PerWorld<UIFormManager?> _instance = new(() => null);

    public static UIFormManager Instance
    {
        get
        {
            if (Ok(_instance.Value)) return _instance.Value;
            var node = new Node("@UIFormManager");
            node.KeepAcrossScenes();
            return node.Add<UIFormManager>();
        }
    }

    /// <summary>Forms by class.</summary>
    readonly Dictionary<Type, List<UIForm>> hash_UIFormInst = [];
    /// <summary>The topmost is the last.</summary>
    readonly List<UIForm> list_uiOpened = [];
    readonly List<UIForm> list_3dui = [];
    int _nLastDepth = BaseDepth, nLastDepthSize;
    Node? uiAnchor;

    protected override void Created()
    {
        _instance.Value = this;
        CaptionsFollow();
        TableTextLoader._onChange += OnLanguageChange;
        GameEventController.Instance.AttachDispatchListener(OnHeadup,
            [eGameEvent.HeadupDlgCreated_Building, eGameEvent.HeadupDlgCreated_Ship, eGameEvent.HeadupDlgCreated_Forest]);
    }

    protected override void Destroyed()
    {
        TableTextLoader._onChange -= OnLanguageChange;
        GameEventController.Instance.DetachDispatchListener(OnHeadup);
    }

    /// <summary>Where forms hang, in the scene's "UI Root" or in one made for them.</summary>
    Node Anchor => OrNull(uiAnchor) ?? (uiAnchor = UiRig.Find());

    /// <summary>The form of that class, if it was ever made.</summary>
    public T? FindUIForm<T>() where T : UIForm => (T?)FindUIForm(typeof(T));
    public UIForm? FindUIForm(Type type) => hash_UIFormInst.GetValueOrDefault(type)?.Find(f => Ok(f));

    /// <summary>The form of that class, made when it is missing, as it stands.</summary>
    public T? GetUIForm<T>() where T : UIForm => (T?)GetUIForm(typeof(T));

    public UIForm? GetUIForm(Type type)
    {
        if (FindUIForm(type) is { Leaves: true } leaving)   // whoever wants it now would lose it in a moment
        {
            leaving.IsPlayTweenOpenClose = UIForm.ePlayTween.SkipTween;
            Close(leaving, leaving.Close_End);
        }
        if (FindUIForm(type) is { } known) return known;
        if (Load(type.Name, type) is not { } node) return null;
        node.On = false;
        var form = (UIForm)node.Add(type);
        Register(form);
        return form;
    }

    public T? OpenUIForm<T>(bool show = true) where T : UIForm
    {
        if (GetUIForm<T>() is not { } form)
        {
            NDebug.LogError($"UIObject Load Failed --- {typeof(T).Name}");
            return null;
        }
        if (!form.Manner.LeavesBlock) FindUIForm<InputBlockDlg2>()?.Close();
        if (show) form.Open();
        return form;
    }

    public T? CloseUIForm<T>() where T : UIForm
    {
        var form = FindUIForm<T>();
        form?.Close();
        return form;
    }

    public T? RefreshUIForm<T>() where T : UIForm
    {
        var form = FindUIForm<T>();
        form?.Refresh();
        return form;
    }

    /// <summary>Whether a form is open, and not about to close, that fits.</summary>
    public bool AnyOpen(Func<UIForm, bool> fits)
    {
        foreach (var form in list_uiOpened)
            if (Ok(form) && form is { Visible: true, Closing: false } && fits(form)) return true;
        return false;
    }

    public bool isShow<T>() where T : UIForm => isShow(FindUIForm<T>());
    public bool isShow(UIForm? form) => Ok(form) && form.Visible && form.Node.OnInScene;

    /// <summary>Makes the node of a form and hangs it below the others; it keeps the place that its template gives it.</summary>
    Node? Load(string name, Type form)
    {
        var node = Enum.TryParse<KIND_OBJ>("UI_" + name, out var kind)
            ? RecycleManager.Instance.AcquireInstance(KindId.GetKindValue(kind))
            : Assets.Load<Node>(UI_ROOT_PATH + name)?.Clone(Anchor);
        if (node == null) return null;
        node.Name = name;
        node.SetParent(Anchor, keepWorld: false);
        node.SetLayerDeep(FormAttribute.Of(form).AlwaysSeen ? Layers.System : Layers.Forms);
        return node;
    }

    void Register(UIForm form)
    {
        form.Owner = this;
        if (!hash_UIFormInst.TryGetValue(form.GetType(), out var forms)) hash_UIFormInst[form.GetType()] = forms = [];
        forms.Add(form);
        if (form.Node.OnInScene) list_uiOpened.Add(form);
        form.Visible = form.Node.OnInScene;
        SetUp(form);
    }

    static void SetUp(UIForm form)
    {
        form.BindWayOut();
        form.BindUIControls();
        form.BindUIEvents();
        form.Init();
        form.SetControl();
    }

    internal void Open(UIForm form)
    {
        if (form.Visible && form.Node.On)   // whoever shows a closed bar has not opened it
        {
            Lift(form);
            return;
        }
        if (list_uiOpened.Exists(f => Ok(f) && f.ignoreOtherDlg) && !CheckExceptionFormList(form))
        {
            form.Close();
            return;
        }
        form.Node.On = true;
        if (form is { IsStatic: false, IsOutOfView: true }) form.Show();   // bars come back with the last page
        form.Visible = true;
        form.MeanAnew();
        if (form is { IsStatic: false, Manner.Idle: false } && Input.KeyDown(Key.Enter))
            TextInput.Selection?.RemoveFocus();   // the next Enter is for what this one has opened
        if (!form.IsStatic) SetPanelDepth_ByLastDepth(form);
        if (!list_uiOpened.Contains(form)) list_uiOpened.Add(form);
        if (form.Node.Tag == UIShadedLayer.Tag) UIShadedLayer.Show(form.Node);
        if (form.HidesBars) ShowBars(false);

        if (form.Node.Get<UICom_TweenController>() is { } tweens)
        {
            if (form.IsPlayTweenOpenClose != UIForm.ePlayTween.PlayTween) tweens.SkipTweener(UICom_TweenController.PlayDirection.FORWARD);
            else if (tweens.IsOpening != UICom_TweenController.PlayState.PLAYING)
                tweens.PlayTweener(UICom_TweenController.PlayDirection.FORWARD);
        }
        form.IsPlayTweenOpenClose = UIForm.ePlayTween.PlayTween;
    }

    /// <summary>Brings an open form before those that have opened over it.</summary>
    void Lift(UIForm form)
    {
        if (form.IsStatic || form.Manner.Above != 0 || list_uiOpened.IndexOf(form) is not (>= 0 and var at)
            || !list_uiOpened.Skip(at + 1).Any(other =>
                Ok(other) && other is { Visible: true, IsStatic: false, Manner: { Idle: false, Above: 0 } }
                && other.Node.Layer == form.Node.Layer && other.GetPanelDepth() > form.GetPanelDepth())) return;
        list_uiOpened.RemoveAt(at);
        list_uiOpened.Add(form);
        SetPanelDepth_ByLastDepth(form);
    }

    internal void Close(UIForm form, Action closed)
    {
        if (form.Node.OnInScene && form.Node.Get<UICom_TweenController>() is { } tweens)
        {
            if (form.IsPlayTweenOpenClose == UIForm.ePlayTween.PlayTween)
            {
                if (tweens.IsClosing != UICom_TweenController.PlayState.NONE) return;   // it is on its way
                tweens.PlayTweener(UICom_TweenController.PlayDirection.REVERSE);
                if (tweens.TimeToCloseAnimation > 0)
                {
                    form.Leaves = true;
                    Run(ProcessWaitTime(tweens.TimeToCloseAnimation, () =>
                    {
                        if (form.Leaves) EndClose(form, closed);
                    }));
                    return;
                }
            }
            else tweens.SkipTweener(UICom_TweenController.PlayDirection.REVERSE);
        }
        EndClose(form, closed);
    }

    void EndClose(UIForm form, Action closed)
    {
        (form.IsPlayTweenOpenClose, form.Leaves) = (UIForm.ePlayTween.PlayTween, false);
        if (!Ok(form)) return;
        form.CloseProcess();
        form.Visible = false;
        if (list_uiOpened.Remove(form) && !form.IsStatic && !list_uiOpened.Exists(f => Ok(f) && !f.IsStatic))
            (_nLastDepth, nLastDepthSize) = (BaseDepth, 0);
        UIShadedLayer.Hide(form.Node);
        form.Node.On = false;
        var hidBars = form.HidesBars;
        Delete(form);
        closed();
        if (hidBars) ShowBars(true);
    }

    /// <summary>Before the first port there are none.</summary>
    void ShowBars(bool show)
    {
        if (FindUIForm<MainTopDlg>() == null) return;
        PublicUIMethod.MainUI(show);
        if (TerritoryStage._InitComplete && !StoryCave.IsOpen) Territory.Instance.Hush(AnyOpen(form => form.Node.Get<PageSheet>() != null));
    }

    internal void Delete(UIForm form)
    {
        list_uiOpened.Remove(form);
        if (form.Manner.Kept || IsAtSide(form)) return;
        hash_UIFormInst.Remove(form.GetType());
        form.Node.Destroy();
    }

    /// <summary>Opens a form that another one had closed for its time; one that was destroyed since is made anew.</summary>
    internal void Reopen(UIForm? form)
    {
        if (form != null) (Ok(form) ? form : GetUIForm(form.GetType()))?.Open();
    }

    /// <summary>Puts a form above the others; boxes, toasts and guides stand higher still and move no one.</summary>
    public void SetPanelDepth_ByLastDepth(UIForm form)
    {
        if (form.Manner.Above == FormAttribute.InPlace) return;
        if (form.Manner.Above > 0)
        {
            form.SetPanelDepth(_nLastDepth + form.Manner.Above);
            // Those that opened over pages which have closed since keep their places below or above it.
            foreach (var other in list_uiOpened)
                if (other != form && Ok(other) && other.Manner.Above > 0) other.SetPanelDepth(_nLastDepth + other.Manner.Above);
            return;
        }
        _nLastDepth += nLastDepthSize + 5;
        nLastDepthSize = form.Node.AllBelow<Panel>(includeOff: true).Count + 1;
        form.SetPanelDepth(_nLastDepth);
    }

    public void InitLastDepth() => _nLastDepth = BaseDepth;

    /// <summary>Forms that may open beside one that stands alone.</summary>
    public static bool CheckExceptionFormList(UIForm? form) =>
        !Ok(form) || form.Manner.BesideOthers || IsAtSide(form);

    /// <summary>Whether it stands beside the others, in a window that has room for that.</summary>
    internal static bool IsAtSide(UIForm form) => ViduZevavDlg.UseSideUI && form.Manner.AtSide;

    public static System.Collections.IEnumerator ProcessWaitTime(float waitTime, Action? process)
    {
        yield return Wait.RealSec(waitTime);
        process?.Invoke();
    }
}
