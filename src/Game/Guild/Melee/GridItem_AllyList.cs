namespace GaleHarbour;

/// <summary>A lord in the alliance war, with the flags that he still holds.</summary>
public class GridItem_AllyList : Row<GuildBattleGroundUser>
{
    public enum Components
    {
        Frame, Button_Lord, Sprite_Portrait, Sprite_VipLv, Sprite_Check, Label_UserName, Label_Lvl, Label_Power, Flag_1, Flag_2, Flag_3,
    }

    /// <summary>Whose flags the row has shown last, and how many he had lost.</summary>
    (long User, int Lost) _shown;

    /// <summary>What counts for the list: how hard he hits, or how well he stands.</summary>
    protected virtual long PowerOf(GuildBattleGroundUser lord) => lord.attackDeckBattlePower;

    protected virtual bool CanBeAttacked => false;

    protected override void Show(GuildBattleGroundUser lord)
    {
        SetActive(Components.Button_Lord, CanBeAttacked);
        SetActive(Components.Frame, !CanBeAttacked);   // its corners would show behind the button
        SetPortrait_Lord(Components.Sprite_Portrait, lord.LordImgIdx);
        SetSpriteGray(Components.Sprite_Portrait, lord.IsBeaten);
        PublicUIMethod.SetVipFrameAndEffect(GetGameObject(Components.Sprite_VipLv), lord.vipLv);
        SetActive(Components.Sprite_Check, lord.fightCheck);
        SetText(Components.Label_UserName, Markup.Escape(lord.lordName));
        SetTextColor(Components.Label_UserName, lord.uId == User.Instance.UID ? Theme.Accent : Theme.Ink);
        SetText(Components.Label_Lvl, PublicUIMethod.GetBuildingLevelString(lord.level));
        SetText(Components.Label_Power, PowerOf(lord), true);
        var lost = lord.battleInfo.lostPoint;
        for (var i = 0; i < GuildLimits.WarFlags; i++)
        {
            var (flag, isLost) = (Components.Flag_1 + i, i >= GuildLimits.WarFlags - lost);
            SetSpriteGray(flag, isLost);
            SetSpriteColor(flag, isLost ? new(1, 1, 1, 0.35f) : new(1, 1, 1, 1));
            if (isLost && _shown.User == lord.uId && i < GuildLimits.WarFlags - _shown.Lost)
                DoScale(flag, new(2.2f), Vector3.One, 0.6f, Ease.OutBounce, null);
        }
        _shown = (lord.uId, lost);
    }
}
