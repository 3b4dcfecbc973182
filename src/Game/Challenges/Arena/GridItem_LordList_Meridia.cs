namespace GaleHarbour;

public sealed class GridItem_LordList_Meridia : Row<Meridia.Fighter>
{
    public enum Components { Button_Lord, Sprite_Portrait, Sprite_League, Label_LordName, Label_Power, Label_Gain }

    protected override void BindEvents() => BindButton(Components.Button_Lord, Choose);

    protected override void Show(Meridia.Fighter lord)
    {
        var (league, mine) = (Meridia.LeagueOf(lord.Points), Meridia.Instance.Deck?.BattlePower ?? 0);
        SetPortrait_Lord(Components.Sprite_Portrait, lord.Face);
        SetSprite(Components.Sprite_League, league?.trophyAtlasName ?? "", league?.trophyImgName ?? "");
        SetText(Components.Label_LordName, lord.Name);
        SetText(Components.Label_Power, lord.Power, true);
        SetTextColor(Components.Label_Power, lord.Odds switch   // who has more power does not always win
        {
            BattleForecast.Odds.Lost => Theme.Bad, BattleForecast.Odds.Even => Theme.Accent, null when lord.Power > mine => Theme.Bad,
            _ => Theme.Good,
        });
        SetText(Components.Label_Gain, lord.Gain > 0 ? $"+{lord.Gain}" : "");
    }
}
