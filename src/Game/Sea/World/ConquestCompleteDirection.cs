namespace GaleHarbour;

/// <summary>The player's alliance has had every city, and rules the sea.</summary>
public sealed class ConquestCompleteDirection(string guildName) : FormDirection<ConquestCityDlg>
{
    readonly long _alliance = User.Instance.GUILDID;
    public override bool IsOver => _alliance != User.Instance.GUILDID;

    protected override void Fill(ConquestCityDlg form) => form.SetGuild(guildName);
}
