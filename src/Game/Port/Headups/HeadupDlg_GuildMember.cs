namespace GaleHarbour;

/// <summary>The sign over a visitor who has brought something.</summary>
public sealed class HeadupDlg_GuildMember : HeadupDlg
{
    const float OverHat = 62;

    protected override float TerritoryScale => 0.75f;

    public void ShowPresent(Action taken)
    {
        if (GetGameObject(Components.Icon) is { } icon) icon.LocalPos = new(0, OverHat, 0);   // a person is lower than a house
        SetActive(Components.Icon, true);
        SetActive(Components.Sprite_Icon, true);
        SetActive(Components.Label_Icon, false);
        SetActive(Components.Sprite_IconGlow, true);
        SetSprite(Components.Button_Icon, "n3dbutton");
        SetSprite(Components.Sprite_Icon, "Pic_DailyCheck");
        BindButton(Components.Button_Icon, taken);
        Show();
    }
}
