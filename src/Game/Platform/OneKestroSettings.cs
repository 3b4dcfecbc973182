namespace GaleHarbour;

/// <summary>What the publisher's services are told about this game.</summary>
public static class OneKestroSettings
{
    public const int GAME_CODE = 131;
    public const int LAUNCH_STORE = 1;
    /// <summary>Names purchases that no store was paid for.</summary>
    public const string PAYMENT_KEY = "purse";

    static readonly PerWorld<string> _mcc = new(() => "450");

    /// <summary>The mobile code of the country in which the game is played.</summary>
    public static string MCC { get => _mcc.Value; set => _mcc.Value = value; }
}
