namespace GaleHarbour;

// Both fleets at a glance, and the ship that the player has tapped.
public sealed partial class BattleReplayDlg
{
    const int MostShips = 10, MostCrews = 5;

    readonly Dictionary<long, int> _slots = [];
    BattleShip? _picked;

    /// <summary>What does not fit is seen at sea alone.</summary>
    public void SetShips(IEnumerable<BattleShip> ships)
    {
        _slots.Clear();
        for (var slot = 1; slot <= 2 * MostShips; slot++) SetOn($"Sprite_All_Ship_Durability_L_{slot:00}", false);
        foreach (var side in ships.GroupBy(ship => ship.IsOwn))
            foreach (var (i, ship) in side.Take(MostShips).Index())
            {
                var slot = i + 1 + (side.Key ? 0 : MostShips);
                _slots[ship.GetShipUId] = slot;
                SetOn($"Sprite_All_Ship_Durability_L_{slot:00}", true);
                Show($"Sprite_All_Ship_Durability_Icon_L_{slot:00}", ship.Picture);
                Count(slot, "");
                updateAllInfoShip(ship);
            }
    }

    /// <summary>A port in the place of a fleet: its wall, and its troops together.</summary>
    /// <param name="own">Whether it is that of the viewer's side.</param>
    public void SetPort(CombatUser port, bool own)
    {
        var first = own ? 1 : MostShips + 1;
        Gauge(first, "wall", port.m_Wall.GetCurDurability(), port.m_Wall.m_maxDurability);
        Gauge(first + 1, "soldier", port.GetTerritoryUnitCount(), port.m_OriUnitCount);
    }

    /// <summary>Crews by the kind of their troops.</summary>
    public void SetCrews(IEnumerable<(string Picture, int Now, int Most)> left, IEnumerable<(string Picture, int Now, int Most)> right)
    {
        Put(1, left);
        Put(MostShips + 1, right);

        void Put(int first, IEnumerable<(string Picture, int Now, int Most)> crew)
        {
            var slot = first;
            foreach (var (picture, now, most) in crew.Take(MostShips))
                Gauge(slot++, picture, now, most, counted: true);
            for (; slot < first + MostShips; slot++) SetOn($"Sprite_All_Ship_Durability_L_{slot:00}", false);
        }
    }

    void Gauge(int slot, string sprite, int now, int most, bool counted = false)
    {
        Count(slot, counted ? now.ToString() : "");
        SetOn($"Sprite_All_Ship_Durability_L_{slot:00}", most > 0);
        Show($"Sprite_All_Ship_Durability_Icon_L_{slot:00}", sprite);
        GetControl<ProgressBar>($"Slider_All_Ship_Durability_L_{slot:00}").Value = Share(now, most);
        GetControl<Sprite>($"Sprite_All_Ship_Durability_Icon_L_{slot:00}").IsGrey = now < 1;
    }

    void Count(int slot, string text) => GetControl<Label>($"Label_All_Ship_Durability_L_{slot:00}").Text = text;

    void SetOn(string control, bool on)
    {
        if (GetGameObject(control) is { } node) node.On = on;
    }

    void Show(string control, string sprite) => GetControl<Sprite>(control).SpriteName = sprite;

    static float Share(float now, float most) => most > 0 ? now / most : 0;

    /// <summary>A ship has changed.</summary>
    public void updateAllInfoShip(BattleShip ship)
    {
        if (_picked == ship && ship.IsSunk) PickNone();
        else if (_picked == ship) ShowPicked(ship);
        if (!_slots.TryGetValue(ship.GetShipUId, out var slot)) return;
        GetControl<ProgressBar>($"Slider_All_Ship_Durability_L_{slot:00}").Value = Share(ship.curDurabillity, ship.maxDurabillity);
        GetControl<Sprite>($"Sprite_All_Ship_Durability_Icon_L_{slot:00}").IsGrey = ship.curDurabillity < 1;
    }

    /// <summary>Tells more of a ship: own ones on the left, the others on the right.</summary>
    public void setPickingShip(BattleShip ship)
    {
        var again = _picked == ship;
        PickNone();
        if (again) return;
        _picked = ship;
        Appear(ship.IsOwn ? Components.TipBox_L : Components.TipBox_R);
        ShowPicked(ship);
    }

    public void PickNone()
    {
        _picked = null;
        SetActive(Components.TipBox_L, false);
        SetActive(Components.TipBox_R, false);
    }

    void ShowPicked(BattleShip ship)
    {
        var side = ship.IsOwn ? "L" : "R";
        GetControl<Label>("Label_Ship_Tittle_" + side).Text = PublicUIMethod.GetLevelAndName(ship.ShipLevel, ship.ShipName);
        Show("Sprite_Ship_Durability_Icon_" + side, ship.Picture);
        Measure("Ship_Durability_" + side, ship.curDurabillity, ship.maxDurabillity);
        Measure("Ship_Gunpowder_" + side, ship.curGunPower, ship.maxGunPower);
        for (var row = 1; row <= MostCrews; row++)
        {
            var crew = ship.haveUnit.ElementAtOrDefault(row - 1);
            SetOn($"Soldier{row:00}_{side}", crew != null);
            if (crew == null) continue;
            Show($"Sprite_Soldier{row:00}_{side}", PublicUIMethod.GetUnitSpriteName(crew.m_Kind));
            Measure($"Soldier{row:00}_{side}", crew.m_Count, crew.m_MaxCount);
        }
    }

    void Measure(string what, int now, int most)
    {
        GetControl<Label>("Label_" + what).Text = $"{now:N0}/{most:N0}";
        GetControl<ProgressBar>("Slider_" + what).Value = Share(now, most);
    }
}
