using Microsoft.Data.Sqlite;

namespace GaleHarbour;

/// <summary>
/// Keeps what was said between players and in rooms on this machine, for each account apart. Without a data folder it lasts as long as
/// the game. What fails is told in the log, and the chat goes on without a history.
/// </summary>
public sealed class SQLiteManager : NrTSingleton<SQLiteManager>
{
    /// <summary>So many lines of a conversation are kept.</summary>
    public const int MaxLocalDBCount = 1000;

    const int Corrupt = 11, NoDatabase = 26;   // of the database's error codes

    const string Columns =
        "ChatID, ServerID, GuildID, UserID_Send, UserID_Receive, SendTime, LordName, GuildName, OriginalMessage, TransMessage, "
        + "HasRead, GuildName_Receiver, LordName_Receiver, ChatRoomID, Type, Param, LordLevel, LordImage, VipLevel, LordImage_Receiver";

    SqliteConnection? _open;
    long _uniqueKey;
    string _tables = "", _tablesOfOld = "";

    SQLiteManager() { }

    string GetChatTableName(eCHAT_CATEGORY category) => $"T_CHAT_{category}_{_tables}";

    /// <summary>The key of a line's conversation: the partner or the room.</summary>
    static string KeyColumn(eCHAT_CATEGORY category) =>
        category == eCHAT_CATEGORY.GROUP ? "ChatRoomID" : "CASE UserID_Send WHEN $me THEN UserID_Receive ELSE UserID_Send END";

    static string File => App.DataDir == null ? ":memory:" : Path.Combine(App.DataDir, "ChatDB.db");

    /// <summary>Opens the history of an account.</summary>
    /// <param name="sea">Of the contest between servers, where others go by the numbers of the neighbours at home; 0 at home.</param>
    /// <param name="world">The server on which the account is, or its like after a new beginning.</param>
    public void InitChatTables(long uid, int sea = 0, long world = 0)
    {
        var end = sea == 0 ? "" : $"_{sea}";
        _uniqueKey = uid;
        _tablesOfOld = $"{uid:x}{end}";
        _tables = world == 0 ? _tablesOfOld : $"{uid:x}_of_{world:x}{end}";
        Try(Open);
    }

    void Open()
    {
        var file = File;
        if (_open == null)
        {
            _open = new(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
            _open.Open();
            Run("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL");
        }
        foreach (var category in (eCHAT_CATEGORY[])[eCHAT_CATEGORY.PERSONAL, eCHAT_CATEGORY.GROUP])
        {
            var table = GetChatTableName(category);
            if (KestroURL.IsOwnServer) TakeOver($"T_CHAT_{category}_{_tablesOfOld}", table);
            Run($"CREATE TABLE IF NOT EXISTS {table} (ChatID INTEGER PRIMARY KEY, ServerID INT, GuildID BIGINT, "
                + "UserID_Send BIGINT, UserID_Receive BIGINT, SendTime BIGINT, LordName TEXT, GuildName TEXT, OriginalMessage TEXT, "
                + "TransMessage TEXT, HasRead BOOL DEFAULT 0, GuildName_Receiver TEXT, LordName_Receiver TEXT, ChatRoomID BIGINT DEFAULT 0, "
                + "Type TINYINT, Param TEXT, LordLevel SMALLINT, LordImage SMALLINT, VipLevel SMALLINT, LordImage_Receiver SMALLINT DEFAULT 0)");
            var isOld = true;
            Each("SELECT 1 FROM pragma_table_info($0) WHERE name = 'LordImage_Receiver'", _ => isOld = false, table);
            if (isOld) Run($"ALTER TABLE {table} ADD COLUMN LordImage_Receiver SMALLINT DEFAULT 0");
        }
    }

    /// <summary>An older version knew one world alone, the player's own.</summary>
    void TakeOver(string old, string table)
    {
        HashSet<string> known = [];
        Each("SELECT name FROM sqlite_master WHERE type = 'table'", row => known.Add(row.GetString(0)));
        if (old != table && known.Contains(old) && !known.Contains(table)) Run($"ALTER TABLE {old} RENAME TO {table}");
    }

    /// <summary>Writes lines down; those that are known stay as they are.</summary>
    public void Add(eCHAT_CATEGORY category, long key, IEnumerable<CHAT_INFO> chats) => Try(() =>
    {
        using var all = _open!.BeginTransaction();
        foreach (var chat in chats)
            Run($"INSERT OR IGNORE INTO {GetChatTableName(category)} ({Columns}) VALUES ($0, $1, $2, $3, $4, $5, $6, $7, $8, $9, $10, "
                + "$11, $12, $13, $14, $15, $16, $17, $18, $19)", chat.ChatID, chat.ServerID, chat.GuildID, chat.UserIDSender,
                chat.userIDReceiver,
                chat.SendTime, chat.LordNameSender, chat.GuildNameSender, chat.Message, chat.TransMessage, chat.UserIDSender == _uniqueKey,
                chat.GuildNameReceiver, chat.LordNameReceiver, category == eCHAT_CATEGORY.GROUP ? key : 0, (int)chat.ChatType, chat.Param,
                chat.LordLevel, chat.LordImage, chat.VipLevel, chat.LordImgIDReceiver);
        var table = GetChatTableName(category);
        Run($"DELETE FROM {table} WHERE {KeyColumn(category)} = $0 AND ChatID NOT IN (SELECT ChatID FROM {table} WHERE {KeyColumn(category)} = $0 "
            + $"ORDER BY SendTime DESC, ChatID DESC LIMIT {MaxLocalDBCount})", key);
        all.Commit();
    });

    /// <summary>
    /// The newest lines of a conversation before a time, the newest first. A page never ends within a second, or the next one would miss a
    /// line.
    /// </summary>
    public List<CHAT_INFO> Read(eCHAT_CATEGORY category, long key, long before, int count)
    {
        List<CHAT_INFO> page = [];
        Try(() =>
        {
            var older = $"FROM {GetChatTableName(category)} WHERE {KeyColumn(category)} = $0 AND SendTime < $1";
            Each($"SELECT {Columns} {older} AND SendTime >= IFNULL((SELECT SendTime {older} ORDER BY SendTime DESC LIMIT 1 OFFSET $2), 0) "
                + "ORDER BY SendTime DESC, ChatID DESC", row => page.Add(Line(row)), key, before, count - 1);
        });
        return page;
    }

    /// <summary>Every talk with its last line, and how many lines of it have not been read.</summary>
    public List<(long Partner, int Unread, CHAT_INFO Last)> Talks()
    {
        List<(long, int, CHAT_INFO)> talks = [];
        var (table, partner) = (GetChatTableName(eCHAT_CATEGORY.PERSONAL), KeyColumn(eCHAT_CATEGORY.PERSONAL));
        Try(() => Each($"SELECT {Columns}, {partner} AS Partner, SUM(HasRead = 0), MAX(SendTime * 1000000 + ChatID % 1000000) FROM {table} GROUP BY Partner",
            row => talks.Add((row.GetInt64(20), row.GetInt32(21), Line(row)))));
        return talks;
    }

    public void ReadAll(long partner) => Try(() =>
        Run($"UPDATE {GetChatTableName(eCHAT_CATEGORY.PERSONAL)} SET HasRead = 1 WHERE {KeyColumn(eCHAT_CATEGORY.PERSONAL)} = $0",
            partner));

    public void Remove(eCHAT_CATEGORY category, long key) => Try(() =>
        Run($"DELETE FROM {GetChatTableName(category)} WHERE {KeyColumn(category)} = $0", key));

    static CHAT_INFO Line(SqliteDataReader row) => new()
    {
        ChatID = row.GetInt64(0), ServerID = row.GetInt32(1), GuildID = row.GetInt64(2), UserIDSender = row.GetInt64(3),
        userIDReceiver = row.GetInt64(4), SendTime = row.GetInt64(5), LordNameSender = row.GetString(6), GuildNameSender = row.GetString(7),
        Message = row.GetString(8), TransMessage = row.GetString(9), GuildNameReceiver = row.GetString(11),
        LordNameReceiver = row.GetString(12),
        ChatType = (eCHAT_TYPE)row.GetByte(14), Param = row.GetString(15), LordLevel = row.GetInt16(16), LordImage = row.GetInt16(17),
        VipLevel = row.GetInt16(18), LordImgIDReceiver = row.GetInt32(19),
    };

    SqliteCommand Command(string text, object[] values)
    {
        var command = _open!.CreateCommand();
        command.CommandText = text;
        if (text.Contains("$me")) command.Parameters.AddWithValue("$me", _uniqueKey);
        for (var i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"${i}", values[i]);
        return command;
    }

    void Run(string text, params object[] values)
    {
        using var command = Command(text, values);
        command.ExecuteNonQuery();
    }

    void Each(string text, Action<SqliteDataReader> take, params object[] values)
    {
        using var command = Command(text, values);
        using var rows = command.ExecuteReader();
        while (rows.Read()) take(rows);
    }

    void Try(Action call, bool isAgain = false)
    {
        if (_open == null && call != Open) return;   // it could not be opened, which was told
        try
        {
            call();
        }
        catch (SqliteException e) when (e.SqliteErrorCode is Corrupt or NoDatabase && !isAgain)
        {
            // With the damaged file nothing would ever be written down again
            var file = File;
            Log.Error($"{file} is damaged: kept as {file}.damaged, and the chat begins a new history");
            _open?.Dispose();
            _open = null;
            System.IO.File.Move(file, file + ".damaged", overwrite: true);
            foreach (var end in (string[])["-wal", "-shm"]) System.IO.File.Delete(file + end);
            Try(Open, isAgain: true);
            if (_open != null && call != Open) Try(call, isAgain: true);
        }
        catch (SqliteException e)
        {
            Log.Error($"The history of the chat: {e.Message}");
            if (_open?.State != System.Data.ConnectionState.Open) _open = null;
        }
    }
}
