namespace GaleHarbour;

/// <summary>Announces an honour that everybody can see on the player's isle or on the ships.</summary>
public sealed class RankRewardBuffDlg : PermanentBuffDlg
{
    public new enum Components { Sprite_Ilvesa = PermanentBuffDlg.Components.Ani_PermanentBuff + 1 }

    public void SetSprite(bool onShips) => SetSprite(Components.Sprite_Ilvesa, onShips ? "ship" : "castle");
}
