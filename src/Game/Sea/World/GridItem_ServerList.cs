namespace GaleHarbour;

/// <summary>A sea with the alliance that rules it. The player's own is marked.</summary>
public sealed class GridItem_ServerList : Row<GridItem_ServerList.Info>
{
    public enum Components { Sprite_NationalFlag, Label_Server, Label_Guild, Label_CreateDay, Here }

    /// <param name="Age">In days.</param>
    public sealed record Info(int Id, string Guild, string Lord, string Flag, long Age, int MaxLevel)
    {
        const int Day = 24 * 3600;

        public static Info Of(Fb.SERVER_INFO sea) => new(sea.ServerID,
            sea.GuildName == "" ? "" : string.Format(Text("UI_WORLDMAP_RULE_GUILD_FORMAT"), sea.GuildNickName, sea.GuildName), sea.LordName,
            TableGuildNationalFlagInfo.Instance.Get(sea.NationalFlag)?._icon ?? "National_Flag_1",
            Math.Max(0, ServerClock.Utc / Day - sea.ServerCreateTime / Day), sea.MaxIsleLevel);
    }

    public override void BindControls() => BindControl<Components>();

    protected override void Show(Info sea)
    {
        SetText(Components.Label_Server, PublicUIMethod.GetServerName(sea.Id));
        SetSprite(Components.Sprite_NationalFlag, sea.Flag);
        SetText(Components.Label_Guild, sea.Guild == "" ? Text("UI_MARENTINESEA_CONQUEST_CONDITIONS_04")
            : string.Format(Text("UI_WORLDMAP_GUILD_INFO"), sea.Guild, sea.Lord));
        var isGold = PublicMethod.IsGoldLevel(sea.MaxLevel);
        var level = string.Format(Text(isGold ? "UI_WORLDMAP_SLEVEL_MAX" : "UI_WORLDMAP_LEVEL_MAX"),
            PublicUIMethod.GetConvertSLevel(sea.MaxLevel));
        var age = string.Format(Text("MEASURE_TIME_AGO_FORMAT"), sea.Age + Text("MEASURE_DAY_COUNT"));
        SetText(Components.Label_CreateDay, $"{age} / {level}");
        SetActive(Components.Here, sea.Id == User.Instance.m_ServerID);
    }
}
