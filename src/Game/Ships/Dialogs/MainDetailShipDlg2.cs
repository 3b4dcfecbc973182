namespace GaleHarbour;

/// <summary>A ship's name, state and stats, and what her next level would add.</summary>
public sealed class MainDetailShipDlg2 : ShipDialog
{
    public enum Components { Button_Exit, Label_ShipName, Label_Level, Label_Endurance, Label_Explain, Sprite_Ship, Slider_Endurance, Grid_Stat, Button_NameChange, Button_Color }

    InfinityGrid _stats = null!;

    public override void BindUIControls()
    {
        BindControl<Components>();
        _stats = GetControl<InfinityGrid>(Components.Grid_Stat);
        _stats.Init<BuildingDetailRow>();
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Exit, () =>
        {
            PublicSoundMethod.PlayClickCommon();
            Close();
        });
        BindButton(Components.Button_NameChange, () =>
        {
            PublicSoundMethod.PlayClickCommon();
            if (Ship is { } ship) LordReNameDlg.OpenFor(ship);
        });
        BindButton(Components.Button_Color, () =>
        {
            PublicSoundMethod.PlayClickCommon();
            Close();
            UIFormManager.Instance.OpenUIForm<ShipColorDlg>();
        });
    }

    public override void Refresh()
    {
        if (!Visible || Ship is not { } ship) return;
        SetSprite(Components.Sprite_Ship, ship.GetIconName);
        SetText(Components.Label_ShipName, ship.GetShipName_n_Kind());
        SetText(Components.Label_Level, PublicUIMethod.GetLevelString(ship.shipLevel));
        SetText(Components.Label_Explain, Text(ship.GetShipInfo?.explain ?? ""));
        SetText(Components.Label_Endurance, $"{ship.buffedCurDurability:N0}/{ship.buffedMaxDurability:N0}");
        SetProgressBarValue(Components.Slider_Endurance, (float)ship.durabilityRatio);
        var next = ship.shipLevel < TableShipLevelUpRequirementInfo.Instance.GetAllowableMaxLevel(ship.shipKind) ? ship.shipLevel + 1 : ship.shipLevel;
        _stats.SetData(Stats(ship, next).ToList(), toStart: false);
    }
}
