namespace GaleHarbour;

/// <summary>Lets a fleet sail faster, with winds out of the bag or bought at once.</summary>
public sealed class Shipacceleration : UIForm
{
    public enum Components
    {
        Back_Collider, Button_X, Slider_Time, Label_LastTime, Sprite_Buff1, Sprite_Buff2, Label_BuffName1, Label_BuffName2, Label_ItemNum1,
            Label_ItemNum2, Label_Gold_01, Label_Gold_02,
        Button_Window1, Button_Window2, Button_Use1, Button_Use2, Button_Buy1, Button_Buy2, Label_Description1, Label_Description2,
            Sprite_Back1, Sprite_Back2,
        Label_ItemVol_01, Label_ItemVol_02, Sprite_Dark01, Sprite_Dark02, Button_Confirm1,
    }

    /// <summary>A fleet that is as good as there gains nothing.</summary>
    const int MIN_ACCELERATION_TIME = 2;
    /// <summary>One tap, one item.</summary>
    const float Pause = 0.5f;

    static readonly int[] _items = [2800, 2801];

    long _toldLeft;
    float _shownLeft, _nextTap;

    long _fleet;

    public override eGameEvent[] updateEventIDs => [eGameEvent.Items];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => ShowShipAccelerationItemInfo();

    public override void BindUIControls() => BindControl<Components>();

    public override void BindUIEvents()
    {
        BindClose(Components.Button_X);
        BindButton(Components.Back_Collider, Close);
        for (var i = 0; i < _items.Length; i++)
        {
            var item = _items[i];
            BindButton(Components.Button_Use1 + i, () => Spend(item, buys: false));
            BindButton(Components.Button_Buy1 + i, () => Spend(item, buys: true));
        }
    }

    Fleet? Fleet => Fleets.Get(_fleet);
    long Left => Fleet?.Left ?? 0;

    public static void OpenFor(Fleet fleet)
    {
        if (UIFormManager.Instance.GetUIForm<Shipacceleration>() is not { } dialog) return;
        (dialog._fleet, dialog._shownLeft) = (fleet.Id, fleet.Left);
        dialog.Open();
    }

    public override void Open()
    {
        base.Open();
        ShowShipAccelerationItemInfo();
        Tell();
    }

    public void ShowShipAccelerationItemInfo()
    {
        for (var i = 0; i < _items.Length; i++)
        {
            if (TableItemInfo.Instance.Get(_items[i]) is not { } item) continue;
            var held = Inventory.Instance.GetItemKindNum(item.itemKind);
            SetSprite(Components.Sprite_Buff1 + i, item.atlasName, item.itemIcon);
            SetText(Components.Label_BuffName1 + i, Text(item.itemName));
            SetText(Components.Label_Description1 + i, Text(item.itemInstruction));
            SetText(Components.Label_ItemNum1 + i, "x" + held);
            SetText(Components.Label_Gold_01 + i, item.itemvalue6, true);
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
        SetSlider(Components.Slider_Time, 1 - _shownLeft / Math.Max(1, Fleet?.Total ?? 1));
    }

    void Spend(int kind, bool buys)
    {
        if (Clock.RealNow < _nextTap || Left < MIN_ACCELERATION_TIME || Fleet is not { } fleet
            || TableItemInfo.Instance.Get(kind) is not { } item) return;
        var (price, held) = (buys ? item.itemvalue6 : 0L, buys ? 0 : (int)Inventory.Instance.GetItemKindNum(kind));
        if (!buys && held < 1)
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_WORKSHOP_NOT_SELECTED_ITEM"));
            return;
        }
        if (User.Instance.Gold < price)
        {
            PublicSoundMethod.PlayClickFail();
            PublicUIMethod.WarningEnoughGold(true, 0);
            return;
        }
        _nextTap = Clock.RealNow + Pause;
        PublicSoundMethod.PlayUseItemSound(kind, 3);
        SendBytes(b => b.GS_WORK_FIELD_ACCELERATION_REQ(fleet.Id, kind, buys ? 0 : 1, price,
            fleet.FromX, fleet.FromY, fleet.ToX, fleet.ToY, User.Instance.Gold, held));
    }
}
