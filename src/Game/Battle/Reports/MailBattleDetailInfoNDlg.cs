namespace GaleHarbour;

/// <summary>All who fought, or whom scouts have seen, with their ships, troops, navigators and bonuses.</summary>
public sealed class MailBattleDetailInfoNDlg : UIForm
{
    public enum Components { Button_Exit, Grid_BattleDetailInfo, Label_Battle_information_Tittle }

    Rows<GridItem_BattleDetailNItem> _lords = null!;

    public override void BindUIControls()
    {
        _lords = BindList<GridItem_BattleDetailN, GridItem_BattleDetailNItem>(Components.Grid_BattleDetailInfo);
    }

    /// <summary>Both sides of a battle, the player's own first.</summary>
    public static void Open(MailTitle_Battle title, MailContents_Battle battle) => Open("UI_MAIL_BATTLE_REPORT_DETAIL_INFO_TITLE",
    [
        .. battle.SideOf(title.IsAttacker).Users.Select(user => new GridItem_BattleDetailNItem(user, false, false)),
        .. battle.SideOf(!title.IsAttacker).Users.Select(user => new GridItem_BattleDetailNItem(user, true, false)),
    ]);

    public static void Open(MailContents_Recon seen) =>
        Open("UI_COMMON_DETAIL_INFO", [.. seen.reconInfo.EnemyBase.Select(user => new GridItem_BattleDetailNItem(user, true, true))]);

    /// <summary>The fleet that the player is about to fight.</summary>
    public static void Open(ReportLord opponent) => Open(SeenLord.Of(opponent), isEnemy: true);
    public static void Open(BATTLE_RESULT fleet, bool isEnemy) => Open("UI_COMMON_DETAIL_INFO", [new(fleet, isEnemy, true)]);

    static void Open(string title, GridItem_BattleDetailNItem[] lords)
    {
        if (UIFormManager.Instance.OpenUIForm<MailBattleDetailInfoNDlg>() is not { } dialog) return;
        dialog.SetText(Components.Label_Battle_information_Tittle, Text(title));
        dialog._lords.SetData(lords);
        (dialog._lords.Grid.Rows.FirstOrDefault() as GridItem_BattleDetailN)?.SetExtensionWindow(true);
    }
}
