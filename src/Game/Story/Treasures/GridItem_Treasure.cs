namespace GaleHarbour;

/// <summary>A treasure, with how far it has grown.</summary>
public sealed class GridItem_Treasure : Row<NrTreasureDataInfo>
{
    public enum Components { Place, Sprite_Treasure, Label_Name, Label_Buff, Slider_EXP, Label_Exp, Label_Level }

    protected override void BindEvents() => BindTap(() => TreasureBookMessageBoxDlg.Open(Record));

    protected override void Show(NrTreasureDataInfo treasure)
    {
        var (level, exp, _) = TreasureSet.Of(treasure);
        SetSprite(Components.Sprite_Treasure, treasure.illustName);
        SetSpriteGray(Components.Sprite_Treasure, level == 0);
        SetText(Components.Label_Name, treasure.treasureName);
        SetText(Components.Label_Buff, TreasureSet.Effect(treasure, level));
        SetText(Components.Label_Level, level == 0 ? "-" : level.ToString());
        SetSlider(Components.Slider_EXP, treasure.GetProgPercent(level, exp));
        SetText(Components.Label_Exp, $"{treasure.GetAcquiredExp(level, exp)}/{treasure.GetRequiredExp(level)}");
    }

    /// <summary>Pieces have gone into it.</summary>
    public void Grow()
    {
        FXManager.Instance.AcquireInstance(KIND_OBJ.FX_UI_TreasureAquire_Out, GetGameObject(Components.Place));
        AudioManager.Instance.PlayUI(null, "SFX_C_GaugeUp", AudioManager.ePlayType.OVERLAP);
        DoScale(Components.Sprite_Treasure, new(0.6f), Vector3.One, 0.4f, Ease.OutBack, null);
        Show(Record);
    }
}
