namespace GaleHarbour;

/// <summary>A fixed isle of the sea map. Some have a port, over which a menu opens.</summary>
public sealed class FieldFixture : Component, IClicked
{
    static readonly PerWorld<FieldFixture?> _current = new(() => null);

    /// <summary>The port that the player has tapped last.</summary>
    public static FieldFixture? CurrentSelectedFieldFixturePort { get => OrNull(_current.Value); private set => _current.Value = value; }

    /// <summary>Cells along a side.</summary>
    public int size { get; private set; }
    public int realKind { get; private set; }
    /// <summary>The port that trades here, or -1.</summary>
    public int portId { get; private set; }
    public FieldType Sea { get; private set; }

    /// <summary>Its row, when it is a city that trades or the tower of challenge.</summary>
    public NrTradeCityDataInfo? City => TableTradeCityInfo.Instance.Get(portId);
    public string PortName => Text(City?.Name ?? TableBrackhavenInfo.Instance.Get(portId)?.Name ?? "");
    /// <summary>The cell to which fleets sail.</summary>
    public Vector2 Quay => FieldMapManager.Get(Sea)?.fMap.GetTradePortPosition(portId) ?? default;
    public Vector3 Middle => Node.Pos + new Vector3(size, 0, size) / 2;

    public void Place(FieldType sea, int kind, int cells, int port)
    {
        Sea = sea;
        realKind = kind;
        size = cells;
        portId = port;
        ShowName();
    }

    public void ShowName()
    {
        if (PortName == "" || Node.GetBelow<TradeCityNamePlate>(includeOff: true) is not { } sign) return;
        sign.Node.SetLayerDeep(Layers.C4);
        sign.SetField(new(Sea, Occupancy.TradeCity, (short)Node.LocalPos.X, (short)Node.LocalPos.Z) { title = PortName, ndtKind = portId });
    }

    public void OnClick()
    {
        if (portId < 0 || !PublicMethod.IsValidBattleRoyalUser()) return;
        UIFormManager.Instance.CloseUIForm<MainFieldSelectDlg>();
        GameCameraController.Instance?.SetTargetPos(Middle);
        if (FieldMenu.WhyClosed(this) is { } why) PublicUIMethod.SetPopUpAlarmMsg(Text(why));
        else SelectObject();
    }

    /// <summary>Opens the menu over it.</summary>
    public void SelectObject()
    {
        (CurrentSelectedFieldFixturePort, FieldObject.CurFieldObject) = (this, null);
        GameCameraController.Instance?.SetFieldFleetCommand(null);
        UIFormManager.Instance.GetUIForm<MainFieldSelectDlg>()?.OpenOver(this);
    }

    // ---- what a tale does to a port

    /// <summary>Where it burns, as parts of its side.</summary>
    static readonly Vector2[] _spots = [new(0.5f, 0.5f), new(0.3f, 0.62f), new(0.66f, 0.36f)];

    readonly List<Node> _fires = [];

    /// <summary>It burns until it is out of sight.</summary>
    public void SetFire()
    {
        PutOut();
        foreach (var spot in _spots)
        {
            if (FXManager.Instance.AcquireInstance(KIND_OBJ.FX_Field_CastleDamage, Node, manageTimeLife: false) is not { } fire) continue;
            fire.Pos = Place(spot);
            AudioManager.Instance.Play3DSound(fire, "AMB_F_Burn", true, 2, 20, 1, AudioManager.eType.AMB, true, Falloff.Linear);
            _fires.Add(fire);
        }
    }

    public void Explode()
    {
        foreach (var spot in _spots)
        {
            if (FXManager.Instance.AcquireInstance(KIND_OBJ.FX_Field_CastleBurst, null, specificLayerID: FXManager.LayerOf(Node))
                is not { } burst) continue;
            burst.Pos = Place(spot);
            AudioManager.Instance.Play3DSound(burst, "SFX_B_Explosion", false, 1, 16, 1, AudioManager.eType.SFX, true,
                Falloff.Linear);
        }
    }

    Vector3 Place(Vector2 spot) => Node.Pos + new Vector3(spot.X * size, 0.4f, spot.Y * size);

    void PutOut()
    {
        foreach (var fire in _fires) FXManager.Instance.ReleaseInstance(KIND_OBJ.FX_Field_CastleDamage, fire);
        _fires.Clear();
    }

    protected override void TurnedOff() => PutOut();
}
