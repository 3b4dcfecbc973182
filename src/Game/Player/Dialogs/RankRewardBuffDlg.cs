namespace GaleHarbour;

/// <summary>Announces an honour that everybody can see on the player's isle or on the ships.</summary>
public sealed class RankRewardBuffDlg : PermanentBuffDlg
{
    public void SetSprite(bool onShips) => SetSprite(Components.Sprite_Picture, onShips ? "ship" : "castle");
}
