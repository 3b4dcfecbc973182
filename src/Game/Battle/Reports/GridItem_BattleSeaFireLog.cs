namespace GaleHarbour;

/// <summary>What one ship did in a turn of the gunfire; a tap tells to whom.</summary>
public sealed class GridItem_BattleSeaFireLog : Row<SeaFireLog.Act>
{
    public enum Components { Sprite_Turn, Label_Turn, Sprite_Ship, Label_ShipName, Label_Skill, Label_Damage, Label_Dead,
        Label_Hull, Label_Details }

    protected override void BindEvents() => BindTap(() => ToggleExtensionWindow(), () => Record.Details != "");

    protected override void Show(SeaFireLog.Act act)
    {
        SetActive(Components.Sprite_Turn, act.Turn > 0);
        SetText(Components.Label_Turn, act.Turn, true);
        SetSprite(Components.Sprite_Ship, act.Ship.Picture());
        SetSpriteGray(Components.Sprite_Ship, act.Left < 1);
        SetText(Components.Label_ShipName, Markup.Escape(act.Ship.ShownName()));
        SetTextColor(Components.Label_ShipName, act.IsOurs ? Theme.Good : Theme.Bad);
        SetText(Components.Label_Skill, act.Skills);
        SetText(Components.Label_Damage, act.Healed > 0 && act.Damage == 0 ? $"+{act.Healed:N0}" : $"{act.Damage:N0}");
        SetText(Components.Label_Dead, act.Dead, true);
        SetText(Components.Label_Hull, $"{act.Left:N0}/{act.Ship.m_MaxDurability:N0}");
    }

    protected override void UpdateExtWindowItem() => SetText(Components.Label_Details, Record.Details);
}
