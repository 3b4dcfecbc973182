namespace GaleHarbour;

/// <summary>The sign over a visitor who has brought something.</summary>
public sealed class HeadupDlg_GuildMember : PersonHeadupDlg
{
    TerritoryUnit_GuildMember? Visitor => Node.Parent?.GetAbove<TerritoryUnit_GuildMember>();

    protected override Sign? Offer() => Visitor is { HasItemReward: true } visitor ? new("gift", visitor.AskForPresent) : null;
}
