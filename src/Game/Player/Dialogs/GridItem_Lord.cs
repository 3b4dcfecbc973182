namespace GaleHarbour;

/// <summary>One harbour of the account, or the place for a new one.</summary>
public sealed class GridItem_Lord : Row<GridItem_Lord.Info>
{
    public enum Components { Sprite_lord, Label_Lord_NickName, Label_Lord_Information, Label_Lord_Time, Button_Blue, Label_Blue,
        Button_Delete }

    public sealed class Info(ManagementDlg all, TERRITORY_INFO? lord)
    {
        public ManagementDlg All => all;
        public TERRITORY_INFO? Lord => lord;
    }

    Info It => Record;
    static string NameOf(TERRITORY_INFO lord) => TKString.NEWString(lord.CharName);

    protected override void BindEvents()
    {
        BindButton(Components.Button_Blue, () =>
        {
            if (It.Lord is { } lord) ManagementDlg.Choose(lord.i64UID, lord.i32ServerID);
            else It.All.CreateTerritory();
        });
        BindButton(Components.Button_Delete, () =>
        {
            if (It.Lord is { } lord) It.All.GiveUp(lord.i64UID, NameOf(lord));
        });
    }

    protected override void Show(Info info)
    {
        var (lord, level) = (It.Lord, It.Lord?.i16IsleLevel ?? 0);
        var playing = lord?.i64UID == User.Instance.UID;
        SetText(Components.Label_Lord_NickName, lord == null ? Text("UI_ACCOUNTSHIFT_CREATE_CITY")
            : $"{NameOf(lord)} ({PublicUIMethod.GetServerName(lord.i32ServerID)})");
        SetText(Components.Label_Lord_Information, lord == null ? Text("UI_ACCOUNTSHIFT_CREATE_CITY_DESC")
            : PublicUIMethod.GetCastleLevelString(level));
        SetText(Components.Label_Lord_Time, playing ? Text("UI_ACCOUNTSHIFT_NOW_SHIFT") : PublicUIMethod.GetAge(lord?.i64LogoutTime ?? 0));
        if (lord == null) SetSprite(Components.Sprite_lord, "plus");
        else SetPortrait_Lord(Components.Sprite_lord, lord.i16ImageID);
        SetText(Components.Label_Blue, Text(lord == null ? "UI_ACCOUNTSHIFT_FOUND" : "UI_ACCOUNTSHIFT_PLAY"));
        SetActive(Components.Button_Blue, !playing);
        // Nobody gives up the lord who bears the account
        SetActive(Components.Button_Delete, lord != null && !playing && lord.i64UID != User.Instance.UserSN);
    }
}
