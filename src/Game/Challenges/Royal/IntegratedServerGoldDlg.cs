namespace GaleHarbour;

/// <summary>How much of the player's gold sails along into the battle between servers.</summary>
public sealed class IntegratedServerGoldDlg : UIForm
{
    public enum Components
    {
        Label_Title, Label_Description, Label_GoldHave, Slider_Gold, Input_HaveNum, Button_Confirm, Label_Confirm, Button_Sprite_Plus,
        Button_Sprite_Minus, Button_Close, Back_Collider,
    }

    CountChooser _gold = null!;
    long _held;

    /// <summary>Who comes for the first time must bring some.</summary>
    static long Least => User.Instance.BattleUserStatus != eBATTLE_ROYAL_CHAR_STATUS.eBATTLE_ROYAL_CHAR_COPY_COMPLETE ? 0
        : TableSeaOfDeathConditionInfo.Instance.Get(User.Instance.m_SeaOfDeathGrade)?._defaultGold
            ?? TableConstData.Instance.CONST_BATTLEROYAL_DEFAULT_GOLD;

    /// <summary>Asks whether the player may go.</summary>
    public static void Apply() => Ask(b => b.GS_BATTLEROYAL_CHECK_APPLY_REQ(),
        _ => UIFormManager.Instance.OpenUIForm<IntegratedServerGoldDlg>(),
        (Fb.GS_SEAOFDEATH_CHECK_APPLY_ACK ack) =>
        {
            if (ack.CurState > 0) User.Instance.BattleUserStatus = (eBATTLE_ROYAL_CHAR_STATUS)ack.CurState;
            UIFormManager.Instance.OpenUIForm<IntegratedServerGoldDlg>();
        });

    public override void BindUIControls()
    {
        _gold = new(this, Components.Slider_Gold, Components.Button_Sprite_Minus, Components.Button_Sprite_Plus,
            Components.Input_HaveNum, ShowGold);
    }

    public override void BindUIEvents() => BindButton(Components.Button_Confirm, OnClick_Confirm);

    public override eGameEvent[] updateEventIDs => [eGameEvent.UserAssetsUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (_held != User.Instance.Gold) SetGold(_gold.Count);
    }

    public override void Open()
    {
        if (!SeasRanking.IsOpen) return;
        base.Open();
        SetText(Components.Label_Title, Text("UI_COMBINE_SERVER_BATTLE_NOTICE_GOLD_TITLE"));
        SetText(Components.Label_Description, Least > 0 ? string.Format(Text("UI_COMBINE_SERVER_BATTLE_NOTICE_GOLD_CONTENTS_02"), Least)
            : Text("UI_COMBINE_SERVER_BATTLE_NOTICE_GOLD_CONTENTS"));
        SetGold(Least);
    }

    void SetGold(long chosen)
    {
        _held = User.Instance.Gold;
        _gold.Step = Math.Max(1, _held / 20);
        _gold.Set(chosen, _held, Least);
        ShowGold();
    }

    void ShowGold()
    {
        SetText(Components.Label_GoldHave, $"{_gold.Count:N0}/{_held:N0}");
        SetTextColor(Components.Label_GoldHave, _held < Least ? Theme.Bad : Theme.Ink);
    }

    void OnClick_Confirm()
    {
        if (_held < Least)
        {
            PublicSoundMethod.PlayClickFail();
            PublicUIMethod.WarningEnoughGold();
        }
        else Ask(b => b.GS_BATTLEROYAL_MOVE_TO_BATTLEROYALSERVER_REQ(User.Instance.UID, _gold.Count), _ => { },
            (Fb.GS_SEAOFDEATH_MOVE_TO_SEAOFDEATHSERVER_ACK _) => { });
    }
}
