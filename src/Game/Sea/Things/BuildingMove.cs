namespace GaleHarbour;

/// <summary>Carries an isle to another place of the sea map.</summary>
public sealed partial class BuildingMove : Component
{
    static readonly PerWorld<(bool Isle, bool Assault)> _moving = new(() => default);

    /// <summary>The player's own isle, or his assault isle, is being moved.</summary>
    public static bool MyselfIsleMove { get => _moving.Value.Isle; set => _moving.Value = _moving.Value with { Isle = value }; }
    public static bool MyselfAssultIsleMove { get => _moving.Value.Assault; set => _moving.Value = _moving.Value with { Assault = value }; }
}
