namespace GaleHarbour;

/// <summary>
/// A battle at a glance: who won, who fought, what is left of both sides, and what it has cost them. One's own side stands on the left.
/// </summary>
public sealed class MailBattle : UICom_Parent
{
    public enum Components
    {
        Sprite_Illust_01, Sprite_Illust_02, Label_Result, Label_LoseToolTip,
        Sprite_Mail_Lord_01, Sprite_Mail_Lord_02, Sprite_VipLv_Lord_01, Sprite_VipLv_Lord_02, Sprite_Sword_01, Sprite_Sword_02,
            Sprite_Shield_01, Sprite_Shield_02, Sprite_Stamp1, Sprite_Stamp2,
        Label_Lord_Name_01, Label_Lord_Name_02, Gather_01, Gather_02, Coordinate_Battle_01, Coordinate_Battle_02,
            Label_Coordinate_Battle_01, Label_Coordinate_Battle_02,
        Slider_Hull_01, Slider_Hull_02, Label_Hull_01, Label_Hull_02, Slider_Crew_01, Slider_Crew_02, Label_Crew_01, Label_Crew_02,
        Losses, Loss_0, Loss_1, Loss_2, Loss_3, Loss_4, Loss_5, Loss_6, Loss_7,
        Label_Result_Name_0, Label_Result_Name_1, Label_Result_Name_2, Label_Result_Name_3, Label_Result_Name_4, Label_Result_Name_5,
            Label_Result_Name_6, Label_Result_Name_7,
        Label_Result_Price_01_0, Label_Result_Price_01_1, Label_Result_Price_01_2, Label_Result_Price_01_3, Label_Result_Price_01_4,
            Label_Result_Price_01_5, Label_Result_Price_01_6, Label_Result_Price_01_7,
        Label_Result_Price_02_0, Label_Result_Price_02_1, Label_Result_Price_02_2, Label_Result_Price_02_3, Label_Result_Price_02_4,
            Label_Result_Price_02_5, Label_Result_Price_02_6, Label_Result_Price_02_7,
    }

    /// <summary>What is compared, in the order of the lines; nothing is said of what neither side has.</summary>
    static readonly (string Caption, Func<MailContents_Battle.Side, long> Count)[] _lines =
    [
        ("Strength lost", side => side.LostBattlePower),
        ("Ships afloat", side => side.Ships - side.KillCount.DeadShipCount),
        ("Ships sunk", side => side.KillCount.DeadShipCount - side.LostShips),
        ("Ships lost for good", side => side.LostShips),
        ("Troops unhurt", side => side.KillCount.SurvivedCount + side.KillCount.CaveCount),
        ("Wounded", side => side.KillCount.InjuriedCount),
        ("Dead", side => side.KillCount.DeadSoldierCount),
        ("Prisoners", side => side.KillCount.PowCount),
    ];

    readonly BookmarkInfo[] _places = [new(), new()];

    public override void BindEvents()
    {
        for (var i = 0; i < 2; i++)
        {
            var n = i;
            BindButton(Components.Coordinate_Battle_01 + i, () => GridItem_Mail_New.GoTo(_places[n]));
            BindButton(Components.Sprite_Stamp1 + i,
                () => UIFormManager.Instance.GetUIForm<BaseQuestionDlg>()?.OpenAnswer(eANSWER_TTYPE.INSURANCE));
        }
    }

    /// <param name="isKnown">Of a much stronger enemy nothing is learnt but his name.</param>
    public void Show(MailTitle_Battle title, MailContents_Battle battle, string note, bool hasPlace, bool isKnown)
    {
        SetActive(Components.Sprite_Illust_01, title.titleInfo.IsWin);
        SetActive(Components.Sprite_Illust_02, !title.titleInfo.IsWin);
        SetText(Components.Label_Result, Text(title.titleInfo.IsWin ? "UI_REPLAY_WIN" : "UI_REPLAY_LOSE"));
        SetActive(Components.Label_LoseToolTip, note != "");
        SetText(Components.Label_LoseToolTip, note);
        var (own, enemy) = (battle.SideOf(title.IsAttacker), battle.SideOf(!title.IsAttacker));
        ShowSide(0, own, title.IsAttacker, hasPlace, isKnown: true);
        ShowSide(1, enemy, !title.IsAttacker, hasPlace, isKnown);
        foreach (var (i, (caption, count)) in _lines.Index())
        {
            var (ours, theirs) = (count(own), count(enemy));
            SetActive(Components.Loss_0 + i, ours != 0 || theirs != 0);
            SetText(Components.Label_Result_Name_0 + i, Caption.Translate(caption));
            SetText(Components.Label_Result_Price_01_0 + i, ours, true);
            SetText(Components.Label_Result_Price_02_0 + i,
                isKnown ? $"{theirs:N0}" : Text("UI_QUESTION_MARK"));
        }
        SetActive(Components.Losses, _lines.Any(line => line.Count(own) != 0 || line.Count(enemy) != 0));
    }

    void ShowSide(int i, MailContents_Battle.Side side, bool attacks, bool hasPlace, bool isKnown)
    {
        var lord = side.Leader;
        SetSprite(Components.Sprite_Mail_Lord_01 + i, lord.Portrait());
        PublicUIMethod.SetVipFrameAndEffect(GetGameObject(Components.Sprite_VipLv_Lord_01 + i), lord.VipLevel);
        SetActive(Components.Sprite_Sword_01 + i, attacks);
        SetActive(Components.Sprite_Shield_01 + i, !attacks);
        SetActive(Components.Sprite_Stamp1 + i, lord.Insurance);
        SetText(Components.Label_Lord_Name_01 + i, lord.NameWithLevel());
        SetActive(Components.Gather_01 + i, side.Users.Exists(user => user.ID != lord.ID));
        _places[i] = new() { _iPosX = lord.CellX, _iPosY = lord.CellY };
        SetActive(Components.Coordinate_Battle_01 + i, hasPlace && lord.CellX > 0);
        SetText(Components.Label_Coordinate_Battle_01 + i, $"{lord.CellX}:{lord.CellY}");

        JsonUnit[] troops = [.. side.Users.SelectMany(user => user.AllTroops)];
        var (ships, afloat) = (side.Ships, side.Ships - side.KillCount.DeadShipCount);
        Measure(Components.Slider_Hull_01 + i, Components.Label_Hull_01 + i, afloat, ships, "UI_REPLAY_SHIPS_LEFT");
        Measure(Components.Slider_Crew_01 + i, Components.Label_Crew_01 + i, troops.Sum(unit => unit.Sound),
            troops.Sum(unit => unit.TotalCount), "UI_REPLAY_TROOPS_LEFT");

        void Measure(Components bar, Components label, int left, int all, string words)
        {
            SetActive(bar, all > 0 && isKnown);
            SetSlider(bar, all > 0 ? (float)left / all : 0);
            SetText(label, Text(words, left, all));
        }
    }
}
