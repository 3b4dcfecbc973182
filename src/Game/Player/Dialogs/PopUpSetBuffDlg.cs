using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>Announces something in two lines, and goes by itself.</summary>
public sealed class PopUpSetBuffDlg : UIForm
{
    public enum Components { Label_SetName, Label_Buff }

    const float Shown = 2.4f;

    Node? _highlight;

    public override void Init() => (ignoreOpenCheck, ignoreDeviceEsc) = (true, true);

    public void ShowTitle(string effectTypeText, string effectContentsText)
    {
        SetText(Components.Label_SetName, effectContentsText);
        SetText(Components.Label_Buff, effectTypeText);
        Node.Get<Cell>()?.Lay();
        if (!Ok(_highlight))
            _highlight = FXManager.Instance.AcquireInstance(KIND_OBJ.FX_UI_Highlight, GetGameObject(Components.Label_Buff),
                manageTimeLife: false);
        CancelCall(Close);
        Call(Close, Shown);
    }

    public void ShowBossAlarm(string str1, string str2) => ShowTitle(str1, str2);

    /// <summary>Tells which set of equipment now gives its bonus.</summary>
    public static void ShowBuffInfo(int setKind, int tier)
    {
        if (TableCraftEquipmentSetInfo.Instance.Get(setKind) is not { } set) return;
        var name = Text(set.setName);
        UIFormManager.Instance.OpenUIForm<PopUpSetBuffDlg>()?.ShowTitle(string.Format(Text("UI_MESSAGE_SET_BUFF_ACTIVE"), tier),
            set.setType == 2 ? name : PublicUIMethod.GetLevelAndName(set.level, name));
    }

    public override void Close_End()
    {
        if (Ok(_highlight)) FXManager.Instance.ReleaseInstance(KIND_OBJ.FX_UI_Highlight, _highlight);
        _highlight = null;
        base.Close_End();
    }
}
