namespace GaleHarbour;

/// <summary>The player's accounts outside the game.</summary>
public sealed class SocialManager : NrTSingleton<SocialManager>
{
    SocialManager() { }

    public void Initialize() => Pending.Do();
    public void InitFacebook() => Pending.Do();

    /// <summary>The players' own web pages.</summary>
    public string GetCommunityLinkUrl() => Pending.Value("");
    public string GetCustomerServiceCenterLinkUrl() => Pending.Value("");
    public string GetPolicyUrl() => Pending.Value("");
}
