namespace GaleHarbour;

public sealed class LordImageInfo(IFaceChoice dialog, NrLordCharacterDataInfo row)
{
    public readonly IFaceChoice Dialog = dialog;
    public readonly NrLordCharacterDataInfo Row = row;
}

/// <summary>A face to choose from.</summary>
public sealed class GridItem_LordImage : Row<LordImageInfo>
{
    public enum Components { Button_Image, Sprite_Image, Sprite_Glow }

    LordImageInfo _info = null!;

    public override void BindControls() => BindControl<Components>();
    protected override void BindEvents() => BindButton(Components.Button_Image, () =>
    {
        PublicSoundMethod.PlayClickCommon();
        _info.Dialog.Choose(_info.Row.lordchar_kind);
    });

    protected override void Show(LordImageInfo info)
    {
        _info = info;
        SetSprite(Components.Sprite_Image, Lord.GetSmallImageName(_info.Row.lordchar_kind));
        SetActive(Components.Sprite_Glow, _info.Row.lordchar_kind == _info.Dialog.Selected);
    }
}
