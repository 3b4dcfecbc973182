namespace GaleHarbour;

/// <summary>A player who was found.</summary>
public sealed class GridItem_UserSearch : Row<FoundPlayer>
{
    public enum Components { Label_Lord_NickName_01, Label_Content_01, Sprite_lord_01, Sprite_Power, User_List_01 }

    protected override void BindEvents() => BindButton(Components.User_List_01, Choose);

    protected override void Show(FoundPlayer player)
    {
        SetText(Components.Label_Lord_NickName_01,
            PublicUIMethod.MergeGuildAndLrodName(player.GuildName, Markup.Escape(TableAINameInfo.Instance.Parse(player.LordName))));
        SetActive(Components.Sprite_Power, !player.IsAsleep);
        SetText(Components.Label_Content_01, player.IsAsleep ? Text("UI_BATTLEPOWER_DORMANCY")
            : $"{player.Power:N0}");
        SetPortrait_Lord(Components.Sprite_lord_01, player.LordImg, player.VipLevel);
    }
}
