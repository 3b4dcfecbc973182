namespace GaleHarbour;

/// <summary>One of those who fight together. How strong they are, they tell their allies only.</summary>
public sealed class GridItem_JointBattle : Row<RallyInfo.Member>
{
    public enum Components { Sprite_Leader, Sprite_LordPortrait, Label_UserName, Label_Level, Label_ShipCount, Label_Troops }

    const string Hidden = "?";

    protected override void Show(RallyInfo.Member member)
    {
        var isOurs = member.UserID == User.Instance.UID || GuildManager.Instance.GetMemberInfoFromPersonID(member.UserID) != null;
        SetPortrait_Lord(Components.Sprite_LordPortrait, member.Face, member.Patron);
        SetActive(Components.Sprite_Leader, member.Leads);
        SetText(Components.Label_UserName, member.Name);
        SetText(Components.Label_Level, PublicUIMethod.GetCastleLevelString(member.Level));
        SetText(Components.Label_ShipCount, isOurs ? $"{member.Ships.Length}" : Hidden);
        SetText(Components.Label_Troops, isOurs ? $"{member.Troops:N0}" : Hidden);
    }
}
