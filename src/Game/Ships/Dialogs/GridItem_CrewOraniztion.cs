namespace GaleHarbour;

/// <summary>Troops of one kind: how many are aboard, and how many wait in the camp.</summary>
public sealed class GridItem_CrewOraniztionInfo(NrBarrackDataInfo unit, long aboard, long camp)
{
    public readonly NrBarrackDataInfo Unit = unit;
    public readonly int crewKind = unit.Kind;
    public readonly long oriFreightCrewCount = aboard, crewCount = camp;
    public long curFreightCrewCount = aboard;
}

public sealed class GridItem_CrewOraniztion : Row<GridItem_CrewOraniztionInfo>
{
    public enum Components { Sprite_Crew, Label_CrewTier, Slider_Quantity, Input_UseNum, Sprite_Minus, Sprite_Plus, Label_Camp }

    CountChooser _count = null!;
    GridItem_CrewOraniztionInfo? _row;

    CrewOrganizationDlg? Dialog => Node.GetAbove<CrewOrganizationDlg>();

    protected override void BindEvents() =>
        _count = new(this, Components.Slider_Quantity, Components.Sprite_Minus, Components.Sprite_Plus, Components.Input_UseNum, Changed);

    /// <summary>No more than the cabins hold.</summary>
    void Changed()
    {
        if (_row is not { } row || Dialog is not { } dialog) return;
        var most = row.curFreightCrewCount + dialog.Room;
        if (_count.Count > most) _count.Set(most, _count.Most, 0);
        row.curFreightCrewCount = _count.Count;
        ShowCamp(row);
        dialog.CalcShipFreightInfo();
    }

    void ShowCamp(GridItem_CrewOraniztionInfo row) =>
        SetText(Components.Label_Camp, $"{row.crewCount + row.oriFreightCrewCount - row.curFreightCrewCount:N0}");

    protected override void Show(GridItem_CrewOraniztionInfo info)
    {
        _row = info;
        SetPortrait_Pirate(Components.Sprite_Crew, _row.Unit.Kind);
        SetText(Components.Label_CrewTier, Text(_row.Unit.Name));
        _count.Kind = _row.crewKind;
        _count.Set(_row.curFreightCrewCount,
            Math.Min(_row.crewCount + _row.oriFreightCrewCount, Math.Max(_row.curFreightCrewCount, Dialog?.Cabins ?? 0)), 0);
        ShowCamp(_row);
    }
}
