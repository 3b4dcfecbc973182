using System.Text.Json.Nodes;
using GaleHarbour;

namespace Kestro;

/// <summary>Who is signed in at the publisher.</summary>
public static class User
{
    /// <summary>An account at another service that is linked to the player's.</summary>
    public sealed class Service(JsonNode? service)
    {
        public string? ServiceType { get; } = service.Text("service_type");
        public string? ServiceId { get; } = service.Text("service_id");
        /// <summary>1 means linked.</summary>
        public int Status { get; } = service.Int("status");
    }

    public sealed class JLocalUser(JsonNode? profile)
    {
        public int UserKey { get; } = profile.Get("user_info").Int("userkey");
        public string? CountryCode { get; } = profile.Get("user_info").Text("country_code");
        public string? NickName { get; } = profile.Get("user_info").Text("nickname");
        public string? ProfileImage { get; } = profile.Get("user_info").Text("profile_img");
        public List<Service> Services { get; } = profile.List("services", service => new Service(service));

        public bool IsLinked(params string[] services) =>
            Services.Exists(service => service.Status == 1 && services.Contains(service.ServiceType));
    }

    static readonly PerWorld<JLocalUser?> _localUser = new(() => null);
    static readonly Native _native = new("UserPlugin");

    /// <summary>None before the first profile and after a logout.</summary>
    public static JLocalUser? LocalUser { get => _localUser.Value; set => _localUser.Value = value; }

    /// <summary>Asks who the player is; a failure leaves the known one.</summary>
    public static void RequestProfile(Action<Result>? done) => _native.Ask("RequestProfile", answer =>
    {
        if (answer.IsSuccess) LocalUser = new(answer.Data);
        done?.Invoke(answer.KestroResult);
    });
}
