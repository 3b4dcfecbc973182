namespace GaleHarbour;

/// <summary>Paints the sails of the docked ship that the player looks at; she shows each colour at once.</summary>
public sealed class ShipColorDlg : ShipDialog
{
    public enum Components { Grid_Color_01, Button_Return, Button_Random, Button_AllPainting, Button_Painting }

    readonly SHIP_SAIL_PAINTING _painting = new();
    InfinityGrid _colors = null!;

    static TerritoryController? Port => OrNull(TerritoryController.Instance);

    public override bool HidesBars => true;
    public override void BindUIControls()
    {
        BindControl<Components>();
        _colors = GetControl<InfinityGrid>(Components.Grid_Color_01);
        _colors.Init<GridItem_SailColor>();
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Return);
        BindButton(Components.Button_Random, () => Choose((uint)((_painting.ui8Color[0] + Random.Shared.Next(1, ShipDyeController.Dyes.Length)) % ShipDyeController.Dyes.Length)));
        BindButton(Components.Button_Painting, OnClick_Paint);
        BindButton(Components.Button_AllPainting, OnClick_AllPaint);
    }

    public override void Open()
    {
        base.Open();
        if (!Visible || Ship is not { } ship) return;
        var known = ship.GetShipSailPaintingInfo();
        (_painting.i64ShipID, _painting.ui8Pettern, _painting.ui8Symbol) = (ship.shipUID, known?.ui8Pettern ?? 0, known?.ui8Symbol ?? 0);
        for (var i = 0; i < _painting.ui8Color.Length; i++) _painting.ui8Color[i] = known?.ui8Color[i] ?? 0;
        Refresh();
    }

    public override void CloseProcess()
    {
        base.CloseProcess();
        Port?.GetShipController(_painting.i64ShipID)?.PaintSails();   // as she was, until the server agrees
    }

    public void Choose(uint color)
    {
        PublicSoundMethod.PlayClickCommon();
        _painting.ui8Color[0] = color;
        Refresh();
    }

    public override void Refresh()
    {
        if (!Visible || _painting.i64ShipID == 0) return;
        _colors.SetData(ShipDyeController.Dyes.Select((_, i) => new SailColorGridItemInfo((uint)i, i == _painting.ui8Color[0])).ToList(), toStart: false);
        Port?.GetShipController(_painting.i64ShipID)?.PaintSails(_painting);
    }

    void OnClick_Paint()
    {
        TellLesson(Components.Button_Painting);
        PublicSoundMethod.PlayShipMakeOrRepair();
        var (colors, pattern, symbol) = (_painting.ui8Color, (byte)_painting.ui8Pettern, (byte)_painting.ui8Symbol);
        NFlatBufferBuilder.SendBytes(b => Fb.GS_SHIP_SAILCOLOR_SET_REQ.CreateGS_SHIP_SAILCOLOR_SET_REQ(b, _painting.i64ShipID, 0, pattern, symbol, (byte)colors[0], (byte)colors[1], (byte)colors[2]));
        Close();
    }

    void OnClick_AllPaint()
    {
        PublicSoundMethod.PlayShipMakeOrRepair();
        var (colors, pattern, symbol) = (_painting.ui8Color, (byte)_painting.ui8Pettern, (byte)_painting.ui8Symbol);
        NFlatBufferBuilder.SendBytes(b => Fb.GS_SHIP_SAILCOLOR_ALL_SET_REQ.CreateGS_SHIP_SAILCOLOR_ALL_SET_REQ(b, User.Instance.UID, pattern, symbol, (byte)colors[0], (byte)colors[1], (byte)colors[2]));
        Close();
    }
}
