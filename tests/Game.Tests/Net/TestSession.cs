namespace GaleHarbour.Tests;

/// <summary>A connection to the local server, without the client's own login.</summary>
sealed class TestSession
{
    public readonly List<string> Seen = [];
    public string Key = "", NewKey = "";
    public long Uid;
    public int Buildings;

    TestSession()
    {
        NrReceiveGame.Instance.DetachProcessReceiver(NrReceiveGame.Instance);   // the client itself would begin to log in
        NrReceiveGame.Instance.AttachProcessReceiver(this, 0);
    }

    void GS_ENCRYPTKEY_NFY(Fb.GS_ENCRYPTKEY_NFY keys)
    {
        BaseNet_Game.GetInstance().SetEncryptKey(keys.Key1Recv, keys.Key2Recv, false);
        Seen.Add("keys");
    }

    void GS_LOGIN_ACK(Fb.GS_LOGIN_ACK ack)
    {
        Uid = ack.I64Uid;
        Seen.Add("login " + ack.I32Result);
    }

    void GS_PATCH_START_NFY(Fb.GS_PATCH_START_NFY patch) => NewKey = patch.NewAuthKey;
    void GS_TERRITORYINFO_NFY(Fb.GS_TERRITORYINFO_NFY port) => Seen.Add("stocks");

    void GS_ALL_OBJLIST_NFY(Fb.GS_ALL_OBJLIST_NFY all)
    {
        Buildings = all.BuildInfo.Count;
        Seen.Add("snapshot");
    }

    void GS_USER_INFO_NFY(Fb.GS_USER_INFO_NFY last) => Seen.Add("end");
    void GS_KEEP_ALIVE_ACK(Fb.GS_KEEP_ALIVE_ACK ack) => Seen.Add("alive");
    void GS_RELOGIN_ACK(Fb.GS_RELOGIN_ACK ack) => Seen.Add("relogin " + ack.Result);
    void GS_RECONNECT_DATA_NFY(Fb.GS_RECONNECT_DATA_NFY data) => Seen.Add($"{data.BuildInfo.Count - Buildings} new buildings");
    void GS_LOGOUT_NFY(Fb.GS_LOGOUT_NFY logout) => Seen.Add("logout " + logout.Result);

    public static T Ask<T>(TestClient client, AsyncOp<T> question)
    {
        client.Until(() => question.Done);
        return question.Result!;
    }

    public static TestSession LogIn(TestClient client, string who, bool overWeb = true)
    {
        var (session, net, auth) = (new TestSession(), BaseNet_Game.GetInstance(), Connector.Instance);
        Loop.At(Phase.Input, net.UpdateReceive);
        if (overWeb) auth.Start(client.Server.Places.Web + "/auth");
        else auth.Start("127.0.0.1", client.Server.Places.Auth);
        var account = Ask(client, auth.Manual_Login(who, "secret", 2, ""));
        session.Key = account.authkey;
        var servers = Ask(client, auth.ServerInfo(account.userSN, 450));
        net.ConnectServer(servers.serverList[0].m_strIP, servers.serverList[0].m_iPort);
        client.Until(() => session.Seen.Contains("keys"));
        SendBytes(b => b.GS_LOGIN_REQ(AuthKey: account.authkey, UserSN: account.userSN));
        client.Until(() => session.NewKey != "");
        return session;
    }

    /// <summary>Connects again and goes on where the connection was lost.</summary>
    public void ComeBack(TestClient client)
    {
        client.Until(() => !BaseNet_Game.GetInstance().isConnected);
        Seen.Clear();
        BaseNet_Game.GetInstance().ReConnectServer();
        client.Until(() => Seen.Contains("keys"));
        foreach (var key in (ReadOnlySpan<string>)["no such key", Key])
            SendBytes(b => b.GS_RELOGIN_REQ(Uid, key));
        client.Until(() => Seen.Count == 4);
        Assert.Equal(["keys", "relogin 1", "relogin 0", "0 new buildings"], Seen);
    }
}
