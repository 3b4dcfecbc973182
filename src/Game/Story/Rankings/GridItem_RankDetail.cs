namespace GaleHarbour;

/// <summary>A ranker with place, face or flag, and what counts.</summary>
public class GridItem_RankDetail : Row<RankerPlace>
{
    public enum Components { Label_RankNum, Sprite_Portrait, Sprite_VipLv_Portrait, Sprite_Guild_Falg, Sprite_Guild_Symbol, Sprite_Flag,
        Label_UserName_Low, Sprite_SituationIcon, Label_MyNum_Low }

    protected override void BindEvents() => BindTap(() =>
    {
        if (Record.Set.IsElsewhere || Record.Set.Shows?.Invoke(Record.Who) == true) return;
        if (Record.Set.IsOfGuilds) GuildInfoDlg.OpenCard(Record.Who.GuildID);
        else GuildLordInfoDlg.OpenOf(Record.Who.UserID);
    });

    protected override void Show(RankerPlace place)
    {
        var (set, who) = (place.Set, place.Who);
        if (Node.Get<Sprite>() is { } back) back.SpriteName = place.IsMine ? "skin_row_on" : "skin_row";
        SetText(Components.Label_RankNum, place.Place.ToString());
        SetActive(Components.Sprite_Portrait, !set.IsOfGuilds);
        SetActive(Components.Sprite_Guild_Falg, set.IsOfGuilds);
        if (set.IsOfGuilds)
            GuildFlag.Show(this, Components.Sprite_Guild_Falg, Components.Sprite_Guild_Symbol, who.ImageID, who.FlagSymbolID);
        else SetPortrait_Lord(Components.Sprite_Portrait, who.ImageID);
        PublicUIMethod.SetVipFrameAndEffect(GetGameObject(Components.Sprite_VipLv_Portrait), set.IsOfGuilds ? 0 : who.VipLevel);
        GuildFlag.ShowHome(this, Components.Sprite_Flag, who.Home);
        SetText(Components.Label_UserName_Low, PublicUIMethod.MergeGuildAndLrodName(who.GuildNickName, who.Name));
        SetSprite(Components.Sprite_SituationIcon, set.Icon);
        SetText(Components.Label_MyNum_Low, set.Show(who.Value));
    }
}
