namespace GaleHarbour;

/// <param name="differs">The building's own level gives another value.</param>
public sealed class BuildingDetail(string icon, string title, string value, string plus = "", bool differs = false)
{
    public readonly string Icon = icon, Title = title, Value = value, Plus = plus;
    public readonly bool Differs = differs;
}

public sealed class BuildingDetailRow : Row<BuildingDetail>
{
    public enum Components { Sprite_Icon, Label_Title, Label_Value, Label_Plus }

    protected override void Show(BuildingDetail row)
    {
        SetSprite(Components.Sprite_Icon, row.Icon);
        SetText(Components.Label_Title, row.Title);
        SetActive(Components.Label_Value, row.Value != "");   // words alone have the whole line
        SetActive(Components.Label_Plus, row.Value != "");
        SetText(Components.Label_Value, row.Value);
        SetTextColor(Components.Label_Value, row.Differs ? Theme.InkDim : Theme.Ink);
        SetText(Components.Label_Plus, row.Plus);
        Node.Get<Cell>()?.Lay();
    }
}
