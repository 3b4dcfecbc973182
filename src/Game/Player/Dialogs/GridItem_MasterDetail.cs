namespace GaleHarbour;

/// <summary>One level of a master, or several that give the same; the one that he has stands out.</summary>
public sealed class GridItem_MasterDetail : Row<GridItem_MasterDetail.Section>
{
    public sealed record Section(int Kind, short From, short To, MasterLevelBuffs Gives)
    {
        public bool IsReached => User.Instance.MasterContainer.GetMasterLevel(Kind) is var level && level >= From && level <= To;
    }

    public enum Components { Label_Lv, Label_Buff, Label_GuildBuff }

    protected override void Show(Section section)
    {
        if (Node.Get<Sprite>() is { } back) back.SpriteName = section.IsReached ? "skin_row_on" : "skin_row";
        SetText(Components.Label_Lv, section.From == section.To ? $"{section.From}" : $"{section.From}~{section.To}");
        SetText(Components.Label_Buff, section.Gives.Own);
        SetText(Components.Label_GuildBuff, section.Gives.Lent.Split(' ')[^1]);
    }
}
