using System.Collections;

namespace GaleHarbour;

/// <summary>Presents a piece of equipment that is new or better than before; what it can do appears line by line.</summary>
public sealed class ObtentionDlg : UIForm
{
    public enum Components
    {
        Back_Collider, Label_Title, Button_Close, Ani_Obtention, Sprite_Grade, FX_Equipment, Label_Name, Label_equip_Level,
        Grid_Options, Button_Confirm, Label_Confirm, Button_Confirm2,
    }

    /// <summary>The title for what comes out of the workshop, where more of it can be made.</summary>
    public const string Made = "UI_WORKSHOP_COMPLETE_CRAFTING_POPUP_TITLE";

    const float BeforeOptions = 0.8f, Apart = 0.4f;

    EQUIPMENT_INFO _piece = null!;
    Rows<EquipmentOption> _options = null!;

    /// <summary>The lord wears nothing where this belongs.</summary>
    bool IsWanted => !Inventory.Instance.GetEquipments().Exists(other =>
        other._type == _piece._type && other._state == (byte)Inventory.EQUIPMENT_STATE.EQUIP);

    /// <summary>It was made better there, so the player is there already.</summary>
    static bool IsInBag => UIFormManager.Instance.isShow<MainItemDlg>();

    public override void BindUIControls() => _options = BindList<EquipmentOptionRow, EquipmentOption>(Components.Grid_Options);

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Confirm, () =>
        {
            PublicSoundMethod.PlayClickCommon();
            Close();
            if (IsWanted) SendBytes(b => b.GS_EQUIPMENT_SET_REQ(EQUIPID: _piece._id));
            else if (!IsInBag) MainItemDlg.OpenAtEquipment(_piece._id);
        });
        BindButton(Components.Button_Confirm2, () =>
        {
            PublicSoundMethod.PlayClickCommon();
            Close();
            EquipmentCombinationListDlg.OpenAt(_piece._kind);
        });
    }

    /// <summary>Shows once what came out of the workshop.</summary>
    public static void PresentCrafted()
    {
        var bag = Inventory.Instance;
        if (!bag.ShowEquipObtentionDlg) return;
        bag.ShowEquipObtentionDlg = false;
        if (bag.CraftedEquipInfo is { _type: not 0 } piece) PresentBeside(piece, Made);
    }

    /// <summary>Shows a new piece, beside the worn one if it is better.</summary>
    public static void PresentBeside(EQUIPMENT_INFO piece, string title)
    {
        if (PublicMethod.IsEquipChangeRecommend(piece, out var worn)) EquipmentRecommendDlg.Present(worn!, piece);
        else Present(piece, title);
    }

    static void Present(EQUIPMENT_INFO piece, string title)
    {
        if (UIFormManager.Instance.OpenUIForm<ObtentionDlg>() is not { } form) return;
        AudioManager.Instance.PlayUI(null, "SFX_E_EquipmentProduce", AudioManager.ePlayType.OVERLAP);
        form.SetText(Components.Label_Title, Text(title));
        form.SetActive(Components.Button_Confirm2, title == Made);
        form.Show(piece);
    }

    void Show(EQUIPMENT_INFO piece)
    {
        _piece = piece;
        var item = TableItemInfo.Instance.Get(piece._kind);
        var color = TableTierColorInfo.Instance.GetTextColor(piece._grade).WithAlpha(1);
        SetSprite(Components.FX_Equipment, item?.atlasName ?? "", item?.itemIcon ?? "");
        SetSpriteColor(Components.Sprite_Grade, color);
        SetText(Components.Label_Name, Text(item?.itemName));
        SetText(Components.Label_equip_Level, string.Format(Text("UI_COMMON_TIER"), piece._grade));
        SetTextColor(Components.Label_equip_Level, color);
        SetText(Components.Label_Confirm, Text(IsWanted ? "UI_COMMON_EQUIPMENT_EQUIP" : IsInBag ? "UI_COMMON_CONFIRM_CHECK"
            : "MAIN_BUTTON_INVENTORY"));
        FXManager.Instance.AcquireInstance(KIND_OBJ.FX_UI_Equipment_Result, GetGameObject(Components.Ani_Obtention));
        var options = piece.Options();
        _options.SetFitting(options, options.Count);
        _options.SetData([]);
        Run(Reveal(options));
    }

    IEnumerator Reveal(List<EquipmentOption> options)
    {
        yield return Wait.Sec(BeforeOptions);
        for (var shown = 1; shown <= options.Count; shown++)
        {
            _options.SetData(options.Take(shown), toStart: false);
            yield return Wait.Sec(Apart);
        }
    }
}
