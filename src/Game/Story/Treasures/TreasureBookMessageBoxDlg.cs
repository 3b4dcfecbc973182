namespace GaleHarbour;

/// <summary>One treasure: how far it has grown, and which monsters have swallowed its pieces.</summary>
public sealed class TreasureBookMessageBoxDlg : UIForm
{
    public enum Components { Button_Exit, Label_TitleName, Sprite_Treasure, Label_LvNum, Slider_TreasureEXP, Label_TitleLeft,
        Label_Contents, Label_ObtainTitle, Grid_WhereObtain }

    const int MostRows = 4;

    Rows<NrMonsterDataInfo> _monsters = null!;

    public override void BindUIControls()
    {
        _monsters = BindList<GridItem_WhereObtain, NrMonsterDataInfo>(Components.Grid_WhereObtain);
    }

    public static void Open(NrTreasureDataInfo treasure) => UIFormManager.Instance.OpenUIForm<TreasureBookMessageBoxDlg>()?.Show(treasure);

    void Show(NrTreasureDataInfo treasure)
    {
        var (level, exp, heldBack) = TreasureSet.Of(treasure);
        SetText(Components.Label_TitleName, treasure.treasureName);
        SetSprite(Components.Sprite_Treasure, treasure.illustName);
        SetText(Components.Label_LvNum, PublicUIMethod.GetLevelString(level));
        SetSlider(Components.Slider_TreasureEXP, treasure.GetProgPercent(level, exp));
        SetText(Components.Label_TitleLeft, $"{treasure.GetAcquiredExp(level, exp)}/{treasure.GetRequiredExp(level)}");
        var about = Text(heldBack ? "UI_CAVE_TREASURE_BUILDING_LEVEL_MAX"
            : TableItemInfo.Instance.Get(treasure.treasureKind)?.itemInstruction);
        SetText(Components.Label_Contents, $"{TreasureSet.Effect(treasure, level)}\n{about}");
        SetText(Components.Label_ObtainTitle, Text("UI_CAVE_TREASURE_DROP_MONSTER_INFO"));
        _monsters.SetFitting([.. treasure.listDropMonsterKinds.Select(TableMonsterInfo.Instance.Get).OfType<NrMonsterDataInfo>()],
            MostRows);
    }
}

/// <summary>A monster that has swallowed what the player looks for. The lookout knows where it is.</summary>
public sealed class GridItem_WhereObtain : Row<NrMonsterDataInfo>
{
    public enum Components { Sprite_Monster, Label_MonName, Label_Level }

    protected override void BindEvents() => BindTap(() => LordAchieveDlg.OpenFor(Record));

    protected override void Show(NrMonsterDataInfo monster)
    {
        SetPortrait_Monster(Components.Sprite_Monster, monster.MonsterKind);
        SetText(Components.Label_MonName, Text(monster.MonsterName));
        SetText(Components.Label_Level, PublicUIMethod.GetBuildingLevelString(monster.MonsterLevel));
    }
}
