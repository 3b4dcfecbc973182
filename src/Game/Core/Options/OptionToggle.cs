namespace GaleHarbour;

/// <summary>An option that was never set counts as off.</summary>
public enum OptionToggle
{
    None,
    On,
    Off,
    END,
}
