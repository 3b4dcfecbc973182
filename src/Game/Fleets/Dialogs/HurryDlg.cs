namespace GaleHarbour;

/// <summary>Lets ships or allies be there sooner, with one of two things out of the bag or bought at once.</summary>
public abstract class HurryDlg : UIForm
{
    public enum Components
    {
        Back_Collider, Button_X, Label_Tittle, Slider_Time, Label_LastTime, Sprite_Buff1, Sprite_Buff2, Label_BuffName1, Label_BuffName2,
        Label_ItemNum1,
            Label_ItemNum2, Label_Gold_01, Label_Gold_02,
        Button_Window1, Button_Window2, Button_Use1, Button_Use2, Button_Buy1, Button_Buy2, Label_Description1, Label_Description2,
            Sprite_Back1, Sprite_Back2,
        Label_ItemVol_01, Label_ItemVol_02, Sprite_Dark01, Sprite_Dark02,
    }

    /// <summary>What is as good as there gains nothing.</summary>
    const int LeastTime = 2;

    long _toldLeft;
    float _shownLeft;
    /// <summary>What came out of the bag last. When there is no more of it, he is asked before he pays.</summary>
    int _used;

    /// <summary>The two kinds that help.</summary>
    protected abstract int[] Items { get; }
    protected abstract string Title { get; }
    protected abstract long Left { get; }
    protected abstract long Total { get; }
    /// <summary>Sends for one of them; another one takes another look.</summary>
    /// <param name="price">0 for one out of the bag.</param>
    protected abstract void Send(int item, long price, int held);

    public override eGameEvent[] updateEventIDs => [eGameEvent.Items];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => ShowItems();

    public override void BindUIEvents()
    {
        for (var i = 0; i < Items.Length; i++)
        {
            var item = Items[i];
            BindButton(Components.Button_Use1 + i, () => Spend(item, buys: false));
            BindButton(Components.Button_Buy1 + i, () => Spend(item, buys: true));
        }
    }

    public override void Open()
    {
        base.Open();
        _shownLeft = Left;
        _used = 0;
        SetText(Components.Label_Tittle, Text(Title));
        ShowItems();
        Tell();
    }

    void ShowItems()
    {
        for (var i = 0; i < Items.Length; i++)
        {
            if (TableItemInfo.Instance.Get(Items[i]) is not { } item) continue;
            var held = Inventory.Instance.GetItemKindNum(item.itemKind);
            SetSprite(Components.Sprite_Buff1 + i, item.atlasName, item.itemIcon);
            SetText(Components.Label_BuffName1 + i, Text(item.itemName));
            SetText(Components.Label_Description1 + i, Text(item.itemInstruction));
            SetText(Components.Label_ItemNum1 + i, $"x{held:N0}");
            SetText(Components.Label_Gold_01 + i, item.GoldPrice, true);
            SetActive(Components.Label_ItemNum1 + i, held > 0);
            SetActive(Components.Button_Use1 + i, held > 0);
            SetActive(Components.Button_Buy1 + i, held < 1);
            PublicUIMethod.UpdateItemGrade(item.itemKind, FindControl<Sprite>(Components.Sprite_Back1 + i),
                FindControl<Label>(Components.Label_ItemVol_01 + i), FindControl<Sprite>(Components.Sprite_Dark01 + i));
        }
        Node.Get<Cell>()?.Lay();
    }

    protected override void Frame()
    {
        if (!Visible || Closing) return;
        if (Left < 1) Close();
        else Tell();
    }

    /// <summary>What has been saved runs off quickly instead of vanishing.</summary>
    void Tell()
    {
        _shownLeft = _shownLeft <= Left ? Left : Math.Max(Left, _shownLeft - (_shownLeft - Left + 1) * Math.Min(1, Clock.Delta * 6));
        if (_toldLeft != (long)_shownLeft) SetText(Components.Label_LastTime, PublicMethod.TimeToString(_toldLeft = (long)_shownLeft));
        SetSlider(Components.Slider_Time, 1 - _shownLeft / Math.Max(1, Total));
    }

    void Spend(int kind, bool buys)
    {
        if (Left < LeastTime || TableItemInfo.Instance.Get(kind) is not { } item) return;
        var (price, held) = (buys ? item.GoldPrice : 0L, buys ? 0 : (int)Inventory.Instance.GetItemKindNum(kind));
        if (!buys && held < 1)
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_WORKSHOP_NOT_SELECTED_ITEM"));
            return;
        }
        if (User.Instance.Gold < price)
        {
            PublicSoundMethod.PlayClickFail();
            PublicUIMethod.WarningEnoughGold();
            return;
        }
        if (buys && kind == _used)
        {
            UIFormManager.Instance.OpenUIForm<MessageBoxDlg>()?.SetPurchase(Text("UI_SHOP_BUY_CONFIRM_TITLE"),
                Text("UI_SHOP_BUY_CONFIRM_CONTENTS", Text(item.itemName)), price, eRESOURCE_TYPE.eGOLDMINE, Text("UI_COMMON_BUY"), () =>
                {
                    _used = 0;
                    Spend(kind, buys);
                });
            return;
        }
        if (!buys) _used = kind;
        PublicSoundMethod.PlayUseItemSound(kind, 3);
        Send(kind, price, held);
    }
}
