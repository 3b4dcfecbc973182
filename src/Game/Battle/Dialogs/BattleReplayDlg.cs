using System.Collections;

namespace GaleHarbour;

/// <summary>The frame of a replay: who fights, what goes on, what is left of the fleets, who wins; and the way out.</summary>
public sealed partial class BattleReplayDlg : UIForm
{
    public enum Components
    {
        Black, Back_Collider, MainMatch, Label_Replay_Vs01, MainInfo, Turn, Sprite_Gauge, Label_Count,
        SubTitle, Sprite_Icon, Label_SubTitle, Choice, Battle_Button, Button_Skip, Button_Speed, Label_Speed, Button_End, Button_Forward,
        TipBox, TipBox_L, TipBox_R, Result, Label_Replay_Att_Win, Label_Replay_Att_Lose, Label_Replay_Def_Win, Label_Replay_Def_Lose,
        Label_Sink, Label_Reason,

        Label_AttackerTop_Name, Label_AttackerTop_Level, Sprite_AttackerTop_Img, Sprite_AttackerTop_GuildFlag,
        Label_DefenderTop_Name, Label_DefenderTop_Level, Sprite_DefenderTop_Img, Sprite_DefenderTop_GuildFlag,
        Label_AttackerMainMatch_Name, Label_AttackerMainMatch_Level, Sprite_AttackerMainMatch_Lord, Sprite_AttackerMainMatch_GuildFlag,
        Label_DefenderMainMatch_Name, Label_DefenderMainMatch_Level, Sprite_DefenderMainMatch_Lord, Sprite_DefenderMainMatch_GuildFlag,
        Label_AttackerMatch_Name, Label_AttackerMatch_Level, Sprite_AttackerMatch_Lord, Sprite_AttackerMatch_GuildFlag,
        Label_DefendererMatch_Name, Label_DefendererMatch_Level, Sprite_DefenderMatch_Lord, Sprite_DefendererMatch_GuildFlag,
    }

    public enum FIGHT_TYPE { SEA_FIREFIGHT, SEA_COMBAT, LAND_FIREFIGHT, LAND_COMBAT }

    /// <summary>Where a lord is presented: his name's control, followed by those of his level, his portrait and his flag.</summary>
    static readonly Components
        _leftTop = Components.Label_AttackerTop_Name, _rightTop = Components.Label_DefenderTop_Name;

    /// <summary>The same for each side on the panels at the beginning and at the end.</summary>
    static readonly Components[]
        _left = [_leftTop, Components.Label_AttackerMainMatch_Name, Components.Label_AttackerMatch_Name],
        _right = [_rightTop, Components.Label_DefenderMainMatch_Name, Components.Label_DefendererMatch_Name];

    static readonly int[] _speeds = [1, 2, 4];
    int _speed;

    static readonly (string Title, string Icon)[] _fights =
    [
        ("UI_BATTLE_SEA_FIREFIGHT", "icon_Attcak"), ("UI_BATTLE_SEA_COMBAT", "icon_Power_01"),
        ("UI_BATTLE_LANDING_FIREFIGHT", "icon_Attcak"), ("UI_BATTLE_LANDING_COMBAT", "icon_Power_01"),
    ];

    /// <summary>What comes only later.</summary>
    static readonly Components[] _hidden =
    [
        Components.MainMatch, Components.MainInfo, Components.SubTitle, Components.Choice, Components.Battle_Button, Components.Result,
        Components.Back_Collider, Components.TipBox_L, Components.TipBox_R,
    ];

    /// <summary>The player wants to see how this phase ends.</summary>
    public bool IsSkipped { get; private set; }
    /// <summary>He wants to see how all ends, and nothing before it.</summary>
    public bool IsAtEnd { get; private set; }

    public override bool HidesBars => true;

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Skip, Replay_Close);
        BindButton(Components.Button_Forward, Next_Scene);
        BindButton(Components.Button_Speed, () => SetSpeed((_speed + 1) % _speeds.Length));
        BindButton(Components.Button_End, () =>
        {
            IsAtEnd = true;
            Next_Scene();
        });
        BindButton(Components.Back_Collider, Click_Exit);
    }

    /// <summary>The way back asks first; see <see cref="Replay_Close"/>.</summary>
    public override void Init() => ignoreDeviceEsc = true;

    public override void Open()
    {
        base.Open();
        foreach (var part in _hidden) SetActive(part, false);
        SetActive(Components.Black, true);
        SetSpriteColor(Components.Black, Color.Black);
        IsAtEnd = false;
        SetSpeed(0);
        SetText(Components.Label_Replay_Vs01, Text("UI_REPLAY_VS"));
        SetText(Components.Label_Replay_Att_Win, Text("UI_REPLAY_WIN"));
        SetText(Components.Label_Replay_Def_Win, Text("UI_REPLAY_WIN"));
        SetText(Components.Label_Replay_Att_Lose, Text("UI_REPLAY_LOSE"));
        SetText(Components.Label_Replay_Def_Lose, Text("UI_REPLAY_LOSE"));
    }

    void SetSpeed(int speed)
    {
        _speed = speed;
        Clock.Scale = _speeds[speed];
        SetText(Components.Label_Speed, $"×{_speeds[speed]}");
    }

    public override void Close()
    {
        Clock.Scale = 1;
        base.Close();
    }

    /// <summary>Who fights whom. The viewer's side stands on the left, and stays there.</summary>
    /// <param name="overSea">The sea can be seen behind them.</param>
    public void Present(ReplayLord left, ReplayLord right, bool overSea)
    {
        const float Dim = 0.35f, Dawn = 1.2f;
        if (overSea) Tween.Fade(GetControl<Sprite>(Components.Black), Dim, Dawn);
        foreach (var place in _left) Put(place, left);
        foreach (var place in _right) Put(place, right);
        Appear(Components.MainMatch);
        AudioManager.Instance.PlayUI(null, "SFX_E_Replay", AudioManager.ePlayType.OVERLAP);
    }

    void Put(Components name, ReplayLord lord)
    {
        Components level = name + 1, portrait = name + 2, flag = name + 3;
        SetText(name, lord.Name);
        SetText(level, lord.Level);
        SetSprite(portrait, lord.Portrait);
        SetActive(flag, lord.Flag > 0);
        SetSprite(flag, $"Guild_Flag_{lord.Flag:d2}");
    }

    /// <summary>The curtain rises, and the lords leave the stage to their ships.</summary>
    public IEnumerator Lift(float seconds)
    {
        SetActive(Components.MainMatch, false);
        var black = GetControl<Sprite>(Components.Black);
        Tween.Fade(black, 0, seconds).OnDone(() => SetActive(Components.Black, false));
        return CFSM.WaitForSec(seconds / 2);
    }

    /// <summary>Between two scenes it grows dark.</summary>
    public IEnumerator Dim(bool dark)
    {
        const float Seconds = 0.35f;
        var black = GetControl<Sprite>(Components.Black);
        SetActive(Components.Black, true);
        Tween.Kill(black);
        if (IsSkipped) black.Alpha = dark ? 1 : 0;
        else Tween.Fade(black, dark ? 1 : 0, Seconds);
        for (var left = IsSkipped ? 0 : Seconds; left > 0; left -= Clock.Delta) yield return null;
        if (!dark) SetActive(Components.Black, false);
    }

    /// <summary>Tells what comes now.</summary>
    public void Announce(FIGHT_TYPE fight)
    {
        SetActive(Components.MainMatch, false);
        SetText(Components.Label_SubTitle, Text(_fights[(int)fight].Title));
        SetSprite(Components.Sprite_Icon, _fights[(int)fight].Icon);
        Appear(Components.SubTitle);
        Call(HideTitle, 2);
    }

    void HideTitle() => SetActive(Components.SubTitle, false);

    /// <summary>The player may choose whose crews he sees.</summary>
    public void OfferChoice(bool offers) => SetActive(Components.Choice, offers);

    /// <summary>What belongs to a fight that goes on: the fleets, the turns, the buttons.</summary>
    public void ShowBattle(bool show)
    {
        IsSkipped = IsAtEnd;
        SetActive(Components.MainInfo, show);
        SetActive(Components.Battle_Button, show && !IsAtEnd);
        if (!show) PickNone();
    }

    public void setTurnGage(int turn, int turns)
    {
        SetText(Components.Label_Count, turn.ToString());
        GetControl<ProgressBar>(Components.Sprite_Gauge).Value = (float)turn / turns;
    }

    /// <summary>The loser turns grey.</summary>
    /// <param name="leftWins">Null when nobody has won.</param>
    /// <param name="sunk">The ships that the attackers have lost.</param>
    /// <param name="reason">What decided it.</param>
    public void ShowWinner(bool? leftWins, int sunk, string reason)
    {
        SetText(Components.Label_Reason, reason);
        ShowBattle(false);
        SetActive(Components.Label_Replay_Att_Win, leftWins == true);
        SetActive(Components.Label_Replay_Att_Lose, leftWins == false);
        SetActive(Components.Label_Replay_Def_Win, leftWins == false);
        SetActive(Components.Label_Replay_Def_Lose, leftWins == true);
        SetSpriteGray(Components.Sprite_AttackerMatch_Lord, leftWins == false);
        SetSpriteGray(Components.Sprite_DefenderMatch_Lord, leftWins == true);
        SetActive(Components.Label_Sink, sunk > 0);
        SetText(Components.Label_Sink, Text("UI_BATTLE_RESULT_SINK", sunk));
        SetActive(Components.Back_Collider, true);
        Appear(Components.Result);
    }

    /// <summary>A panel grows into place.</summary>
    void Appear(Components panel)
    {
        SetActive(panel, true);
        DoScaleForwardBase(panel);
    }

    void Next_Scene()
    {
        IsSkipped = true;
        SetActive(Components.Battle_Button, false);
    }

    /// <summary>The way out, at any time; before the end it asks.</summary>
    public void Replay_Close()
    {
        if (IsActive(Components.Result))
        {
            Click_Exit();
            return;
        }
        PublicUIMethod.SetMessageBox(Text("UI_COMMON_BUTTON_REPLAY"), Text("UI_REPLAY_QUIT"),
            Caption.Translate("Stop"), Click_Exit, Text("UI_COMMON_CONFIRM_CANCEL"));
    }

    void Click_Exit() => GameMain.Instance.ChangeStage(BattleReplay.WayBack());
}
