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
    const long SecondThoughts = 7 * OneDay;
    const int KeysKept = 10, LongestName = 64, LongestPassword = 64, LongestToken = 512;

    /// <summary>How often a password is stretched before it is kept: each guess of somebody who has the file takes as long.</summary>
    public int Rounds = 600_000;

    delegate void Answer(Accounts accounts, ReadOnlySpan<byte> request, bool overWeb, Action<object> said);

    /// <summary>What can be asked: by path over the web, by the record's name over a socket.</summary>
    static readonly (string Path, string Name, Answer Answer)[] _questions =
    [
        Ponder<SU_MANUAL_LOGIN_REQ>("/login", (a, r, said) => a.Login(r, said)),
        On<SU_AUTO_LOGIN_REQ>("/autoLogin", (a, r) => a.Welcome(a.Find(r.userSN, r.authkey))),
        On<SU_SERVERINFO_REQ>("/serverinfoGet", (a, _) => a.Servers()),
        On<SU_SERVER_MAINTENANCE_TIME_REQ>("/maintenanceTime", (a, r) => a.Maintenance(r)),
        On<SU_SERVER_MAINTENANCE_TEXT_REQ>("/maintenanceTimeText",
            (_, r) => new SU_SERVER_MAINTENANCE_TEXT_ACK { ServerID = r.serverid, LanguageType = r.languagetype }),
        On<SU_PushToken_Set_REQ>("/pushtokenSet", (a, r) => a.Remember(r)),
        Ponder<PasswordChange>("/passwordChange", (a, r, said) => a.Change(r, said)),
        On<NameQuestion>("/nameKnown", (a, r) => new NameAnswer { Result = a.Knows(r.userID) }),
        On<SU_OUT_MEMBER_RESET_REQ>("/outmemberReset", (a, r) => a.Keep(r.userSN)),
    ];

    static (string, string, Answer) On<T>(string path, Func<Accounts, T, object> answer) where T : new() =>
        Ponder<T>(path, (accounts, request, said) => said(answer(accounts, request)));

    /// <summary>The answer may take a while.</summary>
    static (string, string, Answer) Ponder<T>(string path, Action<Accounts, T, Action<object>> answer) where T : new() =>
        (path, typeof(T).Name, (accounts, request, overWeb, said) =>
            answer(accounts, overWeb ? WebJson.Read<T>(request) : RawSerializer.Deserialize<T>(request), said));

    /// <param name="question">A path of the web, or the name of the record that a socket carried.</param>
    /// <param name="said">Is given the record that answers it, now or in a later step.</param>
    /// <returns>Whether this can be asked.</returns>
    public bool Ask(string question, ReadOnlySpan<byte> request, bool overWeb, Action<object> said)
    {
        var asked = Array.Find(_questions, q => (overWeb ? q.Path : q.Name) == question).Answer;
        asked?.Invoke(this, request, overWeb, said);
        server.Ordered();
        return asked != null;
    }

    /// <summary>Further lords have no name, password or key of their own: nobody signs in as one of them.</summary>
    Player? Owner(Func<Player, bool> isHe) => server.State.Players.Find(player => player.Account == 0 && isHe(player));

    /// <summary>The player who holds this key.</summary>
    public Player? Find(long uid, string key) => Owner(player => player.Uid == uid && player.Keys.Contains(Digest(key)));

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

    Player? Named(string login) => Owner(player => player.Login == login);

    int Knows(string login)
    {
        if (Named(login) != null) return NameAnswer.Known;
        if (!server.HasLostAll || server.State.Players.Count > 0) return NameAnswer.New;
        server.HasToldLoss = true;
        return NameAnswer.Lost;
    }

    void Login(SU_MANUAL_LOGIN_REQ request, Action<object> said)
    {
        var (known, device) = (Named(request.userID), DeviceOf(request.deviceID));
        if (known != null) Prove(known, request.pwd, IsOn(known, device) ? null : device, Answer);
        else if (request.userID.Length is 0 or > LongestName || request.pwd.Length > LongestPassword) Answer(AccountResult.WrongPassword);
        else if (!_newcomers.Allows(device)) Answer(AccountResult.TooManyAccounts);
        else Stretch(request.pwd, password =>
        {
            if (password == null) Answer(AccountResult.WrongPassword);
            else if (Named(request.userID) != null) Login(request, said);   // somebody was faster
            else
            {
                known = Found(request.userID, password);
                Answer(0);
            }
        });

        void Answer(int result)
        {
            if (result == 0) known!.Device = device;
            said(result == 0 ? Welcome(known) : Refuse(result));
        }
    }

    Player Found(string login, Stretched password)
    {
        var player = Start.Player(server.State, login);
        server.Settle?.Invoke(player);
        password.Keep(player);
        if (server.AsksForFace) player.Intro = 1;
        server.State.Players.Add(player);
        return player;
    }

    /// <summary>New accounts in an hour, of one device and of all: more would fill the save.</summary>
    readonly Pace _newcomers = new(10, 3600, together: 50);

    // ---- passwords

    /// <summary>A password as it is kept.</summary>
    sealed record Stretched(byte[] Salt, int Rounds, byte[] Digest)
    {
        public void Keep(Player player) => (player.Salt, player.Rounds, player.Password) = (Salt, Rounds, Digest);
    }

    /// <summary>
    /// Who guesses has to wait, not the name. So many wrong passwords are looked at from one device, and from all together, as anybody can
    /// say that he sits at another. Where the player signed in last he is heard in any case, if only he takes a breath.
    /// </summary>
    readonly Pace _guesses = new(5, 300, together: 20), _owners = new(5, 5);

    /// <param name="stranger">Where somebody asks; nothing where the player was let in last.</param>
    /// <param name="then">Is given 0, or why he is refused.</param>
    void Prove(Player player, string password, string? stranger, Action<int> then)
    {
        if (player.Password is not { Length: > 0 } kept || password.Length > LongestPassword) then(AccountResult.WrongPassword);
        else if (!(stranger == null ? _owners.Allows(whom: player.Uid) : _guesses.Allows(stranger, player.Uid)))
            then(AccountResult.TooManyGuesses);
        else Stretch(password, player.Salt, player.Rounds, proof =>
        {
            var isRight = proof != null && CryptographicOperations.FixedTimeEquals(kept, proof.Digest);
            if (isRight && stranger != null) _guesses.TakeBack(stranger, player.Uid);   // that was no guess
            if (!isRight || player.Rounds >= Rounds) then(isRight ? 0 : AccountResult.WrongPassword);
            else Stretch(password, better =>   // an older version kept it
            {
                better?.Keep(player);
                then(0);
            });
        });
    }

    void Stretch(string password, Action<Stretched?> then) => Stretch(password, RandomNumberGenerator.GetBytes(16), Rounds, then);

    /// <param name="then">Is given nothing where that failed.</param>
    void Stretch(string password, byte[] salt, int rounds, Action<Stretched?> then)
    {
        Stretched? kept = null;
        server.Beside(() => kept = new(salt, rounds, Rfc2898DeriveBytes.Pbkdf2(password, salt, rounds, HashAlgorithmName.SHA256, 32)),
            () => then(kept));
    }

    void Change(PasswordChange request, Action<object> said)
    {
        void Refuse(int why) => said(new PasswordChanged { Result = why });
        var player = Owner(player => player.Uid == request.userSN);
        var asker = Asker(request.key);
        if (player == null) Refuse(AccountResult.WrongPassword);
        else Prove(player, request.pwd, asker != null && (asker == player || asker.Account == player.Uid) ? null : "", result =>
        {
            if (result != 0) Refuse(result);
            else if (request.newpwd.Length > LongestPassword) Refuse(AccountResult.WrongPassword);
            else if (request.newpwd == "") said(new PasswordChanged());
            else Stretch(request.newpwd, password =>
            {
                if (password == null)
                {
                    Refuse(AccountResult.WrongPassword);
                    return;
                }
                password.Keep(player);
                player.Keys.Clear();
                Player[] lords = [.. server.State.Players.Where(lord => lord == player || lord.Account == player.Uid)];
                var mine = _pageKeys.FirstOrDefault(each => each.Value == request.key).Key;
                // whoever else was let in is asked, too, and knows no page any more
                foreach (var lord in lords)
                {
                    _pageKeys.Remove(lord.Uid);
                    if (lord.Uid != mine) server.SignOut(lord);
                }
                foreach (var session in server.Everybody.Where(session => session.Player?.Uid == mine)) session.SendPageKey();
                server.After(0, server.Save);
                said(new PasswordChanged());
            });
        });
    }

    // ---- pages about a player

    readonly Dictionary<long, string> _pageKeys = [];

    /// <summary>By this the web pages know who asks; his client hears it after the login.</summary>
    internal string PageKeyOf(Player player)
    {
        if (!_pageKeys.TryGetValue(player.Uid, out var key))
            _pageKeys.Add(player.Uid, key = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16)));
        return key;
    }

    internal Player? Asker(string? key) => server.State.Players.Find(player => _pageKeys.GetValueOrDefault(player.Uid) is { } known
        && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(known), Encoding.UTF8.GetBytes(key ?? "")));

    // ---- coming and going

    static SU_LOGIN_ACK Refuse(int why) => new() { Result = why };

    SU_LOGIN_ACK Welcome(Player? player) => player == null || server.Faults.Login != 0
        ? Refuse(server.Faults.Login is not 0 and var why ? why : AccountResult.WrongPassword)
        : player.LeftAt > 0 ? Hesitate(player)
        : new() { userSN = player.Uid, authkey = NewKey(player), authPlatformType = AccountOfThisGame, lastConnectWorldID = 1,
            masterlevel = server.ObeysChat ? GameDefine.CMD_MASTERLEVEL : 0 };

    /// <summary>Who has proved to be the owner of a closed account may take that back.</summary>
    readonly HashSet<long> _hesitating = [];

    SU_LOGIN_ACK Hesitate(Player player)
    {
        _hesitating.Add(player.Uid);
        return new() { Result = MayComeBack(player) ? AccountResult.Leaving : AccountResult.Left, SN_Reset = player.Uid };
    }

    /// <summary>Only the device with which the player signs in says where he is reached.</summary>
    SU_PushToken_Set_ACK Remember(SU_PushToken_Set_REQ request)
    {
        var player = server.State.Players.Find(player => player.Uid == request.userSN);
        if (player != null && request.pushToken.Length <= LongestToken && IsOn(player, request.hashID))
            player.PushToken = request.pushToken;
        return new() { pushToken = request.pushToken };
    }

    /// <summary>Who has closed his account may think better of it for a while.</summary>
    internal static bool MayComeBack(Player player) => LocalServer.Now - player.LeftAt < SecondThoughts;

    SU_OUT_MEMBER_RESET_ACK Keep(long uid)
    {
        var player = !_hesitating.Remove(uid) ? null
            : server.State.Players.Find(player => player.Uid == uid && player.LeftAt > 0 && MayComeBack(player));
        if (player != null)
            foreach (var lord in server.State.Players.Where(lord => lord == player || lord.Account == player.Uid))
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

    /// <summary>How a device names itself to this server, which clients send as a digest; empty for one that does not.</summary>
    internal static string DeviceOf(string id) => id == "" ? "" : Convert.ToHexStringLower(SHA1.HashData(Encoding.UTF8.GetBytes(id)));

    /// <summary>The player signed in there last.</summary>
    static bool IsOn(Player player, string device) => device != "" && player.Device == device;

    static string Digest(string key) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(key)));
}
