namespace GaleHarbour;

/// <summary>A line of help; some have a page in the guide book that says more.</summary>
public sealed class GridItem_Info : Row<NrHelpInfo>
{
    public enum Components { Sprit_Info_icon, Label_Info_Tittle, Label_Info_Explanation, Button_More, Label_More }

    protected override void BindEvents() => BindButton(Components.Button_More, () => GuideBookDetailDlg.OpenAt(Record.GUIDEBOOK_LINK));

    protected override void Show(NrHelpInfo help)
    {
        SetSprite(Components.Sprit_Info_icon, help.HELPICON_ATLAS, help.HELPICON_NAME);
        SetText(Components.Label_Info_Tittle, Text(help.HELPNAME));
        SetText(Components.Label_Info_Explanation, Text(help.HELPDESC));
        SetActive(Components.Button_More, help.GUIDEBOOK_LINK > 0);
    }
}
