using System.Security.Cryptography;
using System.Text;
using ZUzuZi.AuthServer.PROTOCOL;
using ZUzuZi.Net.Serialization;

namespace GaleHarbour.Server;

/// <summary>The authentication server. Whoever logs in for the first time gets an account.</summary>
public sealed class Accounts(LocalServer server)
{
    const int AccountOfThisGame = 1;
    /// <summary>So long the player can take the end of the account back.</summary>
    const long SecondThoughts = 7 * 86400;
    const int KeysKept = 10, LongestName = 64;

    /// <summary>How often a password is stretched before it is kept: each guess of somebody who has the file takes as long.</summary>
    public int Rounds = 600_000;

    delegate object Answer(Accounts accounts, ReadOnlySpan<byte> request, bool overWeb);

    /// <summary>What can be asked: by path over the web, by the record's name over a socket.</summary>
    static readonly (string Path, string Name, Answer Answer)[] _questions =
    [
        On<SU_MANUAL_LOGIN_REQ>("/login", (a, r) => a.Login(r)),
        On<SU_AUTO_LOGIN_REQ>("/autoLogin", (a, r) => a.Welcome(a.Find(r.userSN, r.authkey))),
        On<SU_SERVERINFO_REQ>("/serverinfoGet", (a, _) => a.Servers()),
        On<SU_SERVER_MAINTENANCE_TIME_REQ>("/maintenanceTime", (a, r) => a.Maintenance(r)),
        On<SU_SERVER_MAINTENANCE_TEXT_REQ>("/maintenanceTimeText",
            (_, r) => new SU_SERVER_MAINTENANCE_TEXT_ACK { ServerID = r.serverid, LanguageType = r.languagetype }),
        On<SU_PushToken_Set_REQ>("/pushtokenSet", (a, r) => a.Remember(r)),
        On<PasswordChange>("/passwordChange", (a, r) => a.Change(r)),
        On<NameQuestion>("/nameKnown", (a, r) => new NameAnswer { Result = a.Named(r.userID) == null ? NameAnswer.New : NameAnswer.Known }),
        On<SU_OUT_MEMBER_RESET_REQ>("/outmemberReset", (a, r) => a.Keep(r.userSN)),
    ];

    static (string, string, Answer) On<T>(string path, Func<Accounts, T, object> answer) where T : new() =>
        (path, typeof(T).Name,
            (accounts, request, overWeb) => answer(accounts, overWeb ? WebJson.Read<T>(request) : RawSerializer.Deserialize<T>(request)));

    /// <param name="question">A path of the web, or the name of the record that a socket carried.</param>
    /// <returns>The record that answers it, or nothing when this cannot be asked.</returns>
    public object? Ask(string question, ReadOnlySpan<byte> request, bool overWeb) =>
        Array.Find(_questions, q => (overWeb ? q.Path : q.Name) == question).Answer?.Invoke(this, request, overWeb);

    /// <summary>The player who holds this key.</summary>
    public Player? Find(long uid, string key) =>
        server.State.Players.Find(player => player.Uid == uid) is { } player && player.Keys.Contains(Digest(key)) ? player : null;

    /// <summary>
    /// A key that lets the player in without a password. Earlier ones stay good, for a client that was cut off before it got the new one.
    /// </summary>
    public string NewKey(Player player)
    {
        var key = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));
        player.Keys.Add(Digest(key));
        if (player.Keys.Count > KeysKept) player.Keys.RemoveAt(0);
        server.After(0, server.Save);   // the player keeps the key, whatever happens to this server
        return key;
    }

    Player? Named(string login) => server.State.Players.Find(player => player.Login == login);

    SU_LOGIN_ACK Login(SU_MANUAL_LOGIN_REQ request)
    {
        var player = Named(request.userID);
        if (player == null && request.userID.Length is > 0 and <= LongestName)
        {
            player = Start.Player(server.State, request.userID);
            server.Settle?.Invoke(player);
            SetPassword(player, request.pwd);
            if (server.AsksForFace) player.Intro = 1;
            server.State.Players.Add(player);
            return Welcome(player);
        }
        return Welcome(player != null && IsPassword(player, request.pwd) ? player : null);
    }

    bool IsPassword(Player player, string password)
    {
        if (!CryptographicOperations.FixedTimeEquals(player.Password, Stretch(password, player.Salt, player.Rounds))) return false;
        if (player.Rounds < Rounds) SetPassword(player, password);   // an older version kept it
        return true;
    }

    void SetPassword(Player player, string password)
    {
        (player.Salt, player.Rounds) = (RandomNumberGenerator.GetBytes(16), Rounds);
        player.Password = Stretch(password, player.Salt, Rounds);
    }

    PasswordChanged Change(PasswordChange request)
    {
        var player = server.State.Players.Find(player => player.Uid == request.userSN);
        if (player == null || !IsPassword(player, request.pwd)) return new() { Result = AccountResult.WrongPassword };
        if (request.newpwd == "") return new();
        SetPassword(player, request.newpwd);
        player.Keys.Clear();   // whoever else was let in is asked, too
        server.After(0, server.Save);
        return new();
    }

    SU_LOGIN_ACK Welcome(Player? player) => player == null || server.Faults.Login != 0
        ? new() { Result = server.Faults.Login is not 0 and var why ? why : AccountResult.WrongPassword }
        : player.LeftAt > 0 ? new() { Result = MayComeBack(player) ? AccountResult.Leaving : AccountResult.Left, SN_Reset = player.Uid }
        : new() { userSN = player.Uid, authkey = NewKey(player), authPlatformType = AccountOfThisGame, lastConnectWorldID = 1,
            masterlevel = server.ObeysChat ? GameDefine.CMD_MASTERLEVEL : 0 };

    SU_PushToken_Set_ACK Remember(SU_PushToken_Set_REQ request)
    {
        if (server.State.Players.Find(player => player.Uid == request.userSN) is { } player) player.PushToken = request.pushToken;
        return new() { pushToken = request.pushToken };
    }

    /// <summary>Who has closed his account may think better of it for a while.</summary>
    internal static bool MayComeBack(Player player) => LocalServer.Now - player.LeftAt < SecondThoughts;

    SU_OUT_MEMBER_RESET_ACK Keep(long uid)
    {
        var player = server.State.Players.Find(player => player.Uid == uid && player.LeftAt > 0 && MayComeBack(player));
        foreach (var lord in server.State.Players.Where(lord => player != null && (lord == player || lord.Account == uid)))
        {
            lord.LeftAt = 0;
            server.ShowIsle(lord);
        }
        return new() { Result = player == null ? 1 : 0 };
    }

    GameServers Servers() => new()
    {
        LastConnected_serverID = 1,
        serverListCount = 1,
        serverList =
        [
            new()
            {
                m_iServID = 1, m_iWorldID = 1, m_strIP = "127.0.0.1", m_iPort = server.Places.Game,
                m_strServerStatus = "OPEN", m_strIsVisible = "Y", m_iMaxUserNum = 1000, m_iMaxDBUserNum = 1000,
            },
        ],
    };

    SU_SERVER_MAINTENANCE_TIME_ACK Maintenance(SU_SERVER_MAINTENANCE_TIME_REQ request)
    {
        var ack = new SU_SERVER_MAINTENANCE_TIME_ACK { userSN = request.userSN, PlatformFlag = -1, MaintenanceTimeVisible = 1 };
        if (server.Faults.ClosedUntil > LocalServer.Now)
            (ack.MaintenanceStartTime, ack.MaintenanceEndTime) = (LocalServer.Now - 60, server.Faults.ClosedUntil);
        return ack;
    }

    static string Digest(string key) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(key)));
    static byte[] Stretch(string password, byte[] salt, int rounds) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, rounds, HashAlgorithmName.SHA256, 32);
}
