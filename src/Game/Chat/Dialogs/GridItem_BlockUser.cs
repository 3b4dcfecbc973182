namespace GaleHarbour;

/// <summary>A blocked player.</summary>
public sealed class GridItem_BlockUser : Row<BlockList.BlockMember>
{
    public enum Components { Sprite_Select, Label_Lord_NickName, Label_Lord_Information, Sprite_lord, Grid_Block_Item }

    protected override void BindEvents() => BindButton(Components.Grid_Block_Item, Choose);

    protected override void Show(BlockList.BlockMember member)
    {
        SetText(Components.Label_Lord_NickName,
            PublicUIMethod.MergeGuildAndLrodName(member.guildName, Markup.Escape(TableAINameInfo.Instance.Parse(member.lordName))));
        SetText(Components.Label_Lord_Information, PublicUIMethod.GetLevelString(member.level));
        SetPortrait_Lord(Components.Sprite_lord, member.imageID, member.vipLevel);
        SetActive(Components.Sprite_Select, UIFormManager.Instance.FindUIForm<UserBlockDlg>()?.IsPicked(member) == true);
    }
}
