namespace GaleHarbour;

/// <summary>Asks before something is used up, and shows what it is.</summary>
public sealed class ChallengesPopupDlg : UIForm
{
    public enum Components { Label_Title, Button_Close, Sprite_ItemIcon, Sprite_Grade, Label_Lines, Label_Alert, Button_Yes, Button_No,
        Label_Yes, Label_No }

    Action? _onYes;

    public static void SetInfo(int itemKind, string lines, string alert, Action onYes)
    {
        if (TableItemInfo.Instance.Get(itemKind) is not { } item
            || UIFormManager.Instance.OpenUIForm<ChallengesPopupDlg>() is not { } dialog) return;
        dialog.SetText(Components.Label_Title, Text(item.itemName));
        dialog.SetSprite(Components.Sprite_ItemIcon, item.atlasName, item.itemIcon);
        dialog.SetSpriteColor(Components.Sprite_Grade, PublicUIMethod.GetEquipmentGradeColor(item.grade));
        dialog.SetText(Components.Label_Lines, lines);
        dialog.SetText(Components.Label_Alert, alert);
        dialog._onYes = onYes;
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_No);
        BindButton(Components.Button_Yes, () =>
        {
            Close();
            _onYes?.Invoke();
        });
    }
}
