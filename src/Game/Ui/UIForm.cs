namespace GaleHarbour;

/// <summary>The base of every dialog: opening, closing, and what the back key and other forms may do to it.</summary>
public abstract partial class UIForm : Component
{
    public enum eUIType { UT_MAIN, UI_POPUP, UI_MAX }
    public enum ReasonType { None, Escape, AddNewForm }
    public enum ePlayTween { None, SkipTween, PlayTween, END }

    public eUIType UIType { get; set; }
    public ReasonType CloseReason;
    /// <summary>Whether the next open or close plays the form's tweens.</summary>
    public ePlayTween IsPlayTweenOpenClose { get; set; } = ePlayTween.PlayTween;
    /// <summary>Called whenever the form has closed.</summary>
    public Action? _closeFunc;

    /// <summary>Part of the screen that stays, such as a bar.</summary>
    public bool IsStatic { get; set; }
    public bool IsChild { get; set; }
    public bool ignoreDeviceEsc { get; set; }
    public bool ignoreOpenCheck { get; set; }
    /// <summary>While it is open no other form opens.</summary>
    public bool ignoreOtherDlg { get; set; }
    public bool Visible { get; set; }
    public bool Closing { get; protected set; }
    public bool IsOpenInitialize { get; protected set; }

    /// <summary>The changes and the events that the form wants to hear of.</summary>
    public virtual eGameEvent[] updateEventIDs => [];
    public virtual eGameEvent[] dispatchEventIDs => [];

    public virtual void BindUIControls() { }
    public virtual void BindUIEvents() { }
    public virtual void Init() { }
    public virtual void OpenInitialize() { }
    public virtual void SetControl() { }
    public virtual void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) { }
    public virtual void OnGameEventDispatched(eGameEvent eventID, IEventDispatchParam? param) { }
    public virtual void OnLanguageChange() { }
    public virtual void Relogin_Refresh() { }
    public virtual void CloseProcess() { }

    public virtual void Open() => Pending.Do();
    public virtual void Open(UIForm[]? prevUIForms) => Pending.Do();
    public virtual void Close() => Pending.Do();
    public virtual void Close_End() => Pending.Do();
    public virtual void Delete() => Pending.Do();
    public virtual void Hide() => Pending.Do();
    public virtual void Show() => Pending.Do();
    public virtual void Refresh() => Pending.Do();

    public int GetPanelDepth() => Pending.Value<int>();
    public void SetPanelDepth(int depth) => Pending.Do();
    public void SetPanelDepth_ByLastDepth(UIForm dlg) => Pending.Do();
    public void SetParent(Node parentObj, Vector3 localePos, Vector3 localScale) => Pending.Do();
}
