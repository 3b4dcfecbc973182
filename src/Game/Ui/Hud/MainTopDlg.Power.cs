namespace GaleHarbour;

// Battle power: its total, where it comes from, and how it rises.
public sealed partial class MainTopDlg
{
    sealed class Rise
    {
        public int Kind;
        public long Idx, Old;
    }

    static readonly PerWorld<Rise> _rise = new(() => new());

    /// <summary>The kind of building that the next rise of battle power comes from.</summary>
    public static int BattlePowerUpBuildKind { get => _rise.Value.Kind; set => (_rise.Value.Kind, _rise.Value.Idx) = (value, 0); }
    /// <summary>The very building, when there are several of its kind.</summary>
    public static long BattlePowerUpBuildIdx { get => _rise.Value.Idx; set => _rise.Value.Idx = value; }
    /// <summary>The power before a rise that a ceremony shows later.</summary>
    public static long OldBattlePower { get => _rise.Value.Old; set => _rise.Value.Old = value; }

    static readonly (Components Label, BattlePower_Kind Kind)[] _powers =
    [
        (Components.Label_Ship_Power, BattlePower_Kind.SHIP), (Components.Label_Striking_Power, BattlePower_Kind.STRIKING), (Components.Label_House_Power, BattlePower_Kind.HOUSE),
        (Components.Label_Lord_Power, BattlePower_Kind.LORD), (Components.Label_Making_Power, BattlePower_Kind.MAKING), (Components.Label_Reserch_Power, BattlePower_Kind.RESERCH),
    ];

    long _shownPower = -1;
    TweenRef? _counting;

    public void updateBattlePower()
    {
        if (_counting is not { Active: true }) WritePower(LORD.GetBattlePower());
        foreach (var (label, kind) in _powers) SetText(label, LORD.GetBattlePowerByKind(kind), true);
    }

    void WritePower(long power)
    {
        if (_shownPower == power) return;
        _shownPower = power;
        SetText(Components.Label_Combatpower, power, true);
    }

    /// <summary>Counts up from the power before a gain, and shows how much it was.</summary>
    public void startBattlePower(long oldPower)
    {
        OldBattlePower = 0;
        var power = LORD.GetBattlePower();
        if (power <= oldPower || GetGameObject(Components.Label_Combatpower) is not { } label) return;
        _counting?.Kill();
        _counting = Tween.Float(0, 1, 0.8f, t => WritePower(oldPower + (long)((power - oldPower) * (double)t)), this).Ease(Ease.OutCubic).OnDone(updateBattlePower);
        label.LocalScale = new(1.25f);
        Tween.Scale(label, 1, 0.5f).Ease(Ease.OutCubic);
        AudioManager.Instance.PlayUI(null, "SFX_E_BattlePower", AudioManager.ePlayType.OVERLAP);

        SetText(Components.Label_CombatPowerUp1, $"+{power - oldPower:N0}");
        SetActive(Components.Label_CombatPowerUp1, true);
        var gain = FindControl<Label>(Components.Label_CombatPowerUp1)!;
        Tween.Kill(gain);
        gain.Alpha = 1;
        Tween.Fade(gain, 0, 0.6f).Delay(1.6f).OnDone(() => gain.Node.On = false);
    }

    void OnClick_Button_DetainInfo()
    {
        var open = !IsActive(Components.Ani_Battle_Detail_Info);
        if (open) updateBattlePower();
        SetActive(Components.Ani_Battle_Detail_Info, open);
        if (open) DoScaleForwardBase(Components.Ani_Battle_Detail_Info);
    }

    void hideBattlePowerUI() => SetActive(Components.Ani_Battle_Detail_Info, false);
}
