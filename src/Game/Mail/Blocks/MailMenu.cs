namespace GaleHarbour;

/// <summary>What can be done with a mail beyond keeping or deleting it; the main thing stands on the right.</summary>
public sealed class MailMenu : UICom_Parent
{
    public enum Components { Button_Left_00, Button_Middle_00, Button_Right_00, Label_Left_00, Label_Middle_00, Label_Right_00 }

    /// <summary>Without a caption a button is left out, without a deed it is grey.</summary>
    public void Show((string Caption, Action? Do) right, (string Caption, Action? Do) middle = default,
        (string Caption, Action? Do) left = default)
    {
        (string?, Action?)[] choices = [left, middle, right];
        for (var i = 0; i < choices.Length; i++)
        {
            var (caption, act) = choices[i];
            SetActive(Components.Button_Left_00 + i, caption != null);
            if (caption == null) continue;
            SetText(Components.Label_Left_00 + i, caption);
            Grey(Components.Button_Left_00 + i, act == null);
            BindButton(Components.Button_Left_00 + i, () => act?.Invoke());
        }
    }
}
