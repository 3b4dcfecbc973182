namespace GaleHarbour;

/// <summary>Before a town that trades: its name.</summary>
public sealed class TradeCityNamePlate : INamePlate
{
    public enum Components { Label_Name, Sprite_Back }

    protected override Enum NamePart => Components.Sprite_Back;
    protected override int Rank => 1;

    public override void BindUIControls() => BindControl<Components>();
    protected override void Fill(in FieldObjBuilder builder) => SetText(Components.Label_Name, builder.title);
}
