namespace GaleHarbour;

/// <summary>One of the great beasts that answer to a lure.</summary>
public sealed class GridItem_RaidMonsterCall : Row<NrMonsterDataInfo>
{
    public enum Components { Sprite_ItemSelect, Sprite_Portrait, Label_Level, Label_Name }

    /// <summary>By the grade: found anywhere, rare, legendary.</summary>
    static readonly Color[] _grades = [Color.Hex("FFB100"), Color.Hex("089225"), Color.Hex("5B1DC7"), Color.Hex("FF6400")];

    protected override void BindEvents() => BindTap(Choose);

    protected override void Show(NrMonsterDataInfo beast)
    {
        SetPortrait_Monster(Components.Sprite_Portrait, beast.MonsterKind);
        SetActive(Components.Sprite_ItemSelect, IsChosen);
        SetText(Components.Label_Name, Text(beast.MonsterName));
        SetText(Components.Label_Level, PublicUIMethod.GetBuildingLevelString(beast.MonsterLevel));
        SetTextColor(Components.Label_Level, _grades[beast.GetRaidGrade()]);
    }
}
