namespace GaleHarbour;

/// <summary>The motto, and who may join. Only what was changed is sent.</summary>
public sealed class GuildSettingDlg : GuildForm
{
    public enum Components { Button_Close, Back_Collider, Input_Motto, Toggle_Open, Input_Level, Input_Power, Button_Save }

    TextInput Motto => GetControl<TextInput>(Components.Input_Motto);
    Toggle Welcome => GetControl<Toggle>(Components.Toggle_Open);

    public override void BindUIControls() => BindControl<Components>();

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Close);
        BindButton(Components.Back_Collider, Close);
        BindButton(Components.Button_Save, Save);
    }

    /// <summary>What others change meanwhile must not take the player's words away.</summary>
    public override void Refresh() { }

    public override void Open()
    {
        base.Open();
        Motto.Value = Mine.GetGuildMessage();
        Welcome.Set(Mine.GetIsImmediateJoin(), notify: false);
        GetControl<TextInput>(Components.Input_Level).Value = Mine.GetJoinCondition_Level().ToString();
        GetControl<TextInput>(Components.Input_Power).Value = Mine.GetJoinCondition_Point().ToString();
    }

    int Number(Components input) => int.TryParse(GetControl<TextInput>(input).Value, out var number) ? Math.Max(0, number) : 0;

    void Save()
    {
        var (guild, motto, open, level, power) = (Mine, Motto.Value.Trim(), Welcome.Value, Number(Components.Input_Level),
            Number(Components.Input_Power));
        if (motto != guild.GetGuildMessage())
            Ask(b => b.GS_GUILD_UPDATE_REQ(GuildName: guild.GetGuildName(), GuildNickName: guild.GetGuildNickName(),
                GuildMessage: PublicMethod.GetMaskedText(motto),
                LanguageID: (short)guild.GetGuildLanguageID()));
        if ((open, level, power) != (guild.GetIsImmediateJoin(), guild.GetJoinCondition_Level(), guild.GetJoinCondition_Point()))
            Ask(b => b.GS_GUILD_IMMEDIATEJOIN_SET_REQ(ImmediateJoin: (sbyte)(open ? 1 : 0), LevelCondition: level, PointCondition: power));
        Close();
    }
}
