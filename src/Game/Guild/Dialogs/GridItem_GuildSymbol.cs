namespace GaleHarbour;

/// <summary>A sign that can stand on a flag.</summary>
public sealed class GridItem_GuildSymbol : Row<NrGuildSymbolDataInfo>
{
    public enum Components { Sprite_Flag, Fx_Sprite_Glow, Button_Choose }

    protected override void BindEvents() => BindButton(Components.Button_Choose, Choose);

    protected override void Show(NrGuildSymbolDataInfo sign)
    {
        SetSprite(Components.Sprite_Flag, sign.SprName);
        SetActive(Components.Fx_Sprite_Glow, IsChosen);
    }
}
