namespace GaleHarbour;

/// <summary>All that a kind of ship can do as she leaves the yard; the other kinds lie beside her.</summary>
public sealed class ShipyardDetailDlg : UIForm
{
    public enum Components { Sprite_Tier, Label_Name, Label_Contents, Grid_Values, Button_Left, Button_Right, Button_X }

    static readonly (string Text, string Icon, Func<NrShipDataInfo, int> Value)[] _stats =
    [
        ("UI_SHIP_UPGRADE_MAX_ENDURANCE", "icon_hp_heart", ship => ship.durability),
        ("UI_SHIP_UPGRADE_CABIN_TROOP", "soldier", ship => ship.specPirates),
        ("UI_SHIP_TOTAL_CAPACITY", "crate", ship => ship.maxLoadage),
        ("UI_SHIP_GUNPOWER_TO_SHIP", "cannon", ship => ship.specGunPowerToShip),
        ("UI_SHIP_GUNPOWER_TO_TROOP", "bomb", ship => ship.specGunPowerToTroop),
        ("UI_SHIP_FIRE_SPEED", "speed", ship => ship.specFireSpeed),
        ("UI_SHIP_UPGRADE_ARMOUR", "shield", ship => ship.specArmor), ("UI_SHIP_UPGRADE_SAIL_SPEED", "wind", ship => ship.specSpeed),
        ("UI_SHIP_UPGRADE_TURNING_ABILITY", "wheel", ship => ship.specTurn),
        ("UI_SHIP_GUNPOWDER_CAPACITY", "barrel", ship => ship.specGunpowder),
    ];

    Rows<BuildingDetail> _values = null!;
    NrShipDataInfo[] _ships = [];
    int _shown;

    public static void Show(IEnumerable<GridItem_ShipInfo> ships, GridItem_ShipInfo? first)
    {
        if (first == null || UIFormManager.Instance.GetUIForm<ShipyardDetailDlg>() is not { } dialog) return;
        dialog._ships = [.. ships.Select(row => row.Ship)];
        dialog._shown = Math.Max(0, Array.IndexOf(dialog._ships, first.Ship));
        dialog.Open();
        dialog.Refresh();
    }

    public override void BindUIControls() => _values = BindList<BuildingDetailRow, BuildingDetail>(Components.Grid_Values);

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Left, () => Step(-1));
        BindButton(Components.Button_Right, () => Step(1));
    }

    void Step(int by)
    {
        _shown += by;
        Refresh();
    }

    public override void Refresh()
    {
        if (_ships.Length == 0) return;
        var ship = _ships[_shown];
        Grey(Components.Button_Left, _shown == 0);
        Grey(Components.Button_Right, _shown == _ships.Length - 1);
        SetSprite(Components.Sprite_Tier, ship.shipIconName);
        SetText(Components.Label_Name, Text(ship.strName));
        SetText(Components.Label_Contents, Text($"UI_SHIP_CLASS_KIND_{ship.shipClass}"));
        _values.SetData(_stats.Select(stat =>
            new BuildingDetail(stat.Icon, Text(stat.Text), $"{stat.Value(ship):N0}")));
    }
}
