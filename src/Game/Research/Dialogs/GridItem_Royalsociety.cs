/*
 * One entry in the list of research fields, with the data it is drawn from. Whether condition is
 * null decides the lock and the gray look, while a tap is handed to the RoyalSocietyDlg above the
 * entry, which decides between choosing the field and opening its tree.
 */
namespace GaleHarbour;

/// <summary>A field of research.</summary>
public sealed class RoyalsocietyItemInfo(NrRoyalSocietyUIDataInfo.Group group, string name, string desc, string image, string? condition)
{
    public readonly NrRoyalSocietyUIDataInfo.Group group = group;
    public readonly string name = name, desc = desc, image = image;
    /// <summary>What has to be done before it opens; null when it is open.</summary>
    public readonly string? condition = condition;
}

public sealed class GridItem_Royalsociety : Row<RoyalsocietyItemInfo>
{
    public enum Components { Sprite_Skillicon, Label_Kindname, Sprite_Glow, Button_Round, Event, Sprite_Lock }

    protected override void BindEvents() => BindButton(Components.Button_Round, () => Node.GetAbove<RoyalSocietyDlg>()?.ClickPage(Record));

    protected override void Show(RoyalsocietyItemInfo row)
    {
        SetSprite(Components.Sprite_Skillicon, row.image);
        SetText(Components.Label_Kindname, row.name);
        // A closed field is grayed and locked but its button stays bound, so a tap still reaches
        // ClickPage, which can choose it and show its condition.
        SetSpriteGray(Components.Sprite_Skillicon, row.condition != null);
        SetSpriteGray(Components.Button_Round, row.condition != null);
        SetActive(Components.Sprite_Lock, row.condition != null);
        SetActive(Components.Sprite_Glow, IsChosen);
        // The event mark follows the discount of this group and does not depend on the lock.
        SetActive(Components.Event,
            User.Instance.Discounts.CheckDiscountEventType(eCOMBINE_EVENT_TYPE.EVENT_DECREASE_RESEARCH, (int)row.group, false));
    }
}
