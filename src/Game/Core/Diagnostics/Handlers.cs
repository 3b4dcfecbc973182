namespace GaleHarbour;

// For those who run the game and those who test it.
public sealed partial class NrReceiveGame
{
    void GS_DEBUG_CLIENT_REQUEST_NFY(Fb.GS_DEBUG_CLIENT_REQUEST_NFY nfy) =>
        DebugReceiver.Instance.Take((DebugReceiver.eDEBUG_TYPE)nfy.Type, [.. nfy.Params]);

    /// <summary>The player's stocks as the client, the server and its database know them.</summary>
    void GS_ASSET_COLLATION_ACK(Fb.GS_ASSET_COLLATION_ACK ack)
    {
        long[][] known = [Of(ack.ClientAsset), Of(ack.ServerAsset), Of(ack.DBAsset)];
        var equal = known.All(stocks => stocks.SequenceEqual(known[0]));
        var lines = ((string[])["CL", "SV", "DB"]).Zip(known, (who, stocks) => $"{who}: {string.Join(", ", stocks)}");
        Box($"ASSET {(equal ? "EQUAL" : "NOT EQUAL")}", [$"UID: {User.Instance.UID}", .. lines]);

        static long[] Of(Fb.ASSET? stocks) =>
            stocks == null ? new long[5] : [stocks.Bread, stocks.Wood, stocks.Iron, stocks.Silver, stocks.Gold];
    }

    /// <summary>Where the client is connected; players are not told.</summary>
    void GS_SERVER_INFO_NFY(Fb.GS_SERVER_INFO_NFY nfy)
    {
        if (User.Instance.MasterLevel < 1) return;
        var game = GameFramework.Instance;
        Box("INFO", [$"Version: {PublicUIMethod.GetVersionString()}", $"Target: {GameDefine.ServeName}",
            $"AuthServerIP: {game.authServerIP}",
            $"GameServerIP: {game.gameServerIP}", $"Port: {game.gameServerPort}", $"Kestro Server: {KestroURL.KestroServerURL}",
            $"WAS: {KestroURL.WasServerURL}", $"MCC: {OneKestroSettings.MCC}", $"UserID: {User.Instance.UID}"]);
    }

    /// <summary>Sends a tester to other servers from the next start on, or with "clear" back to the usual ones.</summary>
    void GS_MANUAL_TARGET_SERVER_NFY(Fb.GS_MANUAL_TARGET_SERVER_NFY nfy)
    {
        if (User.Instance.MasterLevel < 1) return;
        var name = nfy.Name.Equals("clear", StringComparison.OrdinalIgnoreCase)
            ? NBuildSettings.Instance.GetApplier<BS_ProjectHXR>().ServerName : nfy.Name;
        PromiseLoader.ReserveServer(name);
    }

    static void Box(string title, IEnumerable<string> lines) =>
        PublicUIMethod.SetMessageBox(title, string.Join('\n', lines), Text("UI_COMMON_CONFIRM_CHECK"));
}
