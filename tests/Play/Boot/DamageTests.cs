using System.Globalization;
using Microsoft.Data.Sqlite;

namespace VexoGame.Tests.Play.Boot;

public sealed class DamageTests
{
    static readonly byte[] _zeros = new byte[4096];
    static readonly byte[] _noise = [.. Enumerable.Range(0, 4096).Select(place => (byte)(place * 31 + place / 7))];

    public static TheoryData<string, byte[]> Harmless =>
        new()
        {
            { "device-id", _zeros },
            { "device-id", [] },
            { "preferences.json", _noise },
            { "preferences.json", _zeros },
            { "_ak.secret", _noise },
            { "player.db", [] },
        };

    [Theory]
    [MemberData(nameof(Harmless))]
    public void Small_damaged_files_stop_no_start(string file, byte[] content)
    {
        using var game = TestGame.Begin(folder: folder => File.WriteAllBytes(Path.Combine(folder, file), content));
        game.Until(() => game.Shows("DatebirthModal"));
    }

    static readonly Dictionary<string, string> _spoiledRows = new()
    {
        ["one player"] = "INSERT INTO player VALUES ('one', NULL, x'7b22')",
        ["log-in of nobody"] = "INSERT INTO login VALUES ('UUID', 'device', 'nobody')",
    };

    static void SpoilRow(string save, string row)
    {
        using var connection = new SqliteConnection($"Data Source={save};Pooling=false");
        connection.Open();
        using var command = new SqliteCommand(
            "CREATE TABLE player (id TEXT PRIMARY KEY, username TEXT, state BLOB);"
                + "CREATE TABLE login (kind TEXT, name TEXT, player TEXT);"
                + row,
            connection
        );
        command.ExecuteNonQuery();
    }

    static readonly byte[] _goodJournal = [0x37, 0x7F, 0x06, 0x82, .. _noise];

    static void Spoil(string save, string damage)
    {
        if (_spoiledRows.TryGetValue(damage, out string? row))
            SpoilRow(save, row);
        else if (damage == "all")
            File.WriteAllBytes(save, _noise);
        else
            File.WriteAllBytes(save + "-wal", damage == "journal" ? _noise : _goodJournal);
        if (damage == "emptied beside its journal")
            File.WriteAllBytes(save, []);
    }

    [Theory]
    [InlineData("all")]
    [InlineData("one player")]
    [InlineData("log-in of nobody")]
    [InlineData("journal", "-wal")]
    [InlineData("gone beside its journal", "-wal")]
    [InlineData("emptied beside its journal", "-wal")]
    public void Damaged_saved_game_is_set_aside_and_never_deleted(string damage, string part = "")
    {
        using var game = TestGame.Begin(folder: folder => Spoil(Path.Combine(folder, "player.db"), damage));
        game.Until(() => game.Shows("SavedGameScreen"));
        game.Run(1);
        Assert.Contains(game.Folder, game.Text("SavedGameScreen/Message"), StringComparison.Ordinal);

        game.Tap("SavedGameScreen/Cancel");

        game.Until(() => game.Shows("DatebirthModal"));
        string kept = Assert.Single(Directory.GetFiles(game.Folder, $"player-*.db{part}"));
        Assert.True(new FileInfo(kept).Length >= _noise.Length);
    }

    /// <summary>A copy of the file alone, since that is all that the page asks for.</summary>
    [Fact]
    public void Whoever_empties_the_folder_and_puts_a_copy_there_plays_on()
    {
        string copy = Path.GetTempFileName();
        string played = PlayAndCopy(copy);
        using var game = TestGame.Begin(folder: folder => Spoil(Path.Combine(folder, "player.db"), "all"));
        game.Until(() => game.Shows("SavedGameScreen"));
        game.Run(1);

        Directory.Delete(game.Folder, recursive: true);
        Directory.CreateDirectory(game.Folder);
        File.Move(copy, Path.Combine(game.Folder, "player.db"));
        game.Tap("SavedGameScreen/Confirm");

        game.UntilMainMenu();
        Assert.Equal(played, game.Core.User.Account!.Id);
    }

    static string PlayAndCopy(string file)
    {
        using var game = TestGame.Start();
        using var save = new SqliteConnection($"Data Source={Path.Combine(game.Folder, "player.db")};Pooling=false");
        save.Open();
        using var command = new SqliteCommand($"VACUUM INTO '{file}'", save);
        command.ExecuteNonQuery();
        return game.Core.User.Account!.Id!;
    }

    [Fact]
    public void Whoever_shares_the_saved_game_with_a_program_that_holds_it_reads_where_it_lies()
    {
        SqliteConnection? other = null;
        using var game = TestGame.Begin(folder: folder =>
        {
            other = new SqliteConnection($"Data Source={Path.Combine(folder, "player.db")};Pooling=false");
            other.Open();
            using var hold = new SqliteCommand("BEGIN EXCLUSIVE", other);
            hold.ExecuteNonQuery();
        });
        game.Until(() => game.Shows("SavedGameScreen"), 600);
        game.Run(1);
        Assert.Contains(game.Folder, game.Text("SavedGameScreen/Message"), StringComparison.Ordinal);

        other!.Dispose();
        game.Tap("SavedGameScreen/Confirm");

        game.Until(() => game.Shows("DatebirthModal"));
    }

    [Fact]
    public void Player_in_Seoul_stays_there_after_a_restart()
    {
        var usual = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("ko-KR");
        try
        {
            using var game = TestGame.Begin();
            game.EnterBirthDate("14", "3", "1990");
            game.AcceptTerms();
            game.UntilMainMenu();
            game.Core.RestartGame();
            game.Until(() => !game.Core.IsEverythingInitialized);
            game.UntilMainMenu();
            Assert.Equal("KR", game.Core.Config.Region);
        }
        finally
        {
            CultureInfo.CurrentCulture = usual;
        }
    }
}
