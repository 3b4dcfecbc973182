namespace GaleHarbour;

/// <summary>A kind of notification and its switch.</summary>
public sealed class GridItem_PushMessage : Row<PushMessageInfo>, ILocalized
{
    public enum Components { Label_PushTab_Title, Label_Explanation, Slider_PushTab, Sprite_PushTab_Button, Button_PushTab }

    const string Option = "UI_OPTION_SYSTEM_PUSH_";

    static readonly Dictionary<PUSHMESSAGE_TYPE, (string Title, string Explanation)> _texts = new()
    {
        [PUSHMESSAGE_TYPE.PUSH_ALL] = (Option + "ALL", Option + "ALL_DESC"),
        [PUSHMESSAGE_TYPE.PUSH_GUILD] = (Option + "GUILD", Option + "GUILD_DESC"),
        [PUSHMESSAGE_TYPE.PUSH_UPGRADE] = (Option + "UPGRADE", Option + "UPGRADE_DESC"),
        [PUSHMESSAGE_TYPE.PUSH_PRODUCE] = (Option + "PRODUCE_TRAIN", Option + "PRODUCE_TRAIN_DESC"),
        [PUSHMESSAGE_TYPE.PUSH_BATTLE] = (Option + "BATTLE", Option + "BATTLE_DESC"),
        [PUSHMESSAGE_TYPE.PUSH_FLEET] = (Option + "SHIP", Option + "SHIP_DESC"),
        [PUSHMESSAGE_TYPE.PUSH_NIGHT] = (Option + "NIGHT", Option + "NIGHT_DESC"),
        [PUSHMESSAGE_TYPE.PUSH_TERRITORY] = ("UI_ACCOUNTSHIFT_TITLE", Option + "CITY_DESC"),
        [PUSHMESSAGE_TYPE.PUSH_ADVERTISE] = (Option + "AD", Option + "AD_DESC"),
        [PUSHMESSAGE_TYPE.PUSH_EMPIRE] = (Option + "GATE", Option + "GATE_DESC"),
        [PUSHMESSAGE_TYPE.PUSHMSG_GUILD_RAID] = (Option + "GUILD_RAID", Option + "GUILD_RAID_DESC"),
        [PUSHMESSAGE_TYPE.PUSH_EVENT_RANK] = (Option + "EVENT_DESC", Option + "EVENT_TITLE"),   // the keys are named the other way round
    };

    PushMessageInfo? _info;

    protected override void BindEvents() => BindButton(Components.Button_PushTab, () =>
    {
        if (_info != null) Node.GetAbove<OptionPushDlg>()?.Toggle(_info);
    });

    protected override void Show(PushMessageInfo info)
    {
        _info = info;
        UpdateData(animate: false);
    }

    public void OnLocalize() => UpdateData(animate: false);

    public void UpdateData(bool animate)
    {
        if (_info is not { } info) return;
        var (title, explanation) = _texts[info._type];
        SetText(Components.Label_PushTab_Title, Text(title));
        SetText(Components.Label_Explanation, Text(explanation));
        PublicUIMethod.ToggleSliderButton(FindControl<ProgressBar>(Components.Slider_PushTab), info._bPush, animate);
    }
}
