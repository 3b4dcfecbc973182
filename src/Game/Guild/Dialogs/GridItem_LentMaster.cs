namespace GaleHarbour;

/// <summary>An ally's master who helps the player for a while.</summary>
public sealed class GridItem_LentMaster : Row<GridItem_LentMaster.Lent>
{
    public sealed record Lent(string From, int Face, int Kind, short Level, long Start, long End)
    {
        public static Lent Of(Fb.MASTER_SUPPORT_LIST entry) => new(entry.LordName, entry.LordImgIdx, entry.MasterBuff?.Kind ?? 0,
            entry.MasterBuff?.Level ?? 0, entry.MasterBuff?.StartGameTime ?? 0, entry.MasterBuff?.ExpireGameTime ?? 0);
    }

    public enum Components { Sprite_Lord, Sprite_MasterItem, Label_Master, Label_LordName, Label_Buff, Slider_Time, Label_Time }

    protected override void TurnedOn() => Call(ShowTime, 1, 1);

    protected override void Show(Lent lent)
    {
        var master = TableMasterInfo.Instance.Get(lent.Kind, 0);
        SetPortrait_Lord(Components.Sprite_Lord, lent.Face);
        SetText(Components.Label_LordName, Markup.Escape(TableAINameInfo.Instance.Parse(lent.From)));
        if (master != null) SetSprite(Components.Sprite_MasterItem, master.AtlasName, master.IconName);
        SetText(Components.Label_Master, $"{Text(master?.MasterName ?? "")} {PublicUIMethod.GetLevelString(lent.Level)}");
        SetText(Components.Label_Buff, MasterLevelBuffs.Of(lent.Kind, lent.Level).Lent);
        ShowTime();
    }

    void ShowTime()
    {
        if (Shown == null) return;
        var (left, whole) = (Math.Max(0, ServerClock.Left(Record.End)), Record.End - Record.Start);
        SetText(Components.Label_Time, PublicMethod.TimeToString(left));
        SetSlider(Components.Slider_Time, whole <= 0 ? 0 : left / (float)whole);
    }
}
