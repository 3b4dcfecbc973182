namespace GaleHarbour;

/// <summary>One way to another fleet; a tap leads there, unless it has been gone.</summary>
public sealed class GridItem_RankRewar : Row<FleetRoom>
{
    public enum Components { Sprite_Check_Reserch, Sprite_Arrow_Reserch, Sprite_ReserchIcon, Label_Reserch_Title, Label_Reserch_Info }

    protected override void BindEvents() => BindTap(() => Record.Go(), () => !Record.IsDone);

    protected override void Show(FleetRoom way)
    {
        SetSprite(Components.Sprite_ReserchIcon, way.Icon);
        SetText(Components.Label_Reserch_Title, Text($"UI_FLEET_CAPACTLY_SLOT_HELP_TITLE_{way.Number:D2}"));
        SetText(Components.Label_Reserch_Info, Text($"UI_FLEET_CAPACTLY_SLOT_HELP_CONTENTS_{way.Number:D2}"));
        SetActive(Components.Sprite_Check_Reserch, way.IsDone);
        SetActive(Components.Sprite_Arrow_Reserch, !way.IsDone);
    }
}
