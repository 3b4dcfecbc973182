namespace GaleHarbour;

/// <summary>A right, and the ranks that have it.</summary>
public sealed class GridItem_Authority : Row<NrGuildRankAuthorityInfo>
{
    public enum Components { Label_Authority, Sprite_Check_R1, Sprite_Check_R2, Sprite_Check_R3, Sprite_Check_R4, Sprite_Check_R5 }

    const int Ranks = 5;

    protected override void BindEvents() { }

    protected override void Show(NrGuildRankAuthorityInfo right)
    {
        SetText(Components.Label_Authority, Text(right.AUTHORITY_DESC));
        for (var i = 0; i < Ranks; i++)
            SetActive(Components.Sprite_Check_R1 + i, right.GUILD_RANK.ElementAtOrDefault(i) != 0);
    }
}
