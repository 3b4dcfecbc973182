namespace GaleHarbour;

/// <summary>The two alliances of the day meet. It passes by itself.</summary>
public sealed class GuildMeleeIntroDlg : UIForm
{
    public enum Components
    {
        Sprite_Dim, MainMatch,
        Attacker, Sprite_AttackerMainMatch_GuildFlag, Sprite_AttackerMainMatch_Guild_Symbol, Label_AttackerMainMatch_ShortName,
        Label_AttackerMainMatch_FullName, Sprite_AttackerMainMatch_Lord, Sprite_National1, Label_Vs,
        Defender, Sprite_DefenderMainMatch_GuildFlag, Sprite_DefenderMainMatch_Guild_Symbol, Label_DefenderMainMatch_ShortName,
        Label_DefenderMainMatch_FullName, Sprite_DefenderMainMatch_Lord, Sprite_National2,
    }

    const string Seen = "GuildBattleVSDirect";
    const float Comes = 0.45f, Stays = 3;

    /// <summary>Shows them once for each match, and then what follows.</summary>
    public static void ShowOnce(Action then)
    {
        var war = GuildBattleGround.Instance;
        var match = unchecked((int)(war.nowSeason * 1000L + (war.matchCompleteTime - war.startTime)));
        if (Prefs.GetInt(Seen) == match || UIFormManager.Instance.OpenUIForm<GuildMeleeIntroDlg>() is not { } intro) then();
        else
        {
            Prefs.Set(Seen, match);
            Prefs.Flush();
            intro._closeFunc = then;
        }
    }

    public override void Open()
    {
        base.Open();
        SetSpriteColor(Components.Sprite_Dim, Theme.Dim);
        var war = GuildBattleGround.Instance;
        Show(war.guildDataMe.guildBaseData, Components.Sprite_AttackerMainMatch_GuildFlag);
        Show(war.guildDataYour, Components.Sprite_DefenderMainMatch_GuildFlag);
        ComeFrom(Components.Attacker, -700);
        ComeFrom(Components.Defender, 700);
        DoScale(Components.Label_Vs, new(3), Vector3.One, Comes, Ease.InCubic, () =>
            AudioManager.Instance.PlayUI(null, "SFX_E_FirstKill", AudioManager.ePlayType.OVERLAP));
        CloseToTime(Stays);
    }

    void Show(GuildBattleGroundGuilds guild, Components first)
    {
        GuildFlag.Show(this, first, first + 1, guild.guildFlagID, guild.guildSymbolID);
        SetText(first + 2, $"[{guild.guildNickName}]");
        SetText(first + 3, Markup.Escape(guild.guildName));
        SetPortrait_Lord(first + 4, guild.guildMasterLordImgID);
        GuildFlag.ShowHome(this, first + 5, guild.guildNationalFlagID);
    }

    void ComeFrom(Components side, float x)
    {
        if (GetGameObject(side) is not { } node) return;
        var place = node.LocalPos;
        node.LocalPos = place + new Vector3(x, 0, 0);
        Tween.Move(node, place, Comes).Ease(Ease.OutCubic);
    }
}
