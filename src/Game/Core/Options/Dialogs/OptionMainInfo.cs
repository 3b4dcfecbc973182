namespace GaleHarbour;

/// <summary>The buttons that stand side by side in the options' menu.</summary>
public sealed class OptionMainInfo(OptionButtonType[] types)
{
    public readonly OptionButtonType[] _eOptionType = types;
}
