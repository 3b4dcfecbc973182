namespace GaleHarbour;

/// <summary>An entry of the alliance's page, with how much waits there.</summary>
public sealed class GridItem_GuildMenu : Row<GuildMenuEntry>
{
    public enum Components { Button_Menu, Sprit_icon_GuildMenu, Label_GuildMenu, Label_About, Notice_Assemble, Label_Noticel_Assemble }

    protected override void BindEvents() => BindButton(Components.Button_Menu, () => Record.Open());

    protected override void Show(GuildMenuEntry entry)
    {
        SetSprite(Components.Sprit_icon_GuildMenu, entry.Icon);
        SetText(Components.Label_GuildMenu, Text(entry.Name));
        SetText(Components.Label_About, Text(entry.About));
        var waiting = entry.Waiting();
        SetActive(Components.Notice_Assemble, waiting > 0);
        SetText(Components.Label_Noticel_Assemble, waiting > 99 ? "99+" : waiting.ToString());
    }
}
