namespace GaleHarbour;

public sealed class GridItem_NewSecretMissionRankDetail : Row<NewSecretMissionHelper.Ranker>
{
    public enum Components { Label_Rank, Sprite_Portrait, Label_UserName, Label_Point }

    public override void BindControls() => BindControl<Components>();

    protected override void Show(NewSecretMissionHelper.Ranker ranker)
    {
        SetText(Components.Label_Rank, $"{ranker.Rank}.");
        SetPortrait_Lord(Components.Sprite_Portrait, ranker.ImageID);
        SetText(Components.Label_UserName, PublicUIMethod.MergeGuildAndLrodName(ranker.GuildNickName, ranker.Name));
        SetTextColor(Components.Label_UserName, ranker.UserID == User.Instance.UID ? Theme.Accent : Theme.Ink);
        SetText(Components.Label_Point, $"{ranker.Value:N0}");
    }
}
