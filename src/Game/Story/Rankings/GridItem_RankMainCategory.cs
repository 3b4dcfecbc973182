namespace GaleHarbour;

/// <summary>A ranking with the player's place; the first one of each kind bears the title of all.</summary>
public sealed class GridItem_RankMainCategory : DynamicGridItem
{
    public enum Components { Label_RankTypeTitle, Button_RankList, Sprite_Icon, Label_Name, Label_MyRankNum, Sprite_Arrow, Label_ChangeNum }

    static readonly string[] _titles = ["UI_RANKING_GUILD_TITLE", "UI_RANKING_LORD_TITLE", "UI_RANK_USERDETAIL_TITLE",
        "UI_RANKING_MASTER_TITLE"];

    public RankSet Record { get; private set; } = RankSet.All[0];

    public override void BindUIEvents() => BindButton(Components.Button_RankList, () =>
    {
        if (Record.Opens != null) Record.Opens();
        else RankDetailDlg.OpenPage(Record.Kind);
    });

    public void Show(RankSet set)
    {
        Record = set;
        var (ranking, change) = (set.Ranking, set.Ranking.Change);
        SetActive(Components.Label_RankTypeTitle, Array.Find(RankSet.All, other => other.Of == set.Of) == set);
        SetText(Components.Label_RankTypeTitle, Text(_titles[(int)set.Of]));
        SetSprite(Components.Sprite_Icon, set.Icon);
        SetText(Components.Label_Name, Text(set.Name));
        SetText(Components.Label_MyRankNum, ranking.MyRank > 0 ? $"{ranking.MyRank:N0}" : set.IsOfGuilds
            && !User.Instance.HasGuild() ? "" : "-");
        SetActive(Components.Sprite_Arrow, change != 0);
        SetActive(Components.Label_ChangeNum, change != 0);
        SetSprite(Components.Sprite_Arrow, change < 0 ? "up" : "down");
        SetText(Components.Label_ChangeNum, Math.Abs(change), true);
    }
}
