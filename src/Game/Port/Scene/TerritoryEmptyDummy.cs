namespace GaleHarbour;

/// <summary>A plate on which a building stands or may be built; a tap on a free field opens the list of what can be built there.</summary>
public sealed class TerritoryEmptyDummy : Component, IClicked
{
    /// <summary>The last plate whose building is given.</summary>
    const int MAX_FIXED_INDEX = 22;

    static readonly PerWorld<TerritoryEmptyDummy?> _curClickObject = new(() => null);

    /// <summary>The plate that the player last chose to build on.</summary>
    public static TerritoryEmptyDummy? CurClickObject { get => OrNull(_curClickObject.Value); set => _curClickObject.Value = value; }

    public int PosIndex { get; set; }

    public void Visible(bool value) => Node.On = value;

    /// <summary>An occupied plate takes no taps and hides its own ground.</summary>
    internal void EnableTouch(bool enable)
    {
        if (Node.Get<BoxShape>() is { } touch) touch.Enabled = enable;
        if (Node.Get<MeshShow>() is { } ground) ground.Enabled = enable;
    }

    public void OnClick() => Pending.Do();
}
