namespace GaleHarbour;

/// <summary>A page on which the player chooses the lord's face.</summary>
public interface IFaceChoice
{
    int Selected { get; }
    void Choose(int image);

    /// <summary>Shows a face and whose it is.</summary>
    static void Show(BoundPart form, int image, Enum portrait, Enum name, Enum description)
    {
        var row = TableLordCharacterInfo.Instance.Get(image);
        form.SetSprite(portrait, Lord.GetBustImageName(image));
        form.SetText(name, Text(row?.lordchar_name ?? ""));
        form.SetText(description, Text(row?.lordchar_desc ?? ""));
    }
}
