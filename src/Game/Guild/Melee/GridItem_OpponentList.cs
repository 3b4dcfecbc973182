namespace GaleHarbour;

/// <summary>An enemy, whom the player attacks by a tap.</summary>
public sealed class GridItem_OpponentList : GridItem_AllyList
{
    protected override void BindEvents() => BindButton(Components.Button_Lord, Choose);

    protected override bool CanBeAttacked => !Record.IsBeaten;

    protected override long PowerOf(GuildBattleGroundUser lord) => lord.defenseDeckBattlePower;
}
