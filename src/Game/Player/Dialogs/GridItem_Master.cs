namespace GaleHarbour;

/// <summary>A master with what he has learned; the first one of each category bears its name.</summary>
public sealed class GridItem_Master : DynamicGridItem
{
    public enum Components { Label_MasterEquipment, Button_Detail, Sprite_Icon, Label_Name, Label_Lv, Slider_Exp, Label_Exp, Label_Buff }

    int _kind;

    public override void BindUIEvents() => BindButton(Components.Button_Detail, () => MasterLvDetailDlg.OpenWithMasterKind(_kind));

    /// <param name="isFirst">Of its category.</param>
    /// <param name="lent">What he gives an ally, not the player.</param>
    public void Show(int kind, bool isFirst, bool lent)
    {
        _kind = kind;
        var (rows, mine) = (TableMasterInfo.Instance, User.Instance.MasterContainer);
        var (level, exp) = (mine.GetMasterLevel(kind), mine.GetMasterExp(kind));
        if (rows.Get(kind, level) is not { } row) return;
        SetActive(Components.Label_MasterEquipment, isFirst);
        SetText(Components.Label_MasterEquipment, Text(row.CategoryInfo.Name));
        SetSprite(Components.Sprite_Icon, row.AtlasName, row.IconName);
        SetSpriteGray(Components.Sprite_Icon, level == 0);
        SetText(Components.Label_Name, Text(row.MasterName));
        SetText(Components.Label_Lv, level == 0 ? "" : PublicUIMethod.GetLevelString(level));
        var (from, to) = (level == 0 ? 0 : rows.Get(kind, (short)(level - 1))?.LevelInfo.RequiredExp ?? 0, row.LevelInfo.RequiredExp);
        var isHighest = level >= rows.GetMaxLevel(kind);
        SetSlider(Components.Slider_Exp, isHighest ? 1 : (exp - from) / (float)Math.Max(1, to - from));
        SetText(Components.Label_Exp, isHighest ? $"{exp:N0}" : $"{exp - from:N0} / {to - from:N0}");
        var shown = Math.Max((short)1, level);   // what the first level will give, while there is none
        var gives = MasterLevelBuffs.Of(kind, shown);
        SetText(Components.Label_Buff, (level == 0 ? $"{PublicUIMethod.GetLevelString(shown)}: " : "") + (lent ? gives.Lent : gives.Own));
        SetTextColor(Components.Label_Buff, level == 0 ? Theme.InkDim : Theme.Good);
    }
}
