namespace GaleHarbour;

/// <summary>
/// The strip of the player's stocks at the top of the screen and of many forms. Its numbers run up and down to the new stock.
/// </summary>
public sealed class TopResourceBar : Component
{
    const float CountSeconds = 0.6f;

    sealed record Stock(eRESOURCE_TYPE Type, eGameEvent Flag, Node? Box, Label Label, Func<long> Held, Func<long, string> Write)
    {
        public long Value = -1;   // nothing written yet
        public long Written = -1;
    }

    readonly List<Stock> _stocks = [];
    long _told;

    /// <summary>While a form has not shown yet where something comes from, the numbers stay as they are.</summary>
    public bool Waits
    {
        get;
        set
        {
            field = value;
            UpdateResources();
        }
    }

    protected override void Created()
    {
        Add(eRESOURCE_TYPE.eBREAD, eGameEvent.Assets_Flag_Bread, "Bread", "Label_Bread", "Button_ResourceBread", () => User.Instance.Bread);
        Add(eRESOURCE_TYPE.eWOOD, eGameEvent.Assets_Flag_Wood, "Wood", "Label_Wood", "Button_ResourceWood", () => User.Instance.Wood);
        Add(eRESOURCE_TYPE.eSILVERMINE, eGameEvent.Assets_Flag_Silver, "Silver", "Label_Silver", "Button_ResourceSilver",
            () => User.Instance.Silver);
        Add(eRESOURCE_TYPE.eGOLDMINE, eGameEvent.Assets_Flag_Gold, "Gold", "Label_Cash", "Button_Gold", () => User.Instance.Gold);

        void Add(eRESOURCE_TYPE type, eGameEvent flag, string name, string label, string button, Func<long> held)
        {
            if (Node.Find(label)?.Get<Label>() is not { } text) return;
            _stocks.Add(new(type, flag, Node.Find("Resource_" + name), text, held, type == eRESOURCE_TYPE.eGOLDMINE
                ? PublicUIMethod.ThousandSeparateString : PublicUIMethod.GetUnitizedString));
            if (Node.Find(button) is { } tap) Listener.On(tap).Click ??= _ => Buy(type);   // a form may know better what is missing
        }
    }

    protected override void TurnedOn()
    {
        GameEventController.Instance.AttachUpdateListener(UpdateResources, [eGameEvent.UserAssetsUpdated]);
        UpdateResources();
    }

    protected override void TurnedOff() => GameEventController.Instance.DetachUpdateListener(UpdateResources);

    static void Buy(eRESOURCE_TYPE type)
    {
        if (type != eRESOURCE_TYPE.eGOLDMINE)
        {
            PurchaseResourceDlg.OpenPurchaseDlg(type);
            return;
        }
        PublicSoundMethod.PlayClickCommon();
        User.Instance.PackageShop.Go(new(Shelf.Gold));
    }

    /// <summary>Writes the stocks; changes that have just been told run and are shown as gain or loss.</summary>
    public void UpdateResources(Dictionary<eGameEvent, long>? changes = null)
    {
        _told |= changes?.GetValueOrDefault(eGameEvent.UserAssetsUpdated) ?? 0;
        if (Waits) return;
        var told = _told;
        _told = 0;
        foreach (var stock in _stocks)
        {
            var (before, now) = (stock.Value, stock.Held());
            stock.Value = now;
            if (before == now) continue;
            if (before < 0 || (told & (long)stock.Flag) == 0) Write(stock, now);
            else Change(stock, now - before, now);
        }
    }

    void Change(Stock stock, long change, long total)
    {
        User.Instance.OnChangeResource(stock.Type, change, total);
        Tween.Kill(stock.Label);
        var from = stock.Written;
        Tween.Float(0, 1, CountSeconds, t => Write(stock, t >= 1 ? total : from + (long)((total - from) * (double)t)),
            stock.Label).Ease(Ease.OutCubic);
        if (stock.Box?.Find("Label_UnitDamage")?.Get<Label>() is { } note) Tell(note, change);
    }

    /// <summary>Shows for a moment what was won or lost.</summary>
    internal static void Tell(Label note, long change)
    {
        Tween.Kill(note);
        Tween.Kill(note.Node);
        note.Text = (change > 0 ? "+" : "") + PublicUIMethod.GetUnitizedString(change);
        note.Color = change > 0 ? Color.Hex("B9E86A") : Color.Hex("FF9A86");
        note.Node.On = true;
        note.Alpha = 1;
        Tween.Fade(note, 0, 0.5f).Delay(0.9f).OnDone(() => note.Node.On = false);
        if (note.Node.Get<Sprite>() is not { } plate) return;
        Tween.Kill(plate);
        plate.Alpha = 1;
        Tween.Fade(plate, 0, 0.5f).Delay(0.9f);
    }

    static void Write(Stock stock, long value)
    {
        if (stock.Written == value) return;
        stock.Written = value;
        stock.Label.Text = stock.Write(value);
    }
}
