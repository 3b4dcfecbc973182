namespace GaleHarbour;

/// <summary>The presents of the alliance: a heap of parcels, to be picked and opened one by one, or all at once by a good patron.</summary>
public sealed class GuildGiftDlg2 : UIForm
{
    public enum Components
    {
        Button_x, Label_Title1, Label_Detail1, Button_All, Button_Select, Label_All, Sprite_Gift_Box_1, Gift_Box, Select, Label_Time,
        Label_SelectTitle, Sprite_SelectGift, Window, Payment, Button_Go_Payment, Label_Payment,
    }

    const int Columns = 5, Lines = 4;
    const float Wide = 122, High = 122, Untidy = 14;

    readonly GuildPresentItem?[] _places = new GuildPresentItem?[Columns * Lines];
    readonly List<Node> _boxes = [];
    CamController_Object? _view;
    long _picked;

    static GuildPresent Waiting => GuildPresent.Instance;
    static int GoodPatron => TableConstData.Instance.CONST_GUILDGIFT_ALL_VIP_LEVEL;
    static bool TakesAll => User.Instance.vipInfo.Level >= GoodPatron;

    /// <param name="view">What the camera looks at meanwhile.</param>
    public static void Visit(CamController_Object? view) => Ask(b => b.GS_GUILD_PRESENT_LIST_GET_REQ(User.Instance.UID), _ =>
    {
        if (UIFormManager.Instance.OpenUIForm<GuildGiftDlg2>() is { } form) form._view = view;
    }, () => view?.Reset());

    public override bool HidesBars => true;

    public override eGameEvent[] updateEventIDs => [eGameEvent.GuildInfoUpdated];

    /// <summary>An ally's luck may bring more while the player opens these.</summary>
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (!Visible || Closing) return;
        if (Waiting.TotalCount > Waiting.GetItemCount()) SendBytes(b => b.GS_GUILD_PRESENT_LIST_GET_REQ(User.Instance.UID));
        else Refresh();
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Select, () => OpenPresent(_picked));
        BindButton(Components.Button_All, () => OpenPresent(0));
        BindButton(Components.Button_Go_Payment, () => User.Instance.PackageShop.Go(new()));
    }

    public override void Open()
    {
        base.Open();
        TerritoryController.Instance?.HideGuildGiftBox();
        SetText(Components.Label_Payment, string.Format(Text("UI_GUILD_GIFT_PATRON"), GoodPatron));
        MakeBoxes();
        Refresh();
        Call(ShowTime, 0, 1);
    }

    public override void CloseProcess()
    {
        base.CloseProcess();
        OrNull(_view)?.Reset();
        TerritoryController.Instance?.ShowGuildGiftBox();
    }

    /// <summary>One for each place, the middle of the heap first.</summary>
    void MakeBoxes()
    {
        if (_boxes.Count > 0 || GetGameObject(Components.Sprite_Gift_Box_1) is not { } first) return;
        var places = Enumerable.Range(0, _places.Length)
            .Select(i => new Vector2(i % Columns - (Columns - 1) / 2f, i / Columns - (Lines - 1) / 2f))
            .OrderBy(at => (at + new Vector2(0.1f, 0.4f)).LengthSquared());
        var chance = new System.Random(7);
        foreach (var at in places)
        {
            var (place, box) = (_boxes.Count, first.Clone(first.Parent));
            float Off() => (chance.NextSingle() * 2 - 1) * Untidy;
            if (box.Get<Cell>() is { } cell) cell.Fixed = new(at.X * Wide + Off(), at.Y * High + Off());
            Listener.On(box).Click = _ => Pick(place);
            _boxes.Add(box);
        }
    }

    /// <summary>Whatever has been opened makes room for the next.</summary>
    public override void Refresh()
    {
        for (var i = 0; i < _places.Length; i++)
        {
            if (_places[i] is not { } there || Waiting.GetItem(there.Idx) == null)
                _places[i] = Waiting.GetGuildPresents().FirstOrDefault(IsUnplaced);
            var shown = _places[i] != null && _places[i]!.Idx != _picked;
            if (shown && !_boxes[i].On) Swing(_boxes[i]);
            _boxes[i].On = shown;
        }
        var picked = Waiting.GetItem(_picked);
        if (picked != null && TableItemInfo.Instance.Get(picked.ItemKind) is { } row)
        {
            SetSprite(Components.Sprite_SelectGift, row.atlasName, row.itemIcon);
            SetText(Components.Label_SelectTitle, Text(row.itemName));
        }
        SetText(Components.Label_Detail1, Text(Waiting.GetItemCount() > 0 ? "UI_GUILD_GIFT_NOTICE" : "UI_GUILD_GIFT_NONE"));
        SetActive(Components.Select, picked != null);
        SetActive(Components.Payment, picked == null && !TakesAll && Waiting.GetItemCount() > 1);
        SetActive(Components.Button_All, TakesAll && Waiting.GetItemCount() > 0);
        ShowTime();
        Node.Get<Cell>()?.Lay();
    }

    bool IsUnplaced(GuildPresentItem present) => !Array.Exists(_places, other => other?.Idx == present.Idx);

    static void Swing(Node box)
    {
        box.LocalScale = new(0.6f);
        Tween.Scale(box, 1, 0.3f).Ease(Ease.OutBack);
    }

    void ShowTime()
    {
        if (Waiting.DropOld()) Refresh();
        if (Waiting.GetItem(_picked) is { } present) SetText(Components.Label_Time, PublicMethod.TimeToString(present.Left));
    }

    void Pick(int place)
    {
        if (_places[place] is not { } present) return;
        PublicSoundMethod.PlayClickCommon();
        _picked = present.Idx;
        Refresh();
    }

    /// <summary>0 opens all.</summary>
    void OpenPresent(long which) => Ask(b => b.GS_GUILD_PRESENT_OPEN_REQ(which), ack =>
    {
        _picked = 0;
        Refresh();
        GuildGiftDlg3.Show(ack.OpenItemInfos.SelectMany(GuildPresentItem.ContentOf), then: () =>
        {
            if (Ok(this) && Waiting.GetItemCount() == 0) Close();
        });
    });
}
