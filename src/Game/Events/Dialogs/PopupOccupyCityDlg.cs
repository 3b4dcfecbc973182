using System.Collections;

namespace GaleHarbour;

/// <summary>A strip that tells what happens between alliances, one thing after the other. It keeps off open dialogs and people who talk.</summary>
[Form(Kept = true, Stays = true, Idle = true, Above = 1005)]
public sealed class PopupOccupyCityDlg : UIForm
{
    public enum Components { Popup, Label_CityName, Label_Description }

    const float Stays = 4, ToRead = 1.5f;

    const int Named = 2;

    /// <param name="What">What is told of each of them, if the same may happen to several.</param>
    /// <param name="IsNews">Whether it is worth telling still; always, if nothing is given.</param>
    sealed record News(List<string> Of, string Contents, long Alliance, string? What = null, Func<bool>? IsNews = null)
    {
        string Names => Of.Count <= Named + 1 ? string.Join(", ", Of)
            : string.Format(Text("UI_COMMON_AND_MORE"), string.Join(", ", Of.Take(Named)), Of.Count - Named);

        public string Title => Of.Count == 1 ? Of[0] : Text("UI_TRADE_ANNOUNCE_CITY_WARS");
        public string Told => What == null ? Contents : string.Format(Text(What), Names);
    }

    readonly List<News> _reserveQueue = [];
    double _readAt;

    /// <summary>In place of all that still waits to be told.</summary>
    /// <param name="isNews">False once the player knows, or something else is true: then it is not told any more.</param>
    public static void Set(string title, string contents, Func<bool>? isNews = null)
    {
        if (UIFormManager.Instance.OpenUIForm<PopupOccupyCityDlg>() is not { } strip) return;
        strip._reserveQueue.Clear();
        strip.StopAll();
        strip.SetActive(Components.Popup, false);
        strip._reserveQueue.Add(new([title], contents, User.Instance.GUILDID, IsNews: isNews));
    }

    /// <summary>After those that still wait.</summary>
    public static void Add(string title, string contents) =>
        UIFormManager.Instance.OpenUIForm<PopupOccupyCityDlg>()?._reserveQueue.Add(new([title], contents, User.Instance.GUILDID));

    /// <summary>The same news of several cities is told once for all of them.</summary>
    /// <param name="what">The key of a text with a place for their names.</param>
    public static void AddCity(string city, string what)
    {
        if (UIFormManager.Instance.OpenUIForm<PopupOccupyCityDlg>() is not { } strip) return;
        var (queue, me) = (strip._reserveQueue, User.Instance.GUILDID);
        var waiting = queue.Skip(strip.IsActive(Components.Popup) ? 1 : 0).Where(news => news.What != null).ToList();
        foreach (var news in waiting) news.Of.Remove(city);   // what is still to be told of it is old by now
        if (waiting.Find(news => news.What == what && news.Alliance == me) is { } same) same.Of.Add(city);
        else queue.Add(new([city], "", me, what));
        queue.RemoveAll(news => news.Of.Count == 0);
    }

    public override void Init() => (ignoreDeviceEsc, ignoreOpenCheck) = (true, true);

    /// <summary>Closed before all was told, as at signing out: the next player has news of his own.</summary>
    public override void Close_End()
    {
        base.Close_End();
        _reserveQueue.Clear();
        SetActive(Components.Popup, false);
    }

    protected override void Frame()
    {
        // Whoever has changed sides meanwhile does not hear what concerned the other one
        if (!IsActive(Components.Popup))
            _reserveQueue.RemoveAll(news => news.Alliance != User.Instance.GUILDID || news.IsNews?.Invoke() == false);
        var forms = UIFormManager.Instance;
        if ((!forms.IsStandBy() || forms.isShow<StoryDialogBoxDlg>()) && _reserveQueue.Count > 0)
        {
            if (!IsActive(Components.Popup)) return;
            if (Clock.Now > _readAt) _reserveQueue.RemoveAt(0);   // else it is told again when the dialog has closed
            StopAll();
            SetActive(Components.Popup, false);
        }
        else if (!IsActive(Components.Popup))
            if (_reserveQueue.Count > 0) Run(Show(_reserveQueue[0]));
            else Close();
    }

    IEnumerator Show(News news)
    {
        SetText(Components.Label_CityName, news.Title);
        SetText(Components.Label_Description, news.Told);
        SetActive(Components.Popup, true);
        _readAt = Clock.Now + ToRead;
        Node.Get<Cell>()?.Lay();
        yield return NoticeMotion.Pass(GetGameObject(Components.Popup) ?? Node, Stays);
        _reserveQueue.Remove(news);
        SetActive(Components.Popup, false);
    }
}
