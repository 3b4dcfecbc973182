using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>A small form over a building, a ship or a person of the port: what is to be had there, or how far it is.</summary>
[Form(BesideOthers = true)]
public abstract class HeadupDlg : UIForm
{
    public enum Components
    {
        Icon, IconTime, Button_Icon, Sprite_Icon, Sprite_IconGlow, Label_Icon, Progress_Icon, Sprite_IconFree, Sprite_GuildFlag,
        Sprite_Guild_Symbol,
        CircleGauge, Sprite_CircleGaugeTier, Sprite_CircleGauge_Icon, Sprite_CircleGauge_GaugeBar, CircleGauge_Time, Label_CircleGaugeTime,
        Button_TalkBox, TalkBox, Label_IconTime,
        NoticeUpgrade, Label_NoticeUpgrade, N3DNavigator, Sprite_Navigator, Sprite_Properties, Dialogue, Label_SecretNotice,
        Sprite_Notice_Back1, Sprite_Notice_Back2, Panel_SecretNotice, Event,
    }

    [Flags] public enum CommonState { NONE = 0, DISCOUNT_EVENT = 1 }

    const float Lift = 40, Half = 36;

    static readonly Components[] _parts =
    [
        Components.Progress_Icon, Components.Icon, Components.CircleGauge, Components.Sprite_Icon, Components.Sprite_IconFree,
        Components.Sprite_GuildFlag, Components.TalkBox, Components.IconTime,
        Components.Dialogue, Components.NoticeUpgrade, Components.N3DNavigator,
    ];
    static readonly Components[] _buttons = [Components.Button_Icon, Components.Button_TalkBox, Components.Sprite_Notice_Back1];
    static readonly Components[] _lifted = [Components.Icon, Components.IconTime, Components.Dialogue];

    sealed class Shared
    {
        public readonly List<HeadupDlg> All = [];
        public bool IsShown = true;
        public Curtain? Curtain;
    }

    static readonly PerWorld<Shared> _shared = new(() => new());

    /// <summary>All that are made, hidden ones too, the oldest first.</summary>
    public static IReadOnlyList<HeadupDlg> HeadupDlgList => _shared.Value.All;
    /// <summary>The tutorial shows none while this is false.</summary>
    public static bool IsShowHeadup { get => _shared.Value.IsShown; set => _shared.Value.IsShown = value; }

    readonly Vector3[] _home = new Vector3[_lifted.Length];
    protected CommonState _commonState;
    Territory_CastleInfoDlg? _castleInfoDlg;
    Node? _bubble;

    /// <summary>Its size among the signs over the port.</summary>
    protected virtual float TerritoryScale => 1;
    /// <summary>The building that it stands over, if it is one.</summary>
    public TerritoryBuildingController? _TerritoryBuildingController;
    public TerritoryBuilding? _buildingData => OrNull(_TerritoryBuildingController)?.BuildingData;
    /// <summary>The thing in the scene that it belongs to: the anchor's owner.</summary>
    Node? Subject => Node.Parent?.Parent is { } owner && owner.Get<RecycleProp>() != null ? owner : Node.Parent;

    public override void BindUIControls()
    {
        for (var i = 0; i < _lifted.Length; i++) _home[i] = GetGameObject(_lifted[i])?.LocalPos ?? default;
    }

    public override void Init()
    {
        InitControls();
        foreach (var button in _buttons)
            if (GetGameObject(button) is { } sign) InputManager.LetThrough(sign);
        Node.Get<Panel>()?.Depth = 2;   // before names and flags
        var shared = _shared.Value;
        shared.All.Add(this);
        if (Ok(shared.Curtain)) return;
        var node = new Node("@Headups");
        node.KeepAcrossScenes();
        shared.Curtain = node.Add<Curtain>();
    }

    public override void SetControl() => _commonState = CheckRunningDiscountEvent() ? CommonState.DISCOUNT_EVENT : CommonState.NONE;

    /// <summary>Takes everything off that the template holds.</summary>
    protected void InitControls()
    {
        foreach (var part in _parts) SetActive(part, false);
        SetActive(Components.Event, (_commonState & CommonState.DISCOUNT_EVENT) != 0);
    }

    /// <summary>The mark of an event takes the place of the icon, which moves up.</summary>
    protected void UpdateCommonState()
    {
        var marked = (_commonState & CommonState.DISCOUNT_EVENT) != 0;
        for (var i = 0; i < _lifted.Length; i++)
            if (GetGameObject(_lifted[i]) is { } node) node.LocalPos = _home[i] + new Vector3(0, marked ? Lift : 0, 0);
        SetActive(Components.Event, marked);
    }

    /// <summary>Something happened to what it shows, such as the end of a work; the subclass takes the flags off.</summary>
    public virtual void ReleaseFreeWork() { }
    public virtual void OnClick_FreeWorking() { }
    public virtual void UpdateState() { }

    public override void Show() => Switch(true);
    public override void Hide() => Switch(false);

    void Switch(bool on)
    {
        if (!Alive) return;
        Visible = on;
        var before = Node.On;
        Node.On = on && !IsSelectorVisible();
        if (Node.On && !before) SceneSign.Face(Node, TerritoryScale);   // whoever it stands over may look elsewhere
    }

    public override void Close()
    {
        _shared.Value.All.Remove(this);
        OrNull(_castleInfoDlg)?.Node.Destroy();
        _castleInfoDlg = null;
        base.Close();
    }

    protected override void Destroyed()
    {
        _shared.Value.All.Remove(this);
        OrNull(_castleInfoDlg)?.Node.Destroy();   // it hangs on the building, which somebody else gets next
        base.Destroyed();
    }

    protected override void LateFrame()
    {
        SceneSign.Face(Node, TerritoryScale, half: new(Half));
        if (Bubble is not { Node: var bubble } cell) return;
        var aside = SceneSign.Inward(Node, bubble, cell.Size / 2);
        (bubble.LocalPos, bubble.LocalScale) = (bubble.LocalPos with { X = aside ?? 0 }, new(aside == null ? 0.001f : 1));
    }

    /// <summary>What it says, while it says something.</summary>
    public Cell? Bubble => (_bubble ??= GetGameObject(Components.Dialogue)) is { On: true } bubble ? bubble.Get<Cell>() : null;

    // ---- the name plate

    /// <summary>The name that is to be read below it now.</summary>
    public Cell? ShownName => OrNull(_castleInfoDlg)?.ShownName;
    public Cell? ShownNumber => OrNull(_castleInfoDlg)?.ShownNumber;
    public Cell? ShownBar => OrNull(_castleInfoDlg)?.ShownBar;
    /// <summary>The round sign, while it hangs there.</summary>
    public Cell? ShownSign => (_sign ??= FindControl<Cell>(Components.Icon)) is { Node.OnInScene: true } sign ? sign : null;
    Cell? _sign;

    /// <summary>The plate with the name of what it stands over, made when first asked for.</summary>
    public Territory_CastleInfoDlg? _CastleInfoDlg
    {
        get
        {
            if (Ok(_castleInfoDlg)) return _castleInfoDlg;
            if (!Alive || Subject is not { } subject || subject.Get<RecycleProp>() is not { } prop) return null;
            _castleInfoDlg = Owner.InstantiateUIForm3D<Territory_CastleInfoDlg>("Territory_CastleInfoDlg", subject, null, "DM_CastleInfo");
            if (_castleInfoDlg == null) return null;
            OrNull(prop.CastleInfoDlg)?.Destroy();
            prop.CastleInfoDlg = _castleInfoDlg.Node;
            return _castleInfoDlg;
        }
    }

    public void SetName(string name) => _CastleInfoDlg?.SetName(name);
    public void ShowNameTween(bool show) => _CastleInfoDlg?.ShowNameTween(show);

    // ---- rules

    static readonly TerritoryBuilding.Status[] _inUse =
        [TerritoryBuilding.Status.NORMAL, TerritoryBuilding.Status.BUILDING, TerritoryBuilding.Status.UPGRADING,
            TerritoryBuilding.Status.WORKING, TerritoryBuilding.Status.WORKREWARDSTANDBY];

    /// <summary>An event makes building, research or training cheaper there.</summary>
    public bool CheckRunningDiscountEvent()
    {
        const int knowsEvents = 5;   // a beginner would see nothing but signs
        if (_buildingData is not { } building || Territory.Instance.GetCastleLevel() < knowsEvents) return false;
        var user = User.Instance;
        if (Array.IndexOf(_inUse, building.status) >= 0)
        {
            if (building.kind == KIND_BUILD_ROYALSOCIETY && user.Discounts.CheckEnableResearchDiscountEvent()) return true;
            if (TableBuildingInfo.Instance.GetNext(building.kind, building.Level, building.SubLevel) != null
                && user.Discounts.CheckDiscountEventType(eCOMBINE_EVENT_TYPE.EVENT_DECREASE_BUILD, building.kind, true)) return true;
        }
        return building.kind == KIND_BUILD_FORGE && user.Discounts.Check_DecreaseTimeByForge(building.kind)
            || building.kind == KIND_BUILD_BARRACK && user.Discounts.Check_DecreaseTimeByPirate(building.kind);
    }

    // ---- before menus

    /// <summary>Looks once a frame whether something stands before the head-ups, and takes them all out of view or back.</summary>
    sealed class Curtain : Component
    {
        public bool IsDown { get; private set; }

        protected override void Frame()
        {
            var down = !IsShowHeadup || PublicMethod.useBatchShip || PublicMethod.useBatchMate
                || GameCameraController.Instance?.IsShipFocusMode == true
                || UIFormManager.Instance.AnyOpen(static form => form.Manner.HidesSigns);
            if (down == IsDown) return;
            IsDown = down;
            SetHeadupAllState(!down);
        }
    }

    /// <summary>True while a menu or a close look at a building stands before all head-ups.</summary>
    public static bool IsSelectorVisible() => OrNull(_shared.Value.Curtain)?.IsDown ?? false;

    // ---- all of them

    public static HeadupDlg? GetHeadup(Node? parent)
    {
        var anchor = parent == null ? null : PublicMethod.FindHeadup(parent);
        return anchor == null ? null : _shared.Value.All.Find(h => Ok(h) && h.Node.Parent == anchor);
    }

    public static void ShowHeadup(Node parent) => GetHeadup(parent)?.Show();
    public static void HideHeadup(Node parent) => GetHeadup(parent)?.Hide();
    public static void CloseHeadup(Node parent) => GetHeadup(parent)?.Close();
    public static HeadupDlg? GetBuildingHeadup(int buildKind) => _shared.Value.All.Find(h => h._buildingData?.kind == buildKind);
    public static void ClickBuildingFreeWorking(int buildKind) => GetBuildingHeadup(buildKind)?.OnClick_FreeWorking();

    /// <summary>Takes those out of the scene for a while that would be seen, and back.</summary>
    public static void SetHeadupAllState(bool state)
    {
        foreach (var headup in _shared.Value.All)
            if (Ok(headup) && headup.Visible && headup.Node.On != state) headup.Node.On = state;
    }

    public static void AllClose_Headup()
    {
        foreach (var headup in _shared.Value.All.ToArray())
        {
            headup.Close();
            headup.Node.Destroy();
        }
        _shared.Value.All.Clear();
    }

    /// <summary>All head-ups show their texts in the language that is now chosen.</summary>
    public static void OnLocalize()
    {
        foreach (var headup in _shared.Value.All)
        {
            headup.UpdateState();
            OrNull(headup._castleInfoDlg)?.OnLanguageChange();
        }
    }
}
