using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>The bag: items, equipment and materials, each on a page of its own.</summary>
public sealed partial class MainItemDlg : UIForm
{
    public enum STATE { ITEM, EQUIPMENT, MATERIAL, NONE }

    public enum Components
    {
        Label_Title, Button_Return, Tap_Button_Item, Tap_Button_Equipment, Tap_Button_Material, Label_01, Label_02, Label_03, Inert_01,
            Inert_02, Inert_03, Tab_Item, Tab_Equipment, Tab_Material, Grid_Item, Grid_Item_Equipment, Grid_Item_Material,
        Notice_Number_1, Notice_Number_2, Notice_Number_3, Label_Number_1, Label_Number_2, Label_Number_3,
        Button_CheckBar, PricePreview, Label_SelectionCount, Label_WealthCount_01, Label_WealthCount_02, BundleSale,
        Button_BundleSale, Label_Empty,
    }

    const int LeastRows = 10;
    /// <summary>The seconds in which nobody can have meant the item that has moved up under his finger.</summary>
    const float Startle = 0.8f;

    Rows<BagRowInfo>[] _grids = [];
    /// <summary>What the page shows, place by place.</summary>
    List<long> _shown = [];
    /// <summary>How many the page showed of each.</summary>
    Dictionary<long, long> _counts = [];
    STATE _state = STATE.NONE;
    long _chosen;
    double _settlesAt;
    bool _open, _toLord;
    int _putOn;
    SLOT_TYPE _slotFilter;
    byte _presetFilter;

    public STATE GetState() => _state;
    internal bool HasJustMovedUp => Clock.Now < _settlesAt;
    /// <summary>How many of the chosen item the player wants to use; 0 until they say.</summary>
    public long ChosenCount { get; set; }

    public override eGameEvent[] updateEventIDs => [eGameEvent.Items];

    public override void BindUIControls()
    {
        _grids =
        [
            BindList<ItemGridItem, BagRowInfo>(Components.Grid_Item),
            BindList<EquipmentGridItem, BagRowInfo>(Components.Grid_Item_Equipment),
            BindList<CraftMaterialGridItem, BagRowInfo>(Components.Grid_Item_Material),
        ];
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Return, Click_Exit);
        for (var i = 0; i < _grids.Length; i++)
        {
            var page = (STATE)i;
            BindButton(Components.Tap_Button_Item + i, () =>
            {
                if (page != STATE.ITEM && !PublicMethod.IsValidBattleRoyalUser()) return;
                SetState(page);
            });
        }
        BindSale();
    }

    public override void Open()
    {
        base.Open();
        _toLord = false;
        _putOn = 0;
        _slotFilter = SLOT_TYPE.NONE;
        _presetFilter = 0;
        SetMultiSellMode(false);
        ShowNewCounts();
        SetState(STATE.ITEM, force: true);
        User.Instance.Presets.CheckEquipPresetInfoValid();
        if (GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_ITEM_RELOAD))
            SendBytes(b => b.GS_INVENTORY_CHECK_NFY(Inventory.Instance.GetTotalItemCount()));
    }

    void Click_Exit()
    {
        if (MultiSellMode)
        {
            SetMultiSellMode(false);
            return;
        }
        TellLesson(Components.Button_Return);
        Close();
    }

    public override void Close_End()
    {
        base.Close_End();
        Inventory.Instance.ReqRemoveAllNewItem();
        if (!_toLord || UIFormManager.Instance.OpenUIForm<LordInfoDlg>() is not { } lord) return;
        if (FilledPreset != 0) lord.ShowPreset(FilledPreset);
        lord.ShowPutOn(_putOn);
    }

    /// <summary>Closes the bag when the player is led elsewhere by what he has used, so not back to the lord.</summary>
    public static void Leave()
    {
        if (UIFormManager.Instance.FindUIForm<MainItemDlg>() is not { } bag) return;
        bag.ForgetPrevious();
        bag.Close();
    }

    internal override void ForgetPrevious()
    {
        base.ForgetPrevious();
        _toLord = false;
    }

    /// <summary>The set that is filled here while the lord wears another; 0 when what is chosen is put on.</summary>
    internal byte FilledPreset => _presetFilter == User.Instance.Presets.m_CurEquipPresetNum ? (byte)0 : _presetFilter;

    /// <summary>The lord shows himself in what he was given.</summary>
    internal void HavePutOn(int slotType)
    {
        if (!_toLord) return;
        _putOn = slotType;
        Close();
    }

    /// <summary>Shows the bag with the window of one thing open.</summary>
    public static void OpenAt(int kind)
    {
        if (UIFormManager.Instance.OpenUIForm<MainItemDlg>() is { } bag && bag._shown.Contains(kind)) bag.Focus(kind);
    }

    /// <summary>Shows the equipment with the window of one piece open.</summary>
    public static void OpenAtEquipment(long id)
    {
        if (UIFormManager.Instance.OpenUIForm<MainItemDlg>() is not { } bag) return;
        bag.SetState(STATE.EQUIPMENT);
        if (bag._shown.Contains(id)) bag.Focus(id);
    }

    /// <summary>Shows the equipment for one slot of the lord, in use by a preset or free; closing leads back to the lord.</summary>
    public void OpenForLord(SLOT_TYPE slot, byte preset)
    {
        Open();
        _toLord = true;
        _slotFilter = slot;
        _presetFilter = preset;
        SetState(STATE.EQUIPMENT);
        var fitting = _shown.Select(id => Inventory.Instance.GetEquipment(id)!).ToList();
        if ((fitting.Find(InUse) ?? fitting.MaxBy(piece => (piece.GetLevel(), piece._grade))) is { } best) Focus(best._id);

        bool InUse(EQUIPMENT_INFO piece) => preset != 0
            ? piece._presetNum == preset : piece._state == (byte)Inventory.EQUIPMENT_STATE.EQUIP;
    }

    // ---- pages

    /// <summary>Turns to a page. What was new on the one before is known now.</summary>
    public void SetState(STATE state, bool force = false)
    {
        if (state == _state && !force) return;
        if (state != _state) Forget(_state);
        _state = state;
        _chosen = 0;
        _open = false;
        ChosenCount = 0;
        for (var i = 0; i < _grids.Length; i++)
        {
            _grids[i].View.Node.On = i == (int)state;
            SetActive(Components.Inert_01 + i, i != (int)state);
            SetActive(Components.Tab_Item + i, i == (int)state);
        }
        ClearSale();
        Fill(anew: true);
        Node.Get<Cell>()?.Lay();
    }

    static void Forget(STATE page)
    {
        var bag = Inventory.Instance;
        if (page == STATE.ITEM) bag.ReqRemoveNewItem();
        else if (page == STATE.EQUIPMENT) bag.ReqRemoveNewEquip();
        else if (page == STATE.MATERIAL) bag.ReqRemoveNewMaterial();
    }

    IEnumerable<long> Listed => _state switch
    {
        STATE.ITEM => Items(true, eITEM_TYPE.ITEM_TYPE_CRAFT_MATERIAL, eITEM_TYPE.ITEM_TYPE_TORPEDO, eITEM_TYPE.ITEM_TYPE_MUNITION,
            eITEM_TYPE.ITEM_TYPE_SHIPMATE_GIFT)
            .Where(row => row.invisible != 1).OrderBy(row => row.sortingGroup).ThenBy(row => row.itemKind)
            .Select(row => (long)row.itemKind),
        STATE.MATERIAL =>
            Items(false, eITEM_TYPE.ITEM_TYPE_CRAFT_MATERIAL, eITEM_TYPE.ITEM_TYPE_SHIPMATE_GIFT).Select(row => (long)row.itemKind).Order(),
        STATE.EQUIPMENT => Equipment().Select(piece => piece._id),
        _ => [],
    };

    static IEnumerable<NrItemDataInfo> Items(bool others, params eITEM_TYPE[] types) =>
        Inventory.Instance.GetItems(others, types).Select(item => TableItemInfo.Instance.Get(item.kind)!);

    List<EQUIPMENT_INFO> Equipment()
    {
        var pieces = Inventory.Instance.GetEquipmentsExceptDisassemble();
        if (_slotFilter != SLOT_TYPE.NONE)
            pieces.RemoveAll(piece => piece._type != (int)_slotFilter || _presetFilter != 0 && piece._presetNum != 0
                && piece._presetNum != _presetFilter);
        Inventory.SortListByInventoryUIRule(pieces);
        return pieces;
    }

    /// <summary>While the player looks at a page, everything keeps its place: gaps close, and what is new comes last.</summary>
    void Fill(bool anew)
    {
        if (_state == STATE.NONE) return;
        var (listed, at) = (Listed.ToList(), _shown.IndexOf(_chosen));
        if (!anew)
        {
            var (still, known) = (listed.ToHashSet(), _shown.ToHashSet());
            listed = [.. _shown.Where(still.Contains), .. listed.Where(id => !known.Contains(id))];
        }
        _shown = listed;
        if (_chosen != 0 && !listed.Contains(_chosen))
        {
            _chosen = listed.ElementAtOrDefault(Math.Min(at, listed.Count - 1));   // the next one takes its place, after the last the one before it
            ChosenCount = 0;
            _settlesAt = Clock.Now + Startle;
        }

        // Equipment of a set stands together.
        var rows = listed.GroupBy(id => _state == STATE.EQUIPMENT ? Inventory.Instance.GetEquipment(id)?._setKind
            : 0).SelectMany(set => set.Chunk(BagRowInfo.Places)).Select(ids => new BagRowInfo(ids)).ToList();
        SetActive(Components.Label_Empty, rows.Count == 0);
        SetText(Components.Label_Empty, Text(_state == STATE.EQUIPMENT ? "UI_BAG_NO_EQUIPMENT"
            : _state == STATE.MATERIAL ? "UI_BAG_NO_MATERIAL" : "UI_BAG_EMPTY"));
        SetActive(Components.Button_CheckBar, _state == STATE.EQUIPMENT && !MultiSellMode && rows.Count > 0);
        while (rows.Count is > 0 and < LeastRows) rows.Add(new([]));
        Mark(rows);
        Page.SetData(rows, toStart: anew);
        Page.Grid.Reposition();
        Shine(anew);
    }

    /// <summary>What there is more or less of than before shines where it lies.</summary>
    void Shine(bool anew)
    {
        var before = _counts;
        _counts = _state == STATE.EQUIPMENT ? [] : _shown.ToDictionary(kind => kind, kind => Inventory.Instance.GetItemKindNum((int)kind));
        if (anew) return;
        foreach (var row in Page.Grid.Rows.OfType<BagRow>())
            foreach (var (place, kind) in row.Info!.Ids.Index())
                if (_counts.TryGetValue(kind, out var now) && before.GetValueOrDefault(kind) != now)
                    FXManager.Instance.AcquireInstance(KIND_OBJ.FX_UI_Item_Acquisition, row.GetItemControl(place));
    }

    Rows<BagRowInfo> Page => _grids[(int)_state];

    void Mark(IEnumerable<BagRowInfo> rows)
    {
        foreach (var row in rows)
        {
            row.selectedIndex = _chosen == 0 ? -1 : Array.IndexOf(row.Ids, _chosen);
            row.IsExtension = _open && row.selectedIndex >= 0;
        }
    }

    /// <summary>A tap on a place opens its window, a second one closes it.</summary>
    internal void Choose(BagRow row, int place)
    {
        if (row.Info!.Ids[place] is not (not 0 and var id)) return;
        if (MultiSellMode && _state == STATE.EQUIPMENT)
        {
            Tick(id);
            return;
        }
        if (_state == STATE.ITEM) TutorialManager.Instance.OnClear(TutorialStep_Type.ITEMGUIDE);
        Focus(id, _chosen != id || !_open);
    }

    void Focus(long id, bool open = true)
    {
        _chosen = id;
        _open = open;
        ChosenCount = 0;
        Mark(Page);
        Page.RefreshRows();
        Page.Grid.Reposition();
        if (open && Page.FirstOrDefault(row => row.selectedIndex >= 0) is { } chosen) Page.ScrollIntoView(chosen);
        else Page.Grid.SpringBack();
    }

    public override void Refresh()
    {
        ShowNewCounts();
        ForgetSold();
        Fill(anew: false);
    }

    /// <summary>How much is new on each page.</summary>
    void ShowNewCounts()
    {
        var counts = Inventory.Instance.NewCounts;
        for (var i = 0; i < counts.Length; i++)
        {
            SetActive(Components.Notice_Number_1 + i, counts[i] > 0);
            SetText(Components.Label_Number_1 + i, counts[i].ToString());
        }
    }
}
