namespace GaleHarbour;

// Several pieces of equipment are sold at once: the player ticks them and sees what they bring.
public sealed partial class MainItemDlg
{
    readonly HashSet<long> _forSale = [];

    public bool MultiSellMode { get; private set; }
    internal bool IsForSale(long id) => _forSale.Contains(id);

    void BindSale()
    {
        BindButton(Components.Button_CheckBar, () =>
        {
            if (!PublicMethod.IsValidBattleRoyalUser()) return;
            SetMultiSellMode(true);
        });
        BindButton(Components.Button_BundleSale, Click_BundleSale);
    }

    public void SetMultiSellMode(bool active)
    {
        MultiSellMode = active;
        SetText(Components.Label_Title, Text(active ? "UI_BUTTON_SELL_CHOOSEITEM" : "MAIN_BUTTON_INVENTORY"));
        SetActive(Components.Button_CheckBar, !active && _state == STATE.EQUIPMENT);
        SetActive(Components.PricePreview, active);
        SetActive(Components.BundleSale, active);
        Node.Get<Cell>()?.Lay();
        ClearSale();
        if (_state == STATE.EQUIPMENT) Focus(0, open: false);
    }

    void ClearSale()
    {
        _forSale.Clear();
        ShowSale();
    }

    /// <summary>What is worn or kept in a preset is not for sale.</summary>
    void Tick(long id)
    {
        var piece = Inventory.Instance.GetEquipment(id);
        var isWorn = piece is not { _state: (byte)Inventory.EQUIPMENT_STATE.UNEQUIP };
        if (isWorn || piece!._presetNum != 0)
        {
            Refuse(isWorn ? "ERROR_CANNOT_SELLEQUIPITEM" : "ERROR_WORKSHOP_FORBID_DISASSEMBLE_USING_PRESET");
            return;
        }
        if (!_forSale.Remove(id)) _forSale.Add(id);
        ShowSale();
        Page.RefreshRows();
    }

    (long Silver, long Gems) SaleValue()
    {
        EquipmentSale[] sales = [.. _forSale.Select(Inventory.Instance.GetEquipment).OfType<EQUIPMENT_INFO>()
            .Select(piece => EquipmentSale.Of(piece._kind, piece._grade, piece.GetTotalGrowPoint()))];
        return (sales.Sum(sale => sale.Silver), sales.Sum(sale => sale.Stones));
    }

    void ShowSale()
    {
        var (silver, gems) = SaleValue();
        SetText(Components.Label_SelectionCount, string.Format(Text("UI_EQUIPMENT_CHOOSECOUNT"), _forSale.Count));
        Roll(Components.Label_WealthCount_01, silver);
        Roll(Components.Label_WealthCount_02, gems);
        SetSpriteGray(Components.Button_BundleSale, _forSale.Count == 0);
    }

    void Roll(Components label, long sum) => GetGameObject(label)!.GetOrAdd<UICom_RollingUpLabel>().Roll(sum, seconds: 0.6f, speed: 300);

    void Click_BundleSale()
    {
        if (!PublicMethod.IsValidBattleRoyalUser()) return;
        if (_forSale.Count == 0)
        {
            PublicSoundMethod.PlayClickFail();
            return;
        }
        var ids = _forSale.ToArray();
        var rare = ids.Any(id => Inventory.Instance.GetEquipment(id)?._grade >= TableConstData.Instance.CONST_EQUIPMENT_SELL_WARNING_TIER);
        PublicUIMethod.SetMessageBox(Text("UI_ITEM_SELL_TITLE"),
            Text(rare ? "NOTICE_SELL_CHOOSERAREITEM" : "NOTICE_SELL_CHOOSEITEM", ids.Length),
            Text("UI_BUTTON_SELL_CHOOSEITEM"), () =>
        {
            AudioManager.Instance.PlayUI(null, "SFX_C_UseGold02", AudioManager.ePlayType.OVERLAP);
            SendBytes(b => b.GS_EQUIPMENT_SELL_TV_REQ(ids));
        }, Text("UI_BUTTON_CHANGE_NAME_CANCEL"));
    }

    /// <summary>What is gone is no longer for sale; the player may go on selling.</summary>
    void ForgetSold()
    {
        if (_forSale.RemoveWhere(id => Inventory.Instance.GetEquipment(id) == null) > 0) ShowSale();
    }
}
