namespace GaleHarbour;

/// <summary>An event that makes something faster: how much, what, and the way there.</summary>
public sealed class TotalEvent4Dlg : TotalEventDlg
{
    public enum Components
    {
        Label_LastTime, Button_Question, Texture_WebBanner, Sprite_Banner, Label_DiscountPercentage, Label_TechEvent, Button_Shortcut,
        Label_Shortcut,
    }

    protected override Enum RemainTime => Components.Label_LastTime;
    protected override Enum Banner => Components.Texture_WebBanner;

    public override void BindUIControls() => BindControl<Components>();

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Question, OnClick_Button_Question);
        BindButton(Components.Button_Shortcut, OnClick_Button_Shortcut);
    }

    public override void SetCombineEventData(int eventID)
    {
        base.SetCombineEventData(eventID);
        if (EventData is not { } data) return;
        SetSprite(Components.Sprite_Banner, data.IconImageName);
        SetText(Components.Label_DiscountPercentage, $"-{Math.Round(data.EventValues.FirstOrDefault() / 100.0)}%");
        var what = data.TargetValues.Contains(0) ? Text("UI_FESTIVAL_EVENT_TEXT_ALL")
            : EventAim.Names(data.EventType, data.TargetValues);
        SetText(Components.Label_TechEvent, _saved.TryGetValue(data.EventType, out var saved) ? string.Format(Text(saved), what) : what);
        SetActive(Components.Button_Shortcut, Building != 0);
    }

    /// <summary>What takes less time.</summary>
    static readonly Dictionary<eCOMBINE_EVENT_TYPE, string> _saved = new()
    {
        [eCOMBINE_EVENT_TYPE.EVENT_DECREASE_BUILD] = "UI_FESTIVAL_EVENT_BUILD_SAVED",
        [eCOMBINE_EVENT_TYPE.EVENT_DECREASE_RESEARCH] = "UI_FESTIVAL_EVENT_RESEARCH_SAVED",
    };

    /// <summary>Where the player can make use of it.</summary>
    int Building => EventData?.EventType switch
    {
        eCOMBINE_EVENT_TYPE.EVENT_DECREASE_BUILD => EventData.TargetValues is [not 0 and var first, ..] ? (int)first : KIND_BUILD_CASTLE,
        eCOMBINE_EVENT_TYPE.EVENT_BUILD_UPGRADE_FEVER => KIND_BUILD_CASTLE,
        eCOMBINE_EVENT_TYPE.EVENT_DECREASE_RESEARCH => KIND_BUILD_ROYALSOCIETY,
        eCOMBINE_EVENT_TYPE.EVENT_DECREASE_PIRATE_WEAPON => KIND_BUILD_BARRACK,
        _ => 0,
    };

    void OnClick_Button_Shortcut()
    {
        var kind = Building;
        UIFormManager.Instance.FindUIForm<TotalEventListDlg>()?.Close();
        if (GameMain.IsTerritoryStage) Visit();
        else PublicUIMethod.MoveToTerritory(Visit);

        void Visit() => TerritoryController.Instance?.GetBuildingController_ByKind(kind)?.OnClick();
    }
}
