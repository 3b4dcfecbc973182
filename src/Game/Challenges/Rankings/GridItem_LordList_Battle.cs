namespace GaleHarbour;

/// <summary>Who came first in a season.</summary>
public sealed record GridItem_LordList_BattleInfo(int Round, string Name, int Face, long Points);

public sealed class GridItem_LordList_Battle : Row<GridItem_LordList_BattleInfo>
{
    public enum Components { Sprite_Lordportrait, Label_Round, Label_LordName, Label_Point5 }

    public override void BindControls() => BindControl<Components>();

    protected override void Show(GridItem_LordList_BattleInfo lord)
    {
        SetPortrait_Lord(Components.Sprite_Lordportrait, lord.Face);
        SetText(Components.Label_Round, string.Format(Text("UI_BATTLEFIELD_SEASON"), lord.Round));
        SetText(Components.Label_LordName, lord.Name);
        SetText(Components.Label_Point5, lord.Points, true);
    }
}
