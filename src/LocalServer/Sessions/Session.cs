using System.Diagnostics;
using System.Reflection;
using System.Runtime.InteropServices;
using System.Security.Cryptography;

namespace GaleHarbour.Server;

/// <summary>
/// One connection to the game server, and the player behind it. A request is handled by the method that is named like it,
/// <c>void GS_X_REQ(Fb.GS_X_REQ request)</c>; each subject has a <see cref="Desk"/> with its own.
/// </summary>
public sealed partial class Session
{
    /// <summary>Who has not signed in after so many seconds is let go, and who says nothing at the port for logins.</summary>
    internal const int ToSignIn = 120;

    static readonly Dictionary<int, Action<Session, ByteBuffer>> _handlers = Handlers();

    /// <summary>What may be asked before the login.</summary>
    static readonly HashSet<ePACKET_ID> _open =
        [ePACKET_ID.GS_LOGIN_REQ, ePACKET_ID.GS_RELOGIN_REQ, ePACKET_ID.GS_KEEP_ALIVE_NFY, ePACKET_ID.GS_DISCONNECT_REQ];

    static readonly PerWorld<HashSet<int>> _unknown = new(() => []);
    /// <summary>Clients only tell these, and wait for no answer.</summary>
    static readonly HashSet<ePACKET_ID> _told = [ePACKET_ID.GS_PING_NFY, ePACKET_ID.GS_KESTRO_COMMON_LOGGER_PAYMENT_NFY,
        ePACKET_ID.GS_BILLING_GET_REQ, ePACKET_ID.GS_MARKET_INFO_REQ, ePACKET_ID.GS_CHECK_SKILL_INFO_REQ];

    LocalServer _server;
    internal LocalServer Server => _server;
    readonly ILine _line;
    readonly PacketStream<PacketHeader> _received = new(PacketHeader.LongestRequest);
    readonly ITZEncrypt _cipher = new();
    readonly List<byte> _unsent = [];
    int _forced;
    readonly long _since = LocalServer.Now;
    ePACKET_ID _request;   // that is being handled
    bool _inPort, _mute, _answered;

    internal Session(LocalServer server, ILine line)
    {
        (_server, _line) = (server, line);
        var keys = RandomNumberGenerator.GetBytes(4);
        _cipher.SetKey(keys[0], keys[1], false);
        Send(b => b.GS_ENCRYPTKEY_NFY(keys[0], keys[1], keys[2], keys[3], server.Faults.Version));
    }

    /// <summary>What happens to a player who is away.</summary>
    internal Session(LocalServer server, Player player)
    {
        _server = server;
        _line = NoLine.Here;
        Player = player;
        _mute = true;
    }

    sealed class NoLine : ILine
    {
        public static readonly NoLine Here = new();

        public bool IsOpen => false;
        public int Receive(Span<byte> target) => 0;
        public void Send(ReadOnlySpan<byte> bytes) { }
        public void Dispose() { }
    }

    /// <summary>None before the login.</summary>
    public Player? Player { get; private set; }

    /// <summary>What the client has asked so far, for tests that wait for it.</summary>
    public HashSet<ePACKET_ID> Asked { get; } = [];

    public bool IsOpen { get; private set; } = true;

    /// <summary>The player, in requests that need one.</summary>
    internal Player Me => Player!;

    public void Send<T>(Func<FlatBufferBuilder, Offset<T>> build) where T : Table, IMessage => Send(T.Id, b => build(b).Value);

    /// <summary>What goes by on the sea and in the chat, and the time.</summary>
    static readonly HashSet<ePACKET_ID> _passing = [.. Enum.GetValues<ePACKET_ID>().Where(id => $"{id}" is var name
        && (name.StartsWith("GS_FIELD_WINDOW_") || name.StartsWith("GS_CHAT_"))), ePACKET_ID.GS_AITOOLTIP_ACK,
        ePACKET_ID.GS_TRADECITY_UPDATE_ACK, ePACKET_ID.GS_KEEP_ALIVE_ACK, ePACKET_ID.GS_TIME_INFO_NFY];

    void Send(ePACKET_ID id, Func<FlatBufferBuilder, int> build)
    {
        _answered = true;
        if (!_passing.Contains(id)) _server.Ordered();   // a fight that he has won is not fought again with other luck
        if (_mute) return;
        var fault = _server.Faults[id];
        if (fault.Cut) Close();
        if (fault.Drop || _server.Faults.Silent || !IsOpen) return;

        var b = new FlatBufferBuilder(1024);
        b.Finish(build(b));
        var body = b.SizedByteArray();
        var packet = PacketHeader.Frame(new byte[PacketHeader.Length + body.Length], id, body).ToArray();
        for (var times = fault.Twice ? 2 : 1; times > 0; times--)
            if (fault.Delay > 0) _server.After(fault.Delay, () => _unsent.AddRange(packet));
            else _unsent.AddRange(packet);
    }

    /// <summary>Sends something that nobody asked for: after the answer to the request that is being handled.</summary>
    internal void Push(Action send) => _server.After(0, send);

    /// <summary>
    /// Refuses the request that is being handled, where its usual answer cannot be given. A handler that says nothing at all gets this done
    /// for it.
    /// </summary>
    internal void Deny(int reason)
    {
        if (Answers.To(_request) is not { } answer) return;
        if (Answers.Refusal(answer, reason) is { } refusal) Send(answer, refusal);
        else Send(b => b.GS_ERROR_NFY(reason, (int)_request));
    }

    /// <summary>The result of a request: 0, or why it is refused. A test can force a refusal.</summary>
    internal int Judge(int result) => _forced != 0 ? _forced : result;

    public void Close()
    {
        IsOpen = false;
        _line.Dispose();
    }

    internal void Receive()
    {
        try
        {
            const int AtOnce = 30, LongestTurn = 5;   // requests and milliseconds; then it is the next one's turn
            var server = _server;   // after a login another one may go on
            var (handled, began) = (0, Stopwatch.GetTimestamp());
            bool GoesOn() => IsOpen && _server == server && !_server.Faults.Silent;
            bool IsOver() => handled >= AtOnce || server.Home.IsRealTime && Stopwatch.GetElapsedTime(began).TotalMilliseconds > LongestTurn;
            for (var count = 1; count > 0 && GoesOn();)
            {
                for (; GoesOn() && !IsOver() && _received.Next(); handled++) Handle();
                if (IsOver()) return;
                count = _line.Receive(_received.Free.Span);
                _received.Received(count);
            }
            if (!_line.IsOpen || Player == null && LocalServer.Now > _since + ToSignIn) Close();
        }
        catch (InvalidDataException broken)
        {
            Log.Warning(broken.Message);
            Close();
        }
    }

    /// <summary>What happens only while the player is there; then sends what has gathered.</summary>
    internal void Update()
    {
        if (!IsOpen) return;
        if (_inPort)
        {
            At<StrengthDesk>().TellPower();
            At<UniqueShipsDesk>().Watch();
            At<TroopsDesk>().Feed();
            At<ThreatsDesk>().Threaten();
            At<AttacksDesk>().WatchSack();
            At<ContestDesk>().WatchContest();
        }
        if (_inPort && !_server.IsAbroad)
        {
            At<TalesDesk>().WatchTale();
            At<RaidersDesk>().Raid();
            At<TideDesk>().Drift();
            At<TideDesk>().Tide();
            At<GiftsDesk>().TellStories();
            At<NewsDesk>().TellNews();
            At<FestivalsDesk>().WatchStrength();
            At<ArenaDesk>().Defend();
            At<WarDesk>().WatchWar();
            At<VisitorsDesk>().Visit();
            At<PresentsDesk>().Celebrate();
            At<PassesDesk>().BringPasses();
            At<CharterDesk>().WatchCharter();
            At<ShopDesk>().OfferFreely();
        }
        Flush();
    }

    /// <summary>The player's computer sleeps: he hears nothing of what happens.</summary>
    internal void Sleep() => _mute = IsInPort;

    /// <summary>Then he hears how all stands, as after a broken connection.</summary>
    internal void Wake()
    {
        if (!_mute) return;
        _mute = false;
        SendReconnectData();
    }

    /// <summary>What goes on whether the player is there or not.</summary>
    internal void LiveOn()
    {
        At<WorksDesk>().EndWorks();
        At<FleetsDesk>().SailOn();
        At<PromiseDesk>().Keep();
        At<BootyDesk>().WatchBooty();
        At<AttacksDesk>().WatchStrongboxes();
        if (_server.IsAbroad) return;
        At<FestivalsDesk>().WatchStrength();
    }

    void Flush()
    {
        var count = _server.Faults.Split is > 0 and var most ? Math.Min(most, _unsent.Count) : _unsent.Count;
        _line.Send(CollectionsMarshal.AsSpan(_unsent)[..count]);
        _unsent.RemoveRange(0, count);
    }

    void Handle()
    {
        if (!_cipher.Decode(_received.Packet)) throw new InvalidDataException("A request was damaged, or scrambled with other keys");
        var id = (ePACKET_ID)_received.Header.PacketId;
        var fault = _server.Faults[id];
        Asked.Add(id);
        if (fault.Drop || _told.Contains(id)) return;
        if (Player == null && !_open.Contains(id))
        {
            throw new InvalidDataException($"{id} came before the login: the connection is closed");
        }
        if (id != ePACKET_ID.GS_KEEP_ALIVE_NFY) _server.Ordered();
        _request = id;
        _answered = false;
        _forced = fault.Result;
        try
        {
            if (_handlers.TryGetValue((int)id, out var handle)) handle(this, _received.Body);
            else if (_unknown.Value.Add((int)id)) Log.Info($"Nobody handles {id}");
        }
        catch (Exception e)
        {
            Log.Error($"{id} was not handled to the end: {e}");
        }
        _forced = 0;
        if (_answered || Answers.To(id) == null) return;
        Log.Warning($"{id} found no answer and is refused");
        Deny(R_FAIL_COMMON_WRONG_REQ);
    }

    readonly Dictionary<Type, Desk> _desks = [];

    internal T At<T>() where T : Desk, new()
    {
        if (_desks.TryGetValue(typeof(T), out var known)) return (T)known;
        var desk = new T { Session = this };
        _desks.Add(typeof(T), desk);
        return desk;
    }

    static Dictionary<int, Action<Session, ByteBuffer>> Handlers()
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var handlers = new Dictionary<int, Action<Session, ByteBuffer>>();
        foreach (var type in typeof(Session).Assembly.GetTypes().Where(type => type == typeof(Session) || type.BaseType == typeof(Desk)))
            foreach (var method in type.GetMethods(Own))
                if (method.GetParameters() is [{ ParameterType: var message }] && message.Name == method.Name
                    && Enum.TryParse<ePACKET_ID>(method.Name, out var id))
                    handlers.Add((int)id, (Action<Session, ByteBuffer>)(type == typeof(Session) ? Bound(nameof(Bind), message)
                        : Bound(nameof(BindDesk), type, message)).Invoke(null, [method])!);
        return handlers;

        static MethodInfo Bound(string name, params Type[] types) =>
            typeof(Session).GetMethod(name, BindingFlags.Static | BindingFlags.NonPublic)!.MakeGenericMethod(types);
    }

    static Action<Session, ByteBuffer> Bind<T>(MethodInfo method) where T : Table, new()
    {
        var handle = method.CreateDelegate<Action<Session, T>>();
        return (session, body) => handle(session, new T().__root(body));
    }

    static Action<Session, ByteBuffer> BindDesk<TDesk, T>(MethodInfo method) where TDesk : Desk, new() where T : Table, new()
    {
        var handle = method.CreateDelegate<Action<TDesk, T>>();
        return (session, body) => handle(session.At<TDesk>(), new T().__root(body));
    }
}
