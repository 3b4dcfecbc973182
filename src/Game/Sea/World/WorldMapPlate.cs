namespace GaleHarbour;

/// <summary>Before a sea on the map of all: its name, the highest castle there, and who rules it.</summary>
public sealed class WorldMapPlate : INamePlate
{
    public enum Components { Label_FieldLevel, Sprite_FieldLevelBack, WorldField, Label_ServerName, Label_Guild_Master }

    static readonly Color _home = Color.Hex("FFD116"), _other = Color.Hex("FDEACB");

    GridItem_ServerList.Info _sea = null!;

    protected override Enum NamePart => Components.WorldField;
    protected override int Rank => _sea.IsHome ? 0 : 1;

    public void Show(GridItem_ServerList.Info sea)
    {
        _sea = sea;
        SetField(new() { level = sea.MaxLevel });
    }

    protected override void Fill(in FieldObjBuilder builder)
    {
        SetLevel(Components.Label_FieldLevel, Components.Sprite_FieldLevelBack, builder.level);
        SetText(Components.Label_ServerName, PublicUIMethod.GetServerName(_sea.Id));
        SetTextColor(Components.Label_ServerName, _sea.IsHome ? _home : _other);
        SetActive(Components.Label_Guild_Master, _sea.Guild != "");
        SetText(Components.Label_Guild_Master, _sea.Guild);
    }
}
