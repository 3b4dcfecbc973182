namespace GaleHarbour;

/// <summary>Who came first in a season.</summary>
public sealed record GridItem_LordList_BattleInfo(int Round, string Name, int Face, long Points, int Patron = 0)
{
    /// <summary>Of an alliance: its field and sign.</summary>
    public (int Field, int Sign)? Flag { get; init; }
    /// <summary>The land that his alliance calls its home, where the ranking tells it.</summary>
    public int? Home { get; init; }
}

public sealed class GridItem_LordList_Battle : Row<GridItem_LordList_BattleInfo>
{
    public enum Components { Sprite_Lordportrait, Sprite_Guild_Falg, Sprite_Guild_Symbol, Sprite_Flag5, Label_Round, Label_LordName,
        Label_Point5 }

    protected override void Show(GridItem_LordList_BattleInfo lord)
    {
        SetActive(Components.Sprite_Lordportrait, lord.Flag == null);
        SetActive(Components.Sprite_Guild_Falg, lord.Flag != null);
        if (lord.Flag is var (field, sign)) GuildFlag.Show(this, Components.Sprite_Guild_Falg, Components.Sprite_Guild_Symbol, field, sign);
        else SetPortrait_Lord(Components.Sprite_Lordportrait, lord.Face, lord.Patron);
        GuildFlag.ShowHome(this, Components.Sprite_Flag5, lord.Home);
        SetText(Components.Label_Round, string.Format(Text("UI_BATTLEFIELD_SEASON"), lord.Round));
        SetText(Components.Label_LordName, lord.Name);
        SetText(Components.Label_Point5, lord.Points, true);
    }
}
