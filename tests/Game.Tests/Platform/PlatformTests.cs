using System.Reflection;
using GaleHarbour.Engine;
using Kestro;

namespace GaleHarbour.Tests;

public sealed class PlatformTests : IDisposable
{
    readonly TestClient _client = new();

    public PlatformTests()
    {
        Templates.Register();
        _client.Launch();
        _client.Run(1);
    }

    public void Dispose() => _client.Dispose();

    static string Opened => ((HeadlessBackend)Display.Backend).Opened;

    [Fact]
    public void Where_no_browser_opens_the_player_gets_the_address()
    {
        const string Page = "https://harbour.example/almanac";
        ((HeadlessBackend)Display.Backend).HasBrowser = false;
        PublicUIMethod.OpenWebPage(Page);
        _client.Run(0.5f);
        Assert.Equal((Page, true), (App.Clipboard, UIFormManager.Instance.isShow<PopUpAlarmDlg>()));
    }

    [Fact]
    public void Whoever_asks_the_platform_is_answered_once_in_the_next_frame()
    {
        GaleHarbour.User.Instance.UserSN = 7;
        var asked = 0;
        Dictionary<string, int> answers = [];
        foreach (var method in typeof(Auth).Assembly.GetTypes()
            .Where(type => type is { Namespace: nameof(Kestro), IsPublic: true, IsAbstract: true, IsSealed: true })
            .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.DeclaredOnly)))
        {
            var parameters = method.GetParameters();
            if (method.Name == nameof(Common.SetNativeEventReceiver)
                || !parameters.Any(p => p.ParameterType.IsAssignableTo(typeof(Delegate)))) continue;
            var name = $"{method.DeclaringType!.Name}.{method.Name} {asked++}";
            answers[name] = 0;
            method.Invoke(null, [.. parameters.Select(p => Argument(p.ParameterType, () => answers[name]++))]);
        }
        Assert.True(asked > 30);
        Assert.All(answers.Values, count => Assert.Equal(0, count));
        _client.Run(0.04f);
        Assert.All(answers, answer => Assert.Equal((answer.Key, 1), (answer.Key, answer.Value)));
        Assert.DoesNotContain(_client.Logged, line => line.StartsWith("The desktop does not know"));
    }

    static object? Argument(Type type, Action answered)
    {
        if (!type.IsAssignableTo(typeof(Delegate)))
            return type == typeof(string) ? "x" : type.IsValueType ? Activator.CreateInstance(type) : Array.Empty<string>();
        var parameters = type.GetMethod("Invoke")!.GetParameters()
            .Select(p => System.Linq.Expressions.Expression.Parameter(p.ParameterType)).ToArray();
        return System.Linq.Expressions.Expression.Lambda(type,
            System.Linq.Expressions.Expression.Invoke(System.Linq.Expressions.Expression.Constant(answered)), parameters).Compile();
    }

    [Theory]
    [InlineData("https://example.org/a?b=1", true)]
    [InlineData("http://127.0.0.1:8080/policy", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("calc.exe", false)]
    public void Only_web_pages_are_opened(string link, bool opens)
    {
        bool? success = null;
        Common.ShowWebviewByUI(false, link, result => success = result.Success);
        _client.Run(0.1f);
        Assert.Equal((opens, opens ? link : ""), (success, Opened));
    }

    [Fact]
    public void The_player_is_known_from_login_to_logout_and_told_what_the_desktop_cannot_do()
    {
        GaleHarbour.User.Instance.UserSN = 1001;
        Kestro.User.RequestProfile(null);
        _client.Run(0.1f);
        Assert.Equal((1001, true), (Kestro.User.LocalUser!.UserKey, Kestro.User.LocalUser.IsLinked("kestro")));

        int? error = null;
        Auth.LinkServiceWithAuthType(Auth.AuthType.GOOGLE, result => error = result.ErrorCode);
        _client.Run(0.5f);
        Assert.Equal((-501, "Not available in the desktop version"), (error, _client.Text("Label_NonIcon")));

        Auth.Logout(null);
        _client.Run(0.1f);
        Assert.Null(Kestro.User.LocalUser);
    }
}
