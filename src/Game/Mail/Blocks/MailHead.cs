namespace GaleHarbour;

/// <summary>Whom a mail comes from, or whom it is about; perhaps also where to find him.</summary>
public sealed class MailHead : UICom_Parent
{
    public enum Components { Sprite_Lord_00, Sprite_VipLv_Lord_00, Label_Title_00, Label_Note_00, Coordinate_00, Label_Coordinate_00 }

    BookmarkInfo _place = new();

    public override void BindEvents() => BindButton(Components.Coordinate_00, () => GridItem_Mail_New.GoTo(_place));

    /// <param name="isFree">The name stands as a player has written it.</param>
    public void Show(string portrait, string name, string note = "", int vip = 0, BookmarkInfo? place = null, bool isFree = false)
    {
        GetControl<Label>(Components.Label_Title_00).MarkupOn = !isFree;
        SetSprite(Components.Sprite_Lord_00, portrait);
        SetText(Components.Label_Title_00, name);
        SetText(Components.Label_Note_00, note);
        PublicUIMethod.SetVipFrameAndEffect(GetGameObject(Components.Sprite_VipLv_Lord_00), vip);
        SetActive(Components.Coordinate_00, place is { IsOnMap: true });
        _place = place ?? new();
        SetText(Components.Label_Coordinate_00, $"{_place._iPosX}:{_place._iPosY}");
    }
}
