namespace GaleHarbour;

/// <summary>
/// The plate over a building, a ship or a person of the port. It has the name, which shows from near and for a while when the player looks
/// around, and the progress of what is being done.
/// </summary>
[Form(BesideOthers = true, InFilms = true)]
public sealed class Territory_CastleInfoDlg : UIForm
{
    public enum Components
    {
        Visible, Territory, Label_TerritoryName, Label_TerritoryLevel, Sprite_TerritoryNameBack, Sprite_TerritoryLebelBack,
            Sprite_FieldUpgrade, BottomProgress, Label_BottomProgressTitle,
        Label_ProgressTime, Sprite_ProgressTimeBack, Sprite_BottomProgressIcon, Slider_BottomProgressTime, Sprite_FieldIconBack, IconTime,
            Label_IconTime, Sprite_IconTimeTimeBack,
    }

    /// <summary>Names are read from nearer than this zoom; farther away they would hide what they belong to.</summary>
    const float NameZoom = 36;
    const float MOVE_NAME_DELAY = 2, Interval = 0.2f, FadeSeconds = 0.25f, BelowFlag = 38, OverHead = 52, NameHeight = 30;

    TerritoryBuildingController? _buildingController;
    TerritoryUnit? _territoryUnit;
    Node? _foot;
    /// <summary>Each stands at a place of its own; the last one may pulse.</summary>
    Node?[] _parts = [];
    static readonly Vector2[] _halves = [new(50, 14), new(62, 16), new(46, 14)];
    bool _onZoomNameFlag, _beforeCameraMoveFlag, _pulses;
    double _moveNameTime, _nameDue;
    /// <summary>Heights at which the name would cover other words.</summary>
    readonly List<(float Low, float High)> _taken = [];
    Action? _updateName;

    /// <summary>A person's name shows while the player looks around, and hides again; else the zoom alone decides.</summary>
    public bool isAutoHideMode = true;
    /// <summary>What a person's plate says when the player looks around.</summary>
    public int unitLevel;
    public string unitName = "";

    public override void BindUIControls()
    {
        _parts = [GetGameObject(Components.Territory), GetGameObject(Components.BottomProgress), GetGameObject(Components.IconTime)];
    }

    public override void Init()
    {
        IsStatic = true;
        Node.Get<Panel>()?.Depth = 1;   // before the flags
        SetActive(Components.Visible, true);
        foreach (var part in (ReadOnlySpan<Components>)[Components.Territory, Components.BottomProgress, Components.IconTime])
            SetActive(part, false);
    }

    protected override void LateFrame()
    {
        if (SceneSign.Face(Node)) PlaceName();
        if (ShowsName) StandClear();
        for (var i = 0; i < _parts.Length - (_pulses ? 1 : 0); i++)
            if (_parts[i] is { On: true } part) SceneSign.GiveWay(part, _halves[i]);
        if (_updateName == null || Clock.Now < _nameDue) return;
        _nameDue = Clock.Now + Interval;
        _updateName();
    }

    // ---- the name

    /// <summary>Binds a building, once.</summary>
    public void SetTerritory(TerritoryBuildingController? building)
    {
        if (Ok(_buildingController) || building?.BuildingData is not { } data || TableBuildingInfo.Instance.Get(data.kind) is not { } row)
            return;
        (_buildingController, _foot) = (building, building.Model?.Find("DM_LV"));
        Node.On = true;
        SetName(Text(row.buildingName));
        PlaceName();
        SetUpdateName_Territory(true);
    }

    /// <summary>Binds somebody who walks; the name comes from there.</summary>
    public void SetTerritoryUnit(TerritoryUnit? unit)
    {
        _territoryUnit = unit;
        if (unit == null) return;
        SetTextColor(Components.Label_TerritoryName, Color.Hex("EDD8BB"));
        GetGameObject(Components.Territory)?.LocalPos = new(0, OverHead, 0);
        SetName("");
        SetUpdateName_TerritoryUnit(true);
    }

    /// <summary>
    /// The name stands at the foot of a building, below the flag with its level. On the fields, where the next sign already hangs there, it
    /// stands beside the flag.
    /// </summary>
    void PlaceName()
    {
        const float BesideFlag = 36;   // half the flag, and the arrow on it
        if (!Ok(_foot) || GetGameObject(Components.Territory) is not { } name) return;
        name.Pos = _foot.Pos + Node.LocalScale.Y * (OrNull(_buildingController)?.BuildingData is { IsResource: true }
            ? Node.Right * (BesideFlag + NameWidth / 2) : Node.Up * -BelowFlag);
    }

    public void SetName(string name)
    {
        if (GetText(Components.Label_TerritoryName) == name) return;
        SetText(Components.Label_TerritoryName, name);
        UpdateAnchors();
    }

    /// <summary>Makes the name's ground as wide as the name.</summary>
    public void UpdateAnchors()
    {
        const float Margin = 15;
        if (FindControl<Cell>(Components.Sprite_TerritoryNameBack) is not { } back
            || FindControl<Cell>(Components.Label_TerritoryName) is not { } name) return;
        back.Width = name.WantedWidth() + 2 * Margin;
        GetGameObject(Components.Territory)?.Get<Cell>()?.Lay();
    }

    public void EnableTerritory(bool enable)
    {
        if (FindControl<Widget>(Components.Sprite_TerritoryNameBack) is { } back)
        {
            Tween.Kill(back);
            back.Alpha = 1;
        }
        SetActive(Components.Territory, enable);
    }

    /// <summary>The ground of the name, while it is to be read.</summary>
    public Cell? ShownName => ShowsName ? Ground : null;
    public bool ShowsName => (_name ??= GetGameObject(Components.Territory)) is { On: true };
    Cell? Ground => _ground ??= FindControl<Cell>(Components.Sprite_TerritoryNameBack);
    /// <summary>The number with a place of its own, while it shows.</summary>
    public Cell? ShownNumber => (_number ??= FindControl<Cell>(Components.IconTime)) is { Node.On: true } number ? number : null;
    public Cell? ShownBar => (_bar ??= FindControl<Cell>(Components.BottomProgress)) is { Node.On: true } bar ? bar : null;
    // each frame asks for them
    Node? _name;
    Cell? _ground, _number, _bar;

    /// <summary>Fades the name in or out; the building must be the player's already.</summary>
    public void ShowNameTween(bool show)
    {
        if (!Ok(_buildingController) && !Ok(_territoryUnit) || show && OrNull(_buildingController)?.BuildingData is { } house
            && (house.IsLocked || house.kind == KIND_BUILD_SHIPWRECK && !ShipWreck.IsSeen)) return;
        if (FindControl<Widget>(Components.Sprite_TerritoryNameBack) is not { } back || !show && !IsActive(Components.Territory)) return;
        Tween.Kill(back);
        if (show) PlaceName();
        if (!IsActive(Components.Territory)) back.Alpha = 0;
        SetActive(Components.Territory, true);
        var fade = Tween.Fade(back, show ? 1 : 0, FadeSeconds);
        if (!show) fade.OnDone(() => SetActive(Components.Territory, false));
    }

    public void SetUpdateName_Territory(bool enable) => Repeat(UpdateName_Territory, enable);
    public void SetUpdateName_TerritoryUnit(bool enable) => Repeat(UpdateName_TerritoryUnit, enable);

    void Repeat(Action update, bool enable) => (_updateName, _nameDue) = (enable ? update : null, 0);

    void UpdateName_Territory()
    {
        var isChosen = TerritoryBuildingController.CurBuildingController is { } chosen && chosen == _buildingController;
        if (!isChosen || !UIFormManager.Instance.isShow<MainBuildSelectDlg>())
        {
            UpdateName(isChosen, true);
            return;
        }
        // The menu around the building has its name already.
        if (IsActive(Components.Territory)) ShowNameTween(false);
        (_onZoomNameFlag, _moveNameTime) = (false, 0);
    }

    void UpdateName_TerritoryUnit()
    {
        if (unitLevel > 0 && isAutoHideMode) SetName(PublicUIMethod.GetSLevelAndName(unitLevel, unitName));
        var isMenuOpen = UIFormManager.Instance.isShow<MainBuildSelectDlg>();
        var isChosen = isMenuOpen && TerritoryUnit.CurrentTrritoryUnit is { } chosen && chosen == _territoryUnit;
        SetActive(Components.Visible, isChosen || !isMenuOpen);   // others would walk below its buttons
        _onZoomNameFlag |= isChosen;   // it hides when the menu has gone
        UpdateName(isChosen, isAutoHideMode);
    }

    float NameWidth => Ground?.Width ?? 0;

    /// <summary>How much higher than usual the name of a person stands in the scene.</summary>
    public float Raised => ((GetGameObject(Components.Territory)?.LocalPos.Y ?? OverHead) - OverHead) * Node.WorldScale.Y;

    /// <summary>
    /// A person's name stands above or below other names, the flags, numbers and bars of houses and what they and people say, whichever is
    /// nearer, and nobody's below the buttons at the screen's edge.
    /// </summary>
    void StandClear()
    {
        if (_territoryUnit?.Node is not { Parent: { } people } me || _name is not { } name) return;
        var aside = SceneSign.Inward(Node, name, new Vector2(NameWidth, NameHeight) / 2) ?? 0;
        _taken.Clear();
        foreach (var person in people.Kids)
        {
            if (person == me) break;   // those after this one make room themselves
            Avoid(person.Get<TerritoryUnit>()?.CastleInfoDlg?.ShownName);
        }
        var signs = HeadupDlg.HeadupDlgList;
        for (var i = 0; i < signs.Count; i++)
        {
            Avoid(signs[i].ShownName);   // also of a house that has nothing to say
            Avoid(signs[i].ShownNumber);
            Avoid(signs[i].ShownBar);
            if (Ok(signs[i]._TerritoryBuildingController)) Avoid(signs[i].ShownSign);   // those of people walk on
            Avoid(OrNull(OrNull(signs[i]._TerritoryBuildingController)?.LevelFlagDlg)?.Flag);
            if (signs[i].Bubble is { Node.OnInScene: true } says && says.Node.GetAbove<TerritoryUnit>() != _territoryUnit) Avoid(says);
        }
        var (above, below) = (Free(OverHead, 1), Free(OverHead, -1));
        name.LocalPos = new(aside, above - OverHead <= OverHead - below ? above : below, 0);

        void Avoid(Cell? words)
        {
            const float Reach = NameHeight / 2 + 6;
            if (words != null && SceneSign.Covered(Node, words) is { } there
                && MathF.Abs(there.Center.X - aside) < (NameWidth + there.Width) / 2) _taken.Add((there.Y - Reach, there.Top + Reach));
        }
    }

    /// <summary>The next height on the way up or down at which a name covers nothing.</summary>
    float Free(float height, int way)
    {
        for (var i = 0; i < _taken.Count; i++)
        {
            var (low, high) = _taken[i];
            if (height <= low || height >= high) continue;
            height = way > 0 ? high : low;
            i = -1;   // there may be something else
        }
        return height;
    }

    void UpdateName(bool isChosen, bool followsDrag)
    {
        if (GameCameraController.Instance is not { } camera) return;
        if (camera.TARGET_ZOOM < NameZoom)
        {
            if (!_onZoomNameFlag) ShowNameTween(true);
            (_onZoomNameFlag, _moveNameTime) = (true, 0);
        }
        else
        {
            var due = _moveNameTime > 0 && Clock.Now >= _moveNameTime;
            if (!isChosen && (_onZoomNameFlag || due))
            {
                ShowNameTween(false);
                (_onZoomNameFlag, _moveNameTime) = (false, 0);
            }
            if (followsDrag && camera.IsDragging && !_beforeCameraMoveFlag)
            {
                if (_moveNameTime == 0) ShowNameTween(true);
                _moveNameTime = Clock.Now + MOVE_NAME_DELAY;
            }
        }
        _beforeCameraMoveFlag = camera.IsDragging;
    }

    public override void OnLanguageChange()
    {
        if (OrNull(_buildingController)?.BuildingData is { } data && TableBuildingInfo.Instance.Get(data.kind) is { } row)
            SetName(Text(row.buildingName));
    }

    // ---- the running work

    public bool IsProgressEnabled() => IsActive(Components.BottomProgress);
    public void EnableProgressbar() => ShowProgressbar(true);
    public void DisableProgressbar() => ShowProgressbar(false);

    void ShowProgressbar(bool show)
    {
        const float Below = 31;   // above hangs the building's sign
        SetActive(Components.BottomProgress, show);
        SetPosition(new(0, show ? -Below : 0, 0));
        if (show) PlaceBar();
    }

    /// <summary>A flag that houses before it have lifted to the bar's height has it at its side.</summary>
    void PlaceBar()
    {
        const float Across = 88, Down = 42;   // half the bar and half the flag
        if (OrNull(OrNull(_buildingController)?.LevelFlagDlg) is not { } flag || GetGameObject(Components.BottomProgress) is not { } bar)
            return;
        var apart = (flag.Node.Pos - Node.Pos) / Node.WorldScale.Y;
        var (x, y) = (Vector3.Dot(apart, Node.Right), Vector3.Dot(apart, Node.Up));
        bar.LocalPos = MathF.Abs(x) < Across && MathF.Abs(y) < Down ? new(x + Across, y, 0) : default;
    }

    public void SetSliderValue(string remainSec, float val)
    {
        SetText(Components.Label_ProgressTime, remainSec);
        SetSlider(Components.Slider_BottomProgressTime, val);
    }

    // ---- a number with a place of its own

    public void EnableIconTime(bool enable) => SetActive(Components.IconTime, enable);
    public void SetIconTime(long timeLeft) => SetIconTime(timeLeft.ToString());

    /// <summary>The ground grows with the text, which may have several lines.</summary>
    public void SetIconTime(string text)
    {
        const float Least = 96, Margin = 12, Line = 24;
        if (GetText(Components.Label_IconTime) == text) return;
        SetText(Components.Label_IconTime, text);
        if (FindControl<Cell>(Components.IconTime) is not { } ground || FindControl<Cell>(Components.Label_IconTime) is not { } label)
            return;
        (ground.Width, ground.Height) = (Math.Max(Least, label.WantedWidth() + 2 * Margin), Line * (text.Count(c => c == '\n') + 1) + 4);
        ground.Lay();
    }

    /// <summary>Where that number stands, seen from the plate's middle.</summary>
    public void SetPosition(Vector3 vPosition)
    {
        if (GetGameObject(Components.IconTime) is { } place) place.LocalPos = vPosition;
    }

    /// <summary>Lets the number pulse.</summary>
    public void SetIconTimeSetTween()
    {
        _pulses = true;
        if (GetGameObject(Components.IconTime) is { } place && !Tween.IsTweening(place))
            Tween.Scale(place, 1.15f, 0.5f).Loops(-1, pingPong: true);
    }

    public void SetIconTimeResetTween() => SetIconTimeInitTween();

    public void SetIconTimeInitTween()
    {
        _pulses = false;
        if (GetGameObject(Components.IconTime) is not { } place) return;
        Tween.Kill(place);
        place.LocalScale = Vector3.One;
    }
}
