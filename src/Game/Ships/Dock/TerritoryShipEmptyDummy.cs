namespace GaleHarbour;

/// <summary>Where a ship can lie.</summary>
public sealed class TerritoryShipEmptyDummy : TerritoryBerth, IClicked
{
    /// <summary>Where the next ship of the story will lie.</summary>
    const int Awaited = 101;

    /// <summary>The ship here may be moved while the player arranges them.</summary>
    public bool isCanMove;

    public void OnClick()
    {
        if (PosIndex == Awaited && !setPosition && UniqueShipGoals.Next is { } ship && ship.Met < ship.Count)
            UIFormManager.Instance.OpenUIForm<MainUniqueShipDlg>();
    }
}
