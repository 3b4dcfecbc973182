namespace GaleHarbour;

/// <summary>A subject of the guide book; a tap opens its page.</summary>
public sealed class GridItem_GuideBook : Row<NrGuideBookInfo>
{
    public enum Components { Sprite_Icon, Label_Title }

    protected override void BindEvents() => BindTap(() => GuideBookDetailDlg.OpenAt(Record.order));

    protected override void Show(NrGuideBookInfo page)
    {
        SetSprite(Components.Sprite_Icon, page.atlas, page.icon);
        SetText(Components.Label_Title, Text(page.title));
    }
}
