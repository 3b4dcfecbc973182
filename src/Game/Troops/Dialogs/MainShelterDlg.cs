using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>What the cave shelters, and the way back for it.</summary>
public sealed class MainShelterDlg : UIForm
{
    public enum Components
    {
        Button_Return, Pirates, Label_Number, Label_PirateNumber, Label_PirateNumber2, Resource, Slider_Bread, Slider_Wood, Slider_Silver,
            Label_BreadLeft, Label_WoodLeft, Label_SilverLeft, Label_TimeLeft, Button_Return2,
    }

    static Cave Cave => User.Instance.Cave_;

    public override eGameEvent[] updateEventIDs => [eGameEvent.CaveStorage];

    public override void BindUIEvents() => BindButton(Components.Button_Return2, () =>
    {
        if (CheckPiratesOverflow()) PublicUIMethod.SetPopUpAlarmMsg(Text("UI_MEALPLACE_TROOP_FULL_MESSAGE_05"));
        else SendBytes(b => b.GS_CAVE_UNIT_CONVERSION_REQ(User.Instance.UID));
    });

    public override void Open()
    {
        if (!Cave.HasCave())
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text("UI_CAVE_LAIR_MESSAGE_NO_RETURN"));
            return;
        }
        base.Open();
        Refresh();
        Call(Refresh, 1, 1);
    }

    public override void Refresh()
    {
        if (!Cave.HasCave())
        {
            Close();
            return;
        }
        var (stocks, saved, share) = (Cave.Current, Cave.Saved, (float)Cave.Share);
        var anything = stocks.bread + stocks.wood + stocks.silver > 0;
        SetActive(Components.Pirates, Cave.GetUnitTotalCount() > 0);
        SetActive(Components.Resource, anything);
        Node.Get<Cell>()?.Lay();
        SetText(Components.Label_Number, Cave.GetUnitTotalCount(), true);
        SetText(Components.Label_PirateNumber, $"{Text("UI_REVIEWINGSTAND_TROOP_TAP")}: {Cave.GetUnitTotalCount(isImmortal: false):N0}");
        SetText(Components.Label_PirateNumber2, $"{Text("UI_TROOP_IMMORTAL_TITLE")}: {Cave.GetUnitTotalCount(isImmortal: true):N0}");
        foreach (var (bar, label, left, all) in ((Components, Components, long, long)[])
            [(Components.Slider_Bread, Components.Label_BreadLeft, stocks.bread, saved.bread),
                (Components.Slider_Wood, Components.Label_WoodLeft, stocks.wood, saved.wood),
                (Components.Slider_Silver, Components.Label_SilverLeft, stocks.silver, saved.silver)])
        {
            SetProgressBarValue(bar, all > 0 ? share : 0);
            SetText(label, $"{left:N0} / {all:N0}");
        }
        SetText(Components.Label_TimeLeft, PublicMethod.TimeToString(Cave.Left));
        SetSpriteGray(Components.Button_Return2, CheckPiratesOverflow());
    }

    /// <summary>Whether camp and cave could not hold those who come back.</summary>
    public static bool CheckPiratesOverflow() => Overflows(false) || Overflows(true);

    static bool Overflows(bool immortal)
    {
        var port = Territory.Instance;
        var back = Cave.GetUnitTotalCount(immortal);
        return back > 0 && PublicMethod.GetCaveMaxExceed(immortal) + PublicMethod.GetCampRoom(immortal)
            < back + Cave.GetTotalStorageCaveUnitCount(immortal) + port.Fed(immortal);
    }
}
