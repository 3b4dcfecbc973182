namespace GaleHarbour;

/// <summary>Paints the sails of the docked ship that the player looks at; she shows each colour at once.</summary>
public sealed class ShipColorDlg : ShipDialog
{
    public enum Components
    {
        Tap_Button_Pattern, Tap_Button_Symbol, Tap_Button_01, Tap_Button_02, Grid_Color_01, Grid_Color_02, Grid_Color_03, Grid_Color_04,
            Grid_Color_05, Color_Bar_03, Color_Bar_05,
        Button_Return, Sprite_Guild_Color, Sprite_Guild_Color_02, Button_Left, Button_Right, Label_ShipName, Button_Random,
            Button_AllPainting, Button_Painting, Button_Facebook,
    }

    static readonly (Components Grid, GRID_COLOR_KIND Kind)[] _colors =
        [(Components.Grid_Color_01, GRID_COLOR_KIND.GRID_PATTERN_COLOR1), (Components.Grid_Color_02, GRID_COLOR_KIND.GRID_PATTERN_COLOR2),
            (Components.Grid_Color_04, GRID_COLOR_KIND.GRID_SYMBOL_COLOR1)];

    readonly SHIP_SAIL_PAINTING _painting = new();
    readonly Dictionary<GRID_COLOR_KIND, Rows<SailColorGridItemInfo>> _dyes = [];
    Rows<SailGridItemInfo> _patterns = null!, _symbols = null!;
    GRID_IMAGE_KIND _stateShape;
    bool _reveals;   // what is chosen may lie outside the lists' views
    bool _changed;

    public override bool HidesBars => true;

    /// <summary>Towards the player, so that the ship stands higher on the screen.</summary>
    static readonly Vector3 AboveCard = new(-2, 0, -2);

    static TerritoryController? Port => TerritoryController.Instance;
    static CamController_TerritoryShip? Look => Port?.Node.Get<CamController_TerritoryShip>();
    static int DyeCount => GameMain.Instance.dyeColors.Length;

    public override void BindUIControls()
    {
        foreach (var (grid, part) in _colors)
            _dyes[part] = BindList<GridItem_SailColor, SailColorGridItemInfo>(grid, dye => Choose(part, dye.ColorIndex));
        _patterns = BindList<GridItem_SailImage, SailGridItemInfo>(Components.Grid_Color_03, Choose);
        _symbols = BindList<GridItem_SailImage, SailGridItemInfo>(Components.Grid_Color_05, Choose);
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Return);
        BindButton(Components.Button_Left, () => Turn(-1, MayPaint));
        BindButton(Components.Button_Right, () => Turn(1, MayPaint));
        BindButton(Components.Tap_Button_Pattern, () => SetState(GRID_IMAGE_KIND.GRID_PATTERN));
        BindButton(Components.Tap_Button_Symbol, () => SetState(GRID_IMAGE_KIND.GRID_SYMBOL));
        BindButton(Components.Sprite_Guild_Color, SaveForGuild);
        BindButton(Components.Sprite_Guild_Color_02, TakeFromGuild);
        BindButton(Components.Button_Random, OnClick_Random);
        BindButton(Components.Button_Facebook, TakePicture);
        BindButton(Components.Button_Painting, OnClick_Paint);
        BindButton(Components.Button_AllPainting, OnClick_AllPaint);
    }

    static bool MayPaint(Ship ship) => !ship.IsUniqueShip && !ship.IsShipUnderRecovery();

    /// <summary>Begins with the colours that a ship has now.</summary>
    void Turn(Ship ship)
    {
        Leave();
        var known = ship.GetShipSailPaintingInfo();
        _painting.i64ShipID = ship.shipUID;
        _painting.ui8Pettern = known?.ui8Pettern ?? 0;
        _painting.ui8Symbol = known?.ui8Symbol ?? 0;
        for (var i = 0; i < _painting.ui8Color.Length; i++) _painting.ui8Color[i] = known?.ui8Color[i] ?? 0;
        (_reveals, _changed) = (true, false);
        SetText(Components.Label_ShipName, ship.GetShipName());
        if (Port?.GetShipController(ship.shipUID) is not { } docked) return;
        Look?.ZoomIn(docked);
        GameCameraController.Instance?.SetTargetPos(GameCameraController.CamComponentType.Territory, docked.Node.Pos + AboveCard);
    }

    void Leave()
    {
        Look?.ZoomOut();
        Port?.GetShipController(_painting.i64ShipID)?.PaintSails();   // as she was, until the server agrees
    }

    public override void CloseProcess()
    {
        base.CloseProcess();
        Leave();
    }

    void Choose(GRID_COLOR_KIND part, uint color)
    {
        _painting.ui8Color[(int)part] = color;
        _changed = true;
        Refresh();
    }

    /// <summary>A pattern or an emblem in the colour of its cloth would not be seen, so it gets another one.</summary>
    void Choose(SailGridItemInfo image)
    {
        var (kind, number, colors) = (image.GridImageKind, image.ImageIndex, _painting.ui8Color);
        if (kind == GRID_IMAGE_KIND.GRID_PATTERN) _painting.ui8Pettern = number;
        else _painting.ui8Symbol = number;
        var own = kind == GRID_IMAGE_KIND.GRID_PATTERN ? 1 : 2;
        if (number != 0 && colors[own] == colors[0]) colors[own] = colors[0] == 0 ? 2u : 0;
        _changed = true;
        Refresh();
    }

    void SetState(GRID_IMAGE_KIND state)
    {
        (_stateShape, _reveals) = (state, true);
        Refresh();
    }

    /// <summary>Of the ship, without the paints below her.</summary>
    void TakePicture() => SharedPicture.Take(GetText(Components.Label_ShipName),
        new(0, Display.Height * 0.53f, Display.Width, Display.Height * 0.47f));

    /// <summary>Nothing stays as it is, and the pattern has two colours.</summary>
    void OnClick_Random()
    {
        TutorialManager.Instance.OnClear(TutorialStep_Type.DLGCLICK, Node.Name, nameof(Components.Button_Random));
        var colors = _painting.ui8Color;
        _painting.ui8Pettern = Other(_painting.ui8Pettern, GameMain.Instance.sailTexures.Length);
        _painting.ui8Symbol = Other(_painting.ui8Symbol, GameMain.Instance.symbolTexures.Length);
        colors[0] = Other(colors[0], DyeCount);
        colors[1] = Other(colors[0], DyeCount);
        colors[2] = Other(colors[0], DyeCount);
        _reveals = _changed = true;
        Refresh();

        static uint Other(uint than, int count) => (uint)((than + Random.Shared.Next(1, count)) % count);
    }

    public override void Refresh()
    {
        if (!Visible || Ship is not { } ship) return;
        if (ship.shipUID != _painting.i64ShipID) Turn(ship);
        var isPattern = _stateShape == GRID_IMAGE_KIND.GRID_PATTERN;
        SetActive(Components.Tap_Button_01, isPattern);
        SetActive(Components.Tap_Button_02, !isPattern);
        SetActive(Components.Sprite_Guild_Color_02, User.Instance.HasGuild());
        SetActive(Components.Sprite_Guild_Color, User.Instance.HasGuild() && GuildManager.Instance.GetGuild().IsMaster(User.Instance.UID));
        SetActive(Components.Color_Bar_03, isPattern);
        SetActive(Components.Color_Bar_05, !isPattern);
        Node.Get<Cell>()?.Lay();
        foreach (var (part, dyes) in _dyes) Fill(dyes, DyeCount, _painting.ui8Color[(int)part], i => new(i));
        Fill(_patterns, GameMain.Instance.sailTexures.Length, _painting.ui8Pettern, i => new(GRID_IMAGE_KIND.GRID_PATTERN, i));
        Fill(_symbols, GameMain.Instance.symbolTexures.Length, _painting.ui8Symbol, i => new(GRID_IMAGE_KIND.GRID_SYMBOL, i));
        _reveals = false;
        Port?.GetShipController(_painting.i64ShipID)?.PaintSails(_painting);
    }

    void Fill<T>(Rows<T> list, int count, uint chosen, Func<uint, T> row) where T : class
    {
        if (!list.Grid.Node.OnInScene) return;
        if (list.Count != count) list.SetData(Enumerable.Range(0, count).Select(i => row((uint)i)));
        list.Chosen = row(chosen);
        if (_reveals) list.JumpOnTarget(list.Chosen, center: true);
    }

    void OnClick_Paint()
    {
        if (!_changed)
        {
            Refuse("UI_PAINT_SELECT_PATTETN_SYMBOL_MESSAGE");
            return;
        }
        TellLesson(Components.Button_Painting);
        PublicSoundMethod.PlayShipMakeOrRepair();
        Send(_painting.i64ShipID, 0);
        ShowPort();
    }

    /// <summary>Gives the colours to a ship, or to the alliance.</summary>
    void Send(long owner, byte isGuild)
    {
        var (colors, pattern, symbol) = (_painting.ui8Color, (byte)_painting.ui8Pettern, (byte)_painting.ui8Symbol);
        SendBytes(b => b.GS_SHIP_SAILCOLOR_SET_REQ(owner, isGuild, Pattern: pattern, Symbol: symbol, PColor1: (byte)colors[0],
            PColor2: (byte)colors[1], SColor1: (byte)colors[2]));
    }

    void SaveForGuild()
    {
        Send(User.Instance.GUILDID, 1);
        PublicUIMethod.SetPopUpAlarmMsg(Text("UI_PAINT_GUILD_COLOR_SAVE_MESSAGE"));
    }

    void TakeFromGuild() => Ask(b => b.GS_GUILD_SAILCOLOR_GET_REQ(User.Instance.UID, User.Instance.GUILDID), sails =>
    {
        var colors = _painting.ui8Color;
        _painting.ui8Pettern = sails.Pattern;
        _painting.ui8Symbol = sails.Symbol;
        colors[0] = sails.PColor1;
        colors[1] = sails.PColor2;
        colors[2] = sails.SColor1;
        _reveals = _changed = true;
        PublicUIMethod.SetPopUpAlarmMsg(Text("UI_PAINT_GUILD_COLOR_LOAD_MESSAGE"));
        Refresh();
    });

    void OnClick_AllPaint()
    {
        PublicSoundMethod.PlayShipMakeOrRepair();
        var (colors, pattern, symbol) = (_painting.ui8Color, (byte)_painting.ui8Pettern, (byte)_painting.ui8Symbol);
        SendBytes(b => b.GS_SHIP_SAILCOLOR_ALL_SET_REQ(User.Instance.UID, pattern, symbol, (byte)colors[0], (byte)colors[1],
            (byte)colors[2]));
        ShowPort();
    }

    /// <summary>What was painted lies there; without that the way leads back.</summary>
    void ShowPort()
    {
        ForgetPrevious();
        Close();
    }
}
