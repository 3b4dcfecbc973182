namespace GaleHarbour;

/// <summary>Before a monster or a merchant: its name, its level, and the element that it is of.</summary>
public sealed class MonsterNamePlate : INamePlate
{
    public enum Components { Label_Name, Label_FieldLevel, Sprite_Back, Sprite_FieldLevelBack, Sprite_TalismanBack, Sprite_Talisman }

    protected override Enum NamePart => Components.Sprite_Back;

    protected override void Fill(in FieldObjBuilder builder)
    {
        SetText(Components.Label_Name, builder.title);
        SetLevel(Components.Label_FieldLevel, Components.Sprite_FieldLevelBack, builder.level);
        var element = PublicUIMethod.GetIconName_ShipMateAttribute((eSHIPMATE_ATTRIBUTE)builder.attribute);
        SetActive(Components.Sprite_TalismanBack, element != "");
        if (element != "") SetSprite(Components.Sprite_Talisman, element);
    }
}
