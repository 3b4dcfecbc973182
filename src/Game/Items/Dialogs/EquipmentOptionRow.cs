namespace GaleHarbour;

/// <summary>An option of a piece of equipment, and what it would be after the next step.</summary>
/// <param name="then">Nothing where no options are compared, empty where this one stays as it is.</param>
/// <param name="rises">Whether that is more; without an answer the two are not compared.</param>
public sealed class EquipmentOption(string name, int grown, string value, string? then = null, bool? rises = null)
{
    public readonly string Name = name, Value = value;
    public readonly string? Then = then;
    public readonly int Grown = grown;
    public readonly bool? Rises = rises;
}

public sealed class EquipmentOptionRow : Row<EquipmentOption>
{
    public enum Components { Label_OptionName, Label_PointAssign, Label_BasicAbility, Change, Sprite_ChangeArrow, Label_ChangeAbility }

    protected override void Show(EquipmentOption option)
    {
        SetText(Components.Label_OptionName, option.Name);
        SetText(Components.Label_PointAssign, option.Grown > 0 ? $"+{option.Grown}" : "");
        SetText(Components.Label_BasicAbility, option.Value);
        SetActive(Components.Change, option.Then != null);
        SetActive(Components.Sprite_ChangeArrow, !string.IsNullOrEmpty(option.Then));
        SetText(Components.Label_ChangeAbility, option.Then ?? "");
        SetTextColor(Components.Label_ChangeAbility, option.Rises switch { true => Theme.Good, false => Theme.Bad, _ => Theme.Ink });
        Node.Get<Cell>()?.Lay();
    }
}
