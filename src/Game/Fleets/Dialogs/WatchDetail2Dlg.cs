namespace GaleHarbour;

/// <summary>The ships of somebody who comes to fight, as the lookout makes them out.</summary>
public sealed class WatchDetail2Dlg : UIForm
{
    public enum Components { Label_Title, Button_X, Back_Collider, Grid_ShipList, Slider_Time, Label_Until, Label_LastTime, Label_More }

    const int MostRows = 6;

    Rows<Ship> _ships = null!;
    WatchInfo _march = null!;

    public override eGameEvent[] updateEventIDs => [eGameEvent.FleetsUpdated];

    public override void BindUIControls() => _ships = BindList<GridItem_WatchShip, Ship>(Components.Grid_ShipList);

    public static void OpenFor(WatchInfo march)
    {
        var ships = User.Instance.Marches.WatchShips(march);
        if (march.isScoutBlock) Refuse("UI_WATCHTOWER_FOG");
        else if (ships.Count == 0) Refuse("UI_WATCHTOWER_SHIPS_LATER", Lookout.SeesShips);
        else UIFormManager.Instance.OpenUIForm<WatchDetail2Dlg>()?.Show(march, ships);
    }

    void Show(WatchInfo march, IReadOnlyList<Ship> ships)
    {
        SetText(Components.Label_Title, march.Other);
        _ships.SetFitting(ships.OrderByDescending(ship => ship.shipKind), MostRows);
        SetActive(Components.Label_More, ships.All(ship => ship.GetUnitCount() == 0));
        SetText(Components.Label_More, string.Format(Text("UI_WATCHTOWER_CREWS_LATER"), Lookout.SeesCrews));
        Follow(march);
        Node.Get<Cell>()?.Lay();
    }

    void Follow(WatchInfo march)
    {
        _march = march;
        SetText(Components.Label_Until, march.Until);
    }

    /// <summary>He may sail faster by now, or have turned round.</summary>
    public override void Refresh()
    {
        if (!Visible || Closing) return;
        if (User.Instance.Marches.WatchInfos.Find(info => info.IsSameAs(_march)) is { IsThreat: true } now) Follow(now);
        else Close();
    }

    protected override void Frame()
    {
        if (!Visible || Closing) return;
        SetText(Components.Label_LastTime, PublicMethod.TimeToString(Math.Max(0, _march.RemainTime)));
        SetProgressBarValue(Components.Slider_Time, _march.Done);
        if (_march.RemainTime <= 0) Close();
    }
}
