using System.Text;
using PellamGames.Orvix;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Services;

namespace VexoGame.Tests.Wire;

/// <summary>Saves of a game that goes on while its files are brought in step.</summary>
public sealed class FileSystemTests : IDisposable
{
    readonly TemporaryFolder _folder = new();
    readonly FileSystemBackend _backend = new();
    readonly ManualTime _time = new();
    Client _client = null!;

    public void Dispose()
    {
        _client.Dispose();
        _backend.Dispose();
        _folder.Dispose();
    }

    /// <summary>A sync announces, uploads, applies, fetches and downloads.</summary>
    public static TheoryData<string, string, bool> Moments =>
        [
            .. from moment in new[] { "changesets", "PUT file", "apply", "fetch", "GET file" }
            from how in new[] { "at once", "slowly", "away" }
            from restarts in new[] { false, true }
            select (moment, how, restarts),
        ];

    [Theory]
    [MemberData(nameof(Moments))]
    public async Task What_the_game_saves_during_a_sync_stays_and_gets_up(string moment, string how, bool restarts)
    {
        string[] names = ["mine", "changed", "deleted"];
        foreach (string name in names[1..])
            File.WriteAllText(In(name), "Old");
        _backend.Files["changed"] = "Theirs";
        await Start();
        Write("mine", "Old");
        var open = new Dictionary<string, Stream>();
        _backend.Interrupt = step =>
        {
            if (step != moment)
                return null;
            _backend.Interrupt = null;
            foreach (string name in names)
                if (how == "at once")
                    Write(name, "Newest");
                else if (how == "away")
                    _client.FileSystem.DeleteFileSync("i1", "", name);
                else
                    (open[name] = _client.FileSystem.OpenFileSync("i1", "", name)).Write(Bytes("New"));
            return null;
        };

        await Sync();
        foreach (var (name, stream) in open)
        {
            stream.Write(Bytes("est"));
            _client.FileSystem.CloseFileSync("i1", "", name, stream);
        }
        if (restarts)
            await Start();
        await Sync();

        var expected = how == "away" ? [] : names.ToDictionary(name => name, _ => "Newest");
        var here = new DirectoryInfo(In("")).GetFiles();
        Assert.Equivalent(expected, _backend.Files, strict: true);
        Assert.Equivalent(expected.Keys, here.Select(file => file.Name), strict: true);
        Assert.All(here, file => Assert.Equal("Newest", File.ReadAllText(file.FullName)));
    }

    [Theory]
    [InlineData("saved again", "Newest")]
    [InlineData("edited by hand", "Newest")]
    [InlineData("deleted by hand", null)]
    public async Task Save_whose_upload_failed_is_in_nobodys_way(string fate, string? expected)
    {
        await Start();
        Write("mine", "Old");
        _backend.Interrupt = step => step == "PUT file" ? (503, null) : null;
        await Sync(FileSystemResultCode.ErrorUploadFailed);
        _backend.Interrupt = null;

        if (fate == "saved again")
            Write("mine", "Newest");
        else if (expected != null)
            File.WriteAllText(In("mine"), expected);
        else
            File.Delete(In("mine"));
        await Start();
        await Sync();

        Assert.Equal(expected, _backend.Files.GetValueOrDefault("mine"));
        Assert.Empty(Directory.GetFiles(In(".changeset_logs")));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Half_a_save_never_takes_the_place_of_a_whole_one(bool gameCrashes)
    {
        await Start();
        Write("mine", "Old");
        using var half = _client.FileSystem.OpenFileSync("i1", "", "mine");
        half.Write(Bytes("Ne"));
        half.Flush();
        if (gameCrashes)
            await Start();
        else
            half.Dispose();
        await Sync();
        Assert.Equal(("Old", "Old"), (_backend.Files["mine"], File.ReadAllText(In("mine"))));
        Assert.Empty(Directory.GetFiles(In(".changeset_logs")));

        var rest = _client.FileSystem.OpenFileSync("i1", "", "mine", append: true);
        rest.Write(Bytes("er"));
        _client.FileSystem.CloseFileSync("i1", "", "mine", rest);
        await Sync();
        Assert.Equal("Older", _backend.Files["mine"]);
    }

    [Fact]
    public async Task Player_without_a_connection_can_save_again_after_a_push()
    {
        await Start();
        Write("mine", "Old");
        _backend.Interrupt = _ => (503, null);
        var push = await _client.FileSystem.PushActiveChangesByUniqueKey("saves", "i1");
        Assert.Equal(FileSystemResultCode.ErrorOrvixRequestFailed, push.ResultCode);
        var save = await _client.FileSystem.WriteFile("i1", "", "mine", Bytes("Newest"));
        Assert.Equal(FileSystemResultCode.Success, save.ResultCode);

        _backend.Interrupt = step => step == "i1" ? (200, new { id = "i1" }) : null;
        await _client.FileSystem.PushActiveChangesByUniqueKey("saves", "i1");

        Assert.Equal("Newest", _backend.Files["mine"]);
    }

    [Fact]
    public async Task Save_that_finds_no_place_changes_nothing()
    {
        _backend.Files["mine"] = "Old";
        await Start();
        await Sync();
        _client.FileSystem.DeleteFileSync("i1", "", "mine");
        var inTheWay = Directory.CreateDirectory(In("mine"));
        var save = await _client.FileSystem.WriteFile("i1", "", "mine", Bytes("New"));
        Assert.Equal(FileSystemResultCode.ErrorFileOperationFailed, save.ResultCode);
        inTheWay.Delete();

        await Sync();

        Assert.Empty(_backend.Files);
    }

    [Fact]
    public async Task Conflict_over_a_file_that_was_not_sent_loses_nothing()
    {
        await Start();
        Write("mine", "Newest");
        var conflicts = new[] { new { filename = "other" } };
        _backend.Interrupt = step => step == "changesets" ? (200, new { changeset_id = "c0", conflicts }) : (503, null);
        await Sync(FileSystemResultCode.ErrorOrvixRequestFailed);
        _backend.Interrupt = null;

        await Start();
        await Sync();

        Assert.Equal("Newest", _backend.Files["mine"]);
    }

    [Fact]
    public async Task Save_that_arrived_without_an_answer_is_no_conflict_that_costs_the_next_one()
    {
        await Start();
        Write("mine", "Old");
        _backend.Interrupt = step =>
        {
            if (step != "apply")
                return null;
            _backend.Interrupt = null;
            _backend.Files["mine"] = "Old";
            Write("mine", "Newest");
            return (503, null);
        };
        await Sync();
        await Sync();
        Assert.Equal(("Newest", "Newest"), (_backend.Files["mine"], File.ReadAllText(In("mine"))));
    }

    [Fact]
    public async Task Change_that_got_up_first_is_not_undone_by_older_ones()
    {
        await Start();
        foreach (string refused in new[] { "apply", "changesets" })
        {
            Write("mine", refused);
            _backend.Interrupt = step => step == refused ? (400, new { code = 400 }) : null;
            await _client.FileSystem.PushActiveChanges("saves", "i1");
        }
        _backend.Interrupt = null;
        _client.FileSystem.DeleteFileSync("i1", "", "mine");
        await _client.FileSystem.PushActiveChanges("saves", "i1");

        await Sync();

        Assert.Empty(_backend.Files);
        Assert.Empty(Directory.GetFiles(In("")));
    }

    [Theory]
    [InlineData(null)]
    [InlineData("c1")]
    public async Task Push_ends_when_the_backend_gives_no_id_or_the_same_conflict_for_ever(string? changeset_id)
    {
        await Start();
        Write("shared", "Old");
        var conflicts = new[] { new { filename = "shared", remote_file_md5_checksum = "theirs" } };
        _backend.Interrupt = _ => (200, new { changeset_id, conflicts });
        await Sync(FileSystemResultCode.ErrorOrvixRequestFailed);
    }

    [Theory]
    [InlineData("PUT file", FileSystemResultCode.ErrorUploadFailed)]
    [InlineData("GET file", FileSystemResultCode.ErrorDownloadFailed)]
    public async Task Transfer_that_stands_still_ends_and_the_next_one_goes_through(
        string moment,
        FileSystemResultCode expected
    )
    {
        await Start();
        Write("mine", "Mine");
        _backend.Files["theirs"] = "Theirs";
        bool stands = false;
        _backend.Interrupt = step => (stands = step == moment) ? (200, (Stream _) => Task.CompletedTask) : null;
        var sync = Sync(expected);
        await GameThread.Until(() =>
        {
            if (stands)
                _time.Pass(TimeSpan.FromMinutes(1));
            return sync.IsCompleted;
        });
        await sync;

        _backend.Interrupt = null;
        await Sync();
        Assert.Equal(("Mine", "Theirs"), (_backend.Files["mine"], File.ReadAllText(In("theirs"))));
    }

    static byte[] Bytes(string text) => Encoding.UTF8.GetBytes(text);

    string In(string name) => Path.Combine(Directory.CreateDirectory(Path.Combine(_folder.Path, "i1")).FullName, name);

    void Write(string name, string text) => _client.FileSystem.WriteFileSync("i1", "", name, Bytes(text));

    /// <summary>The game begins, perhaps anew.</summary>
    async Task Start()
    {
        _client?.Dispose();
        _client = _backend.Connect(
            config => config.FileSystemConfig = new() { FileSystemEnabled = true, SyncHomeDirectory = _folder.Path },
            _time
        );
        await _client.FileSystem.Initialize();
    }

    async Task Sync(FileSystemResultCode expected = FileSystemResultCode.Success)
    {
        var sync = await _client
            .FileSystem.SyncFileSystem("saves", "i1", conflictHandler: KeepOwn)
            .WaitAsync(TimeSpan.FromSeconds(10));
        Assert.True(sync.ResultCode == expected, $"{sync.ResultCode}: {sync.Exception}");

        // Nobody is asked about a file that only this machine has changed.
        static bool KeepOwn(List<Conflict> conflicts) => !conflicts.Exists(conflict => conflict.Filename == "mine");
    }
}
