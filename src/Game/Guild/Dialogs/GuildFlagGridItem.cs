namespace GaleHarbour;

/// <summary>A field that a flag can have.</summary>
public sealed class GuildFlagGridItem : Row<NrGuildFlagDataInfo>
{
    public enum Components { Sprite_Flag, Fx_Sprite_Glow, Button_Choose }

    protected override void BindEvents() => BindButton(Components.Button_Choose, Choose);

    protected override void Show(NrGuildFlagDataInfo field)
    {
        SetSprite(Components.Sprite_Flag, field.SprName);
        SetActive(Components.Fx_Sprite_Glow, IsChosen);
    }
}
