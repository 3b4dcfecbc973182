using System.Collections;

namespace GaleHarbour;

/// <summary>A strip that tells what happens between alliances, one thing after the other. It keeps off open dialogs.</summary>
public sealed class PopupOccupyCityDlg : UIForm
{
    public enum Components { Popup, Label_CityName, Label_Description }

    const float Stays = 4;

    readonly Queue<(string Title, string Contents, long Alliance)> _reserveQueue = new();

    /// <summary>In place of all that still waits to be told.</summary>
    public static void Set(string title, string contents)
    {
        if (UIFormManager.Instance.OpenUIForm<PopupOccupyCityDlg>() is not { } strip) return;
        strip._reserveQueue.Clear();
        strip.StopAll();
        strip.SetActive(Components.Popup, false);
        strip._reserveQueue.Enqueue((title, contents, User.Instance.GUILDID));
    }

    /// <summary>After those that still wait.</summary>
    public static void Add(string title, string contents) =>
        UIFormManager.Instance.OpenUIForm<PopupOccupyCityDlg>()?._reserveQueue.Enqueue((title, contents, User.Instance.GUILDID));

    public override void Init() => (ignoreDeviceEsc, ignoreOpenCheck) = (true, true);

    public override void BindUIControls() => BindControl<Components>();

    protected override void Frame()
    {
        // Whoever has changed sides meanwhile does not hear what concerned the other one
        while (_reserveQueue.TryPeek(out var first) && first.Alliance != User.Instance.GUILDID && !IsActive(Components.Popup))
            _reserveQueue.Dequeue();
        if (!UIFormManager.Instance.IsStandBy() && _reserveQueue.Count > 0)
        {
            if (!IsActive(Components.Popup)) return;
            StopAll();   // told again when the dialog has closed
            SetActive(Components.Popup, false);
        }
        else if (!IsActive(Components.Popup))
            if (_reserveQueue.TryPeek(out var next)) Run(Show(next.Title, next.Contents));
            else Close();
    }

    IEnumerator Show(string title, string contents)
    {
        SetText(Components.Label_CityName, title);
        SetText(Components.Label_Description, contents);
        SetActive(Components.Popup, true);
        Node.Get<Cell>()?.Lay();
        yield return NoticeMotion.Pass(GetGameObject(Components.Popup) ?? Node, Stays);
        _reserveQueue.TryDequeue(out _);
        SetActive(Components.Popup, false);
    }
}
