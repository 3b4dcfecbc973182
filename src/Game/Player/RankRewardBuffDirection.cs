namespace GaleHarbour;

/// <summary>An honour that everybody can see.</summary>
public sealed class RankRewardBuffDirection(string title, string contents, string subContents, bool onShips)
    : FormDirection<RankRewardBuffDlg>
{
    protected override void Fill(RankRewardBuffDlg form)
    {
        form.SetSprite(onShips);
        form.SetText(title, contents, subContents);
    }
}
