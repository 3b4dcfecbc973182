namespace GaleHarbour;

/// <summary>Before a place to gather from: what there is, its level, and what it gives on top.</summary>
public sealed class ResourceIsleNamePlate : INamePlate
{
    public enum Components { Label_Name, Label_FieldLevel, Sprite_FieldLevelBack, Bonus, Label_Bonus, Sprite_Back }

    protected override Enum NamePart => Components.Sprite_Back;
    protected override int Rank => 3;

    /// <summary>Good news on a dark plate.</summary>
    static readonly Color _more = Color.Hex("A9E07E");

    protected override void Fill(in FieldObjBuilder builder)
    {
        SetText(Components.Label_Name, builder.title);
        SetLevel(Components.Label_FieldLevel, Components.Sprite_FieldLevelBack, builder.level);
        SetActive(Components.Bonus, builder.ResourceBonusRatio > 0);
        SetText(Components.Label_Bonus, $"+{Math.Ceiling(builder.ResourceBonusRatio / 100.0)}%");   // told in hundredths of a percent
        SetTextColor(Components.Label_Bonus, _more);
    }
}
