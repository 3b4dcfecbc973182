namespace GaleHarbour;

/// <summary>A face to choose from.</summary>
public sealed class GridItem_LordImage : Row<NrLordCharacterDataInfo>
{
    public enum Components { Button_Image, Sprite_Image, Sprite_Glow }

    protected override void BindEvents() => BindButton(Components.Button_Image, Choose);

    protected override void Show(NrLordCharacterDataInfo face)
    {
        SetPortrait_Lord(Components.Sprite_Image, face.lordchar_kind);
        SetActive(Components.Sprite_Glow, IsChosen);
    }

    /// <summary>Shows a face beside the list, and whose it is.</summary>
    public static void ShowLarge(BoundPart form, int image, Enum portrait, Enum name, Enum description)
    {
        var row = TableLordCharacterInfo.Instance.Get(image);
        form.SetPortrait_Lord(portrait, image);
        form.SetText(name, Text(row?.lordchar_name ?? ""));
        form.SetText(description, Text(row?.lordchar_desc ?? ""));
    }
}
