namespace GaleHarbour;

/// <summary>Torpedoes in store, what they can do, and a way to be rid of them.</summary>
public sealed class TorpedoDetailDlg : UIForm
{
    public enum Components
    {
        Sprite_Tier, Sprite_Level, Label_Name, Label_Contents2, Label_Contents3, Button_Left, Button_Right, Button_Ext, Button_Sprite_Plus, Button_Sprite_Minus, Label_HaveSoldierNum, Slider_UseNum, Input_UseNum, Button_X, Count,
    }

    CountChooser _count = null!;
    int _index;

    static List<NrTorpedoDataInfo> Rows => [.. TableTorpedoInfo.Instance.GetAll().Values.OrderBy(row => row.Kind)];

    public static void Show(int torpedoKind)
    {
        PublicSoundMethod.PlayClickCommon();
        if (UIFormManager.Instance.GetUIForm<TorpedoDetailDlg>() is not { } dialog) return;
        dialog._index = Math.Max(0, Rows.FindIndex(row => row.Kind == torpedoKind));
        dialog.Open();
    }

    public override eGameEvent[] updateEventIDs => [eGameEvent.TorpedoProduce];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => Refresh();

    public override void BindUIControls()
    {
        BindControl<Components>();
        _count = new(this, Components.Slider_UseNum, Components.Button_Sprite_Minus, Components.Button_Sprite_Plus, Components.Input_UseNum, UpdateButton);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Left, () => Step(-1));
        BindButton(Components.Button_Right, () => Step(1));
        BindClose(Components.Button_X);
        BindButton(Components.Button_Ext, Release);
    }

    public override void Open()
    {
        base.Open();
        Refresh();
    }

    void Step(int by)
    {
        if (_index + by < 0 || _index + by >= Rows.Count) return;
        PublicSoundMethod.PlayClickCommon();
        _index += by;
        Refresh();
    }

    public override void Refresh()
    {
        if (!Visible || Rows is not { Count: > 0 } rows) return;
        var row = rows[_index];
        var held = Inventory.Instance.GetItemKindNum(PublicMethod.GetTorpedoItemKind(row.Kind));
        SetSpriteGray(Components.Button_Left, _index == 0);
        SetSpriteGray(Components.Button_Right, _index == rows.Count - 1);
        SetSprite(Components.Sprite_Tier, $"Torpedo_Pic_{row.Tier:D2}");
        SetText(Components.Sprite_Level, row.Tier.ToString());
        SetText(Components.Label_Name, Text(row.Name));
        SetText(Components.Label_HaveSoldierNum, string.Format(Text("UI_MONSTER_SHARK_CURRENT_ITEM_COUNT"), PublicUIMethod.ThousandSeparateString(held)));
        SetText(Components.Label_Contents2, row.Torpedo_GunpowerToShip.ToString());
        SetText(Components.Label_Contents3, row.Torpedo_GunpowerToTroop.ToString());
        SetActive(Components.Count, held > 0);
        _count.Set(0, held, least: 0);
        UpdateButton();
    }

    void UpdateButton()
    {
        SetSpriteGray(Components.Button_Ext, _count.Count < 1);
        if (FindControl<Button>(Components.Button_Ext) is { } button) button.Enabled = _count.Count > 0;
    }

    void Release()
    {
        if (_count.Count < 1) return;
        User.Instance.SendGS_TORPEDO_RELEASE_REQ(PublicMethod.GetTorpedoItemKind(Rows[_index].Kind), (int)_count.Count);
        PublicSoundMethod.PlayClickCommon();
        Close();
    }
}
