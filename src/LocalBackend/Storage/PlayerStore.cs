using System.Buffers.Binary;
using System.Globalization;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace VexoGame.LocalBackend.Storage;

/// <summary>
/// The players' file. Callers hold <see cref="Gate"/> for a whole request, so that one request at a time reads,
/// decides and writes.
/// </summary>
public sealed class PlayerStore : IDisposable
{
    const string Schema = """
        PRAGMA synchronous = FULL; -- so that a power cut takes nothing back
        CREATE TABLE IF NOT EXISTS player (id TEXT PRIMARY KEY, username TEXT UNIQUE COLLATE NOCASE, state BLOB);
        CREATE TABLE IF NOT EXISTS login (kind TEXT, name TEXT, player TEXT NOT NULL, PRIMARY KEY (kind, name));
        CREATE TABLE IF NOT EXISTS reply (player TEXT, key TEXT, body BLOB NOT NULL, PRIMARY KEY (player, key));
        """;

    public const string FileName = "player.db";

    /// <summary>Another game on the same file is done in milliseconds; what takes longer doesn't let go of it.</summary>
    const int LongestWait = 5;

    readonly SqliteConnection _connection;
    readonly Dictionary<string, SqliteCommand> _commands = [];
    readonly Dictionary<string, byte[]> _loaded = [];
    SqliteTransaction? _transaction;

    PlayerStore(string file) =>
        _connection = new SqliteConnection(
            new SqliteConnectionStringBuilder
            {
                DataSource = file,
                Pooling = false,
                DefaultTimeout = LongestWait,
            }.ToString()
        );

    /// <summary>Opens the file, or makes one where there is none.</summary>
    /// <exception cref="SaveException">It can't be read or written, and whoever plays should know before.</exception>
    public static PlayerStore Open(string folder)
    {
        PlayerStore? store = null;
        try
        {
            KeepDamagedJournal(Path.Combine(folder, FileName));
            store = new PlayerStore(Path.Combine(Directory.CreateDirectory(folder).FullName, FileName));
            store._connection.Open();
            // Alone, since it answers with a row, and the driver hides the failure of any statement after such a one
            store.Run("PRAGMA journal_mode = WAL");
            store.Run(Schema);
            store.Inspect();
            return store;
        }
        catch (Exception fault) when (SaveException.From(fault, folder) is { } trouble)
        {
            store?.Dispose();
            throw trouble;
        }
    }

    /// <summary>
    /// The database would write over a journal that it can't read, and delete one whose file is gone or empty. It may be
    /// somebody's last hour.
    /// </summary>
    /// <exception cref="InvalidDataException">It may even be all that there is.</exception>
    static void KeepDamagedJournal(string save)
    {
        const int emptySave = 4096;
        const uint magic = 0x377F0682; // or the number after it
        string journal = save + "-wal";
        Span<byte> start = stackalloc byte[sizeof(uint)];
        if (!File.Exists(journal))
            return;
        using (var content = new FileStream(journal, FileMode.Open, FileAccess.Read, FileShare.ReadWrite))
            if (content.ReadAtLeast(start, start.Length, throwOnEndOfStream: false) == 0)
                return;
        bool isReadable = (BinaryPrimitives.ReadUInt32BigEndian(start) & ~1u) == magic;
        if (!File.Exists(save) || new FileInfo(save).Length <= (isReadable ? 0 : emptySave))
            throw new InvalidDataException("All that was played stood in its journal.");
        if (isReadable)
            return;
        File.Move(
            journal,
            string.Create(CultureInfo.InvariantCulture, $"{journal}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss}")
        );
    }

    /// <summary>Reads everything and writes a little, while nobody has anything to lose yet.</summary>
    void Inspect()
    {
        if (Scalar("PRAGMA quick_check(1)") is not "ok")
            throw new InvalidDataException("Some of its pages are damaged.");
        var players = new List<string>();
        using (var reader = Command("SELECT id FROM player UNION SELECT player FROM login", []).ExecuteReader())
            while (reader.Read())
                players.Add(reader.GetString(0));
        foreach (string player in players)
            Load(player);
        Run("BEGIN IMMEDIATE; PRAGMA user_version = 1; COMMIT");
    }

    /// <summary>Where the file lies.</summary>
    public string Folder => Path.GetDirectoryName(_connection.DataSource)!;

    public Lock Gate { get; } = new();

    public void Dispose()
    {
        foreach (var command in _commands.Values)
            command.Dispose();
        _connection.Dispose();
    }

    /// <summary>Begins what <see cref="Commit"/> makes lasting and disposing without it undoes.</summary>
    /// <remarks>It takes the right to write at once: two programs that both read first would block each other.</remarks>
    public IDisposable Begin()
    {
        _loaded.Clear();
        return _transaction = _connection.BeginTransaction(deferred: false);
    }

    public void Commit() => _transaction!.Commit();

    public string? FindLogin(string kind, string name) =>
        Scalar("SELECT player FROM login WHERE kind = $1 AND name = $2", kind, name) as string;

    /// <summary>Whoever plays here, if it is one alone.</summary>
    public string? FindOnlyPlayer() => Scalar("SELECT min(id) FROM player HAVING count(*) = 1") as string;

    public void AddLogin(string kind, string name, string player) =>
        Run("INSERT INTO login VALUES ($1, $2, $3)", kind, name, player);

    public void RemoveLogin(string kind, string name) =>
        Run("DELETE FROM login WHERE kind = $1 AND name = $2", kind, name);

    public bool IsNameTaken(string username, string except) =>
        Scalar("SELECT 1 FROM player WHERE username = $1 AND id <> $2", username, except) != null;

    public Player Load(string id)
    {
        if (Scalar("SELECT state FROM player WHERE id = $1", id) is not byte[] state)
            throw new InvalidDataException($"The player {id} is missing.");
        _loaded[id] = state;
        return JsonSerializer.Deserialize(state, PlayerJson.Default.Player)!;
    }

    /// <summary>Writes the player unless nothing has changed since it was loaded.</summary>
    public void Save(Player player, DateTime now)
    {
        byte[] state = JsonSerializer.SerializeToUtf8Bytes(player, PlayerJson.Default.Player);
        if (_loaded.TryGetValue(player.Id, out byte[]? before) && state.AsSpan().SequenceEqual(before))
            return;
        player.UpdatedAt = now;
        state = JsonSerializer.SerializeToUtf8Bytes(player, PlayerJson.Default.Player);
        Run(
            "INSERT INTO player VALUES ($1, $2, $3) ON CONFLICT (id) DO UPDATE SET username = $2, state = $3",
            player.Id,
            player.Username,
            state
        );
    }

    /// <summary>The reply once given under a key: a repeated request gets it again and changes nothing.</summary>
    public byte[]? FindReply(string player, string key) =>
        Scalar("SELECT body FROM reply WHERE player = $1 AND key = $2", player, key) as byte[];

    public void KeepReply(string player, string key, byte[] body) =>
        Run("INSERT INTO reply VALUES ($1, $2, $3)", player, key, body);

    public void ForgetReplies(string player, string keyStart) =>
        Run("DELETE FROM reply WHERE player = $1 AND substr(key, 1, length($2)) = $2", player, keyStart);

    object? Scalar(string sql, params ReadOnlySpan<object?> values) => Command(sql, values).ExecuteScalar();

    void Run(string sql, params ReadOnlySpan<object?> values) => Command(sql, values).ExecuteNonQuery();

    SqliteCommand Command(string sql, ReadOnlySpan<object?> values)
    {
        if (!_commands.TryGetValue(sql, out var command))
        {
            _commands[sql] = command = new SqliteCommand(sql, _connection);
            for (int i = 1; i <= values.Length; i++)
                command.Parameters.Add(new SqliteParameter { ParameterName = $"${i}" });
        }
        command.Transaction = _transaction;
        for (int i = 0; i < values.Length; i++)
            command.Parameters[i].Value = values[i] ?? DBNull.Value;
        return command;
    }
}
