namespace GaleHarbour;

/// <summary>A fixed isle of the sea map. Those that trade have a port.</summary>
public sealed class FieldFixture : Component, IClicked
{
    /// <summary>Cells along a side.</summary>
    public int size { get; private set; }
    public int realKind { get; private set; }
    /// <summary>The port that trades here, or -1.</summary>
    public int portId { get; private set; }

    public void Place(int kind, int cells, int port)
    {
        (realKind, size, portId) = (kind, cells, port);
        if (TableTradeCityInfo.Instance.Get(port) is not { } city || Node.GetBelow<TradeCityNamePlate>(includeOff: true) is not { } sign) return;
        sign.Node.SetLayerDeep(Layers.C4);
        sign.SetField(new(FieldType.PVP, Occupancy.TradeCity, (short)Node.LocalPos.X, (short)Node.LocalPos.Z) { title = Text(city.Name) });
    }

    public void OnClick()
    {
        if (portId < 0) return;
        GameCameraController.Instance?.SetTargetPos(Node.Pos + new Vector3(size, 0, size) / 2);
        PublicUIMethod.ShowAlarmERROR_NOT_DEVELOPMENT_CONTENTS();
    }
}
