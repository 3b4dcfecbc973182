namespace GaleHarbour;

/// <summary>A stat of a ship with what blessings add to it, in percent.</summary>
public sealed class GridItem_BlessingInfo(int stat, string name, string icon, int value, (double Now, double Rolled) share)
{
    public readonly int Stat = stat, Value = value;
    public readonly string Name = name, Icon = icon;
    public readonly (double Now, double Rolled) Share = share;
    public bool MayExclude, IsExcluded;
}

public sealed class GridItem_Blessing : Row<GridItem_BlessingInfo>
{
    public enum Components { Sprite_Icon, Label_KindInfo, Label_Contetns, Label_Blessing, Label_Point, Sprite_Bar_Inert, Sprite_Bar_choice }

    protected override void BindEvents() =>
        BindButton(Components.Sprite_Bar_Inert, () => Node.GetAbove<MeridiaDlg2>()?.ToggleExcludeBuff(Record.Stat));

    protected override void Show(GridItem_BlessingInfo row)
    {
        static string Percent(double share) => share > 0 ? $"+{share:0.#}%" : "";
        SetSprite(Components.Sprite_Icon, row.Icon);
        SetText(Components.Label_KindInfo, row.Name);
        SetText(Components.Label_Contetns, row.Value, true);
        SetText(Components.Label_Blessing, Percent(row.Share.Now));
        SetText(Components.Label_Point, row.Share.Rolled < row.Share.Now ? $"[CD5C5C]{Percent(row.Share.Rolled)}[-]"
            : Percent(row.Share.Rolled));
        SetActive(Components.Sprite_Bar_Inert, row.MayExclude);
        SetActive(Components.Sprite_Bar_choice, row.IsExcluded);
    }
}
