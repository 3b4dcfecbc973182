namespace GaleHarbour;

public sealed class GridItem_MermaidRankDetailList : Row<MermaidRank>
{
    public enum Components { Label_RankNum, Label_UserName_Low, Label_Contribution_Low }

    const int Best = 3;

    protected override void Show(MermaidRank lord)
    {
        var isMe = lord.Name == User.Instance.LORD.GetName();
        SetText(Components.Label_RankNum, lord.Rank, false);
        SetTextColor(Components.Label_RankNum, lord.Rank <= Best ? Theme.Accent : Theme.Ink);
        SetText(Components.Label_UserName_Low, isMe ? $"{lord.Name} ({Text("UI_GUILD_STATISTIC_CONSTRIBUTION_USER")})" : lord.Name);
        SetTextColor(Components.Label_UserName_Low, isMe ? Theme.Accent : Theme.Ink);
        SetText(Components.Label_Contribution_Low, lord.Contribution, true);
    }
}
