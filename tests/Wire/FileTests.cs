using System.Security.Cryptography;
using System.Text;
using PellamGames.Orvix;
using PellamGames.Orvix.Exceptions;
using PellamGames.Orvix.Runners;
using PellamGames.Orvix.Services;
using PellamGames.Orvix.Util;

namespace VexoGame.Tests.Wire;

/// <summary>Files on their way between the backend and this machine.</summary>
public sealed class FileTests : IDisposable
{
    const string Content = "All the moves";

    static readonly (int, object?) _logIn = (200, new { token = "t", in_queue = false });
    static readonly string _md5 = Convert.ToHexStringLower(MD5.HashData(Bytes(Content)));

    readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    public async Task Interrupted_download_goes_on_and_a_finished_one_is_not_repeated()
    {
        File.WriteAllText(In($"moves-1.0.{_md5}.temp"), "All");
        File.WriteAllText(In($"moves-1.0.{new string('0', 32)}"), "Old moves");
        using var server = new ScriptedServer(address => [_logIn, Record(address), (206, Bytes(Content[3..]))]);
        using var client = server.Connect(Storage);
        float progress = 0;

        var first = client.FileStorage.SyncItem("moves-1.0", cleanupOlderVersions: true);
        first.ProgressReport += (_, share, _, _) => progress = share;
        await first;
        var second = client.FileStorage.SyncItem(first.FileStorageItem!);
        await second;

        Assert.Equal("bytes=3-", server.Requests[2].Headers["Range"]);
        Assert.Equal(3, server.Requests.Count);
        Assert.Equal(FileOperationStatus.SUCCESS, second.Status);
        await GameThread.Until(() => progress == 1);
        Assert.Equal([In($"moves-1.0.{_md5}")], Directory.GetFiles(_folder.Path));
        Assert.Equal(Content, File.ReadAllText(second.LocalFile!.FullName));
    }

    [Fact]
    public async Task New_file_is_there_at_the_first_attempt()
    {
        using var server = new ScriptedServer(address => [_logIn, Record(address), (200, Bytes(Content))]);
        using var client = server.Connect(Storage);
        var download = client.FileStorage.SyncItem("moves-1.0");
        await GameThread.Until(() =>
        {
            Assert.NotEqual(FileOperationStatus.RETRY, download.Status);
            return download.IsCompleted;
        });
        Assert.Equal(Content, File.ReadAllText(download.LocalFile!.FullName));
    }

    [Fact]
    public async Task Damaged_download_is_thrown_away_and_tried_again()
    {
        using var server = new ScriptedServer(address =>
            [_logIn, Record(address), (200, Bytes("All the m0ves")), (200, Bytes(Content)), (404, new { code = 404 })]
        );
        using var client = server.Connect(Storage);

        await client.FileStorage.SyncItem("moves-1.0");
        Assert.Equal(Content, File.ReadAllText(Assert.Single(Directory.GetFiles(_folder.Path))));

        // Once the backend has deleted the file, its copies go too.
        await client.FileStorage.SyncItem("moves-1.0", cleanupDeletedItems: true);
        Assert.Empty(Directory.GetFiles(_folder.Path));
    }

    [Fact]
    public async Task Server_that_can_only_send_whole_files_replaces_what_was_there()
    {
        File.WriteAllText(In($"moves-1.0.{_md5}.temp"), "Nonsense");
        using var server = new ScriptedServer(address => [_logIn, Record(address), (200, Bytes(Content))]);
        using var client = server.Connect(Storage);
        await client.FileStorage.SyncItem("moves-1.0");
        Assert.Equal(Content, File.ReadAllText(Assert.Single(Directory.GetFiles(_folder.Path))));
    }

    [Fact]
    public async Task Download_takes_its_time_but_goes_on_anew_when_it_stands_still()
    {
        using var next = new SemaphoreSlim(1);
        Func<Stream, Task> slowly = async body =>
        {
            foreach (string piece in new[] { "All", " the", " mo" })
            {
                await next.WaitAsync();
                await body.WriteAsync(Bytes(piece));
            }
        };
        using var server = new ScriptedServer(address =>
            [_logIn, Record(address), (200, slowly), (206, Bytes(Content[10..]))]
        );
        var time = new ManualTime();
        using var client = server.Connect(Storage, time);

        var download = client.FileStorage.SyncItem("moves-1.0");
        download.ProgressReport += (_, _, read, _) =>
        {
            time.Pass(TimeSpan.FromSeconds(read < 10 ? 50 : 60));
            next.Release();
        };
        await download.GetTask().WaitAsync(TimeSpan.FromSeconds(10));

        Assert.Equal("bytes=10-", server.Requests[3].Headers["Range"]);
        Assert.Equal(Content, File.ReadAllText(download.LocalFile!.FullName));
    }

    [Fact]
    public async Task Download_ends_at_the_size_that_was_announced()
    {
        Func<Stream, Task> endlessly = async body =>
        {
            for (int piece = 0; piece < 1000; piece++)
                await body.WriteAsync(new byte[1 << 16]);
        };
        using var server = new ScriptedServer(address =>
            [_logIn, Record(address), (200, endlessly), (200, Bytes(Content))]
        );
        using var client = server.Connect(Storage);
        await client.FileStorage.SyncItem("moves-1.0").GetTask().WaitAsync(TimeSpan.FromSeconds(10));
    }

    [Fact]
    public async Task Game_may_end_the_client_when_a_download_has_ended()
    {
        using var server = new ScriptedServer(_logIn, (404, new { code = 404 }));
        var client = server.Connect(Storage);
        var ended = new TaskCompletionSource();
        client.FileStorage.SyncItem("moves-1.0").Completed += (_, _) =>
        {
            client.Dispose();
            ended.SetResult();
        };
        await ended.Task.WaitAsync(TimeSpan.FromSeconds(10));
    }

    [Fact]
    public async Task Download_that_tells_its_end_has_ended_however_quick_the_game_is()
    {
        using var server = new ScriptedServer(_logIn, (404, new { code = 404 }));
        using var client = server.Connect(Storage);
        client.Runner = new SyncronizationContextRunner(new AtOnce());
        var ended = new TaskCompletionSource<bool>();
        client.FileStorage.SyncItem("moves-1.0").Completed += (download, _) => ended.SetResult(download.IsCompleted);
        Assert.True(await ended.Task.WaitAsync(TimeSpan.FromSeconds(10)));
    }

    [Fact]
    public async Task With_storage_off_a_download_ends_in_failure_and_tells_whoever_asks_later()
    {
        using var server = new ScriptedServer();
        using var client = server.Connect();

        var download = client.FileStorage.SyncItem("moves-1.0");

        var failure = await Assert.ThrowsAsync<InvalidOperationException>(download.GetTask);
        Assert.Equal(FileOperationStatus.FAILURE, download.Status);
        var told = new TaskCompletionSource<Exception?>();
        download.Completed += (_, reason) => told.SetResult(reason);
        Assert.Same(failure, await told.Task.WaitAsync(TimeSpan.FromSeconds(10)));
    }

    [Fact]
    public async Task Same_file_is_worked_on_by_one_operation_at_a_time_until_the_client_ends()
    {
        using var server = new ScriptedServer();
        var client = server.Connect(Storage);
        var operations = Enumerable.Range(0, 3).Select(_ => client.FileStorage.SyncItem("moves-1.0")).ToList();

        client.Dispose();

        foreach (var operation in operations)
            await Assert.ThrowsAnyAsync<Exception>(() => ((Task)operation).WaitAsync(TimeSpan.FromSeconds(10)));
    }

    [Fact]
    public async Task Directory_loses_what_the_backend_has_deleted_and_gets_what_it_wants_everywhere()
    {
        string old = new('0', 32);
        foreach (string name in new[] { $"kept.{_md5}", $"changed.{old}", $"deleted.{old}", $"deleted.{_md5}.temp" })
            File.WriteAllText(In(name), "");
        File.WriteAllText(In("notes.txt"), "mine");
        using var server = new ScriptedServer(address =>
        {
            var items = new[] { "kept", "changed", "optional" }.Select(slug => new
            {
                slug,
                auto_sync = slug != "optional",
                md5_checksum = _md5,
                file_size = Content.Length,
                download_url = address + "/file",
            });
            return [_logIn, (200, items), (200, Bytes(Content)), (200, Array.Empty<object>())];
        });
        using var client = server.Connect(Storage);

        var found = await client.FileStorage.Initialize(cleanupDeletedItems: true, cleanupOlderVersions: false);
        await found.Sync();
        // What hasn't changed lately is still there.
        var lately = new FileStorageItemListOptions { UpdatedAfterDate = DateTime.UtcNow };
        await client.FileStorage.Initialize(cleanupDeletedItems: true, cleanupOlderVersions: false, lately);

        Assert.Equal(
            [$"changed.{_md5}", $"kept.{_md5}", "notes.txt"],
            Directory.GetFiles(_folder.Path).Select(Path.GetFileName).Order()
        );
    }

    [Fact]
    public async Task Interrupted_push_goes_on_after_a_restart()
    {
        using var server = new ScriptedServer(address =>
        {
            object ask = new
            {
                changeset_id = "c1",
                upload_actions = new[]
                {
                    new
                    {
                        filename = "a.txt",
                        relative_path = "notes",
                        upload_url = address + "/up",
                    },
                },
            };
            return [_logIn, (200, ask), (503, null), _logIn, (200, ask), (200, null), (200, new { }), (200, new { })];
        });
        using (var client = server.Connect(FileSystems))
        {
            var files = client.FileSystem;
            await Assert.ThrowsAsync<FileSystemOperationException>(() => files.WriteFile("i1", "notes", "a.txt", []));
            await files.Initialize();
            Assert.Equal(
                FileSystemResultCode.Success,
                (await files.WriteFile("i1", "notes/", "a.txt", Bytes(Content))).ResultCode
            );
            var push = await files.PushActiveChanges("saves", "i1");
            Assert.Equal(FileSystemResultCode.ErrorUploadFailed, push.ResultCode);
            var change = await files.DeleteFile("i1", "notes", "a.txt");
            Assert.Equal(FileSystemResultCode.ErrorFileAlreadyInChangeset, change.ResultCode);
        }
        using (var client = server.Connect(FileSystems))
        {
            await client.FileSystem.Initialize();
            var sync = await client.FileSystem.SyncFileSystem("saves", "i1");
            Assert.Equal((FileSystemResultCode.Success, null), (sync.ResultCode, sync.Exception));
        }
        const string Instance = "/file_systems/saves/instances/i1";
        Assert.Equal(
            [
                "POST /access",
                $"POST {Instance}/changesets",
                "PUT /up",
                "POST /access",
                $"PUT {Instance}/changesets/c1/continue",
                "PUT /up",
                $"PUT {Instance}/changesets/c1/apply",
                $"PUT {Instance}/fetch",
            ],
            server.Requests.Select(request => $"{request.Verb} {request.Url}")
        );
        Assert.Equal(Bytes(Content), server.Requests[5].Body);
        Assert.Empty(Directory.GetFiles(In("i1/.changeset_logs")));
    }

    [Fact]
    public async Task Changes_go_up_in_their_order_and_files_that_nobody_asks_for_stay_here()
    {
        using var server = new ScriptedServer(
            _logIn,
            (200, new { changeset_id = "c1" }),
            (400, new { code = 400 }),
            (200, new { }),
            (200, new { changeset_id = "c2" }),
            (200, new { }),
            (200, new { })
        );
        using var client = server.Connect(FileSystems);
        await client.FileSystem.Initialize();
        client.FileSystem.WriteFileSync("i1", "", "a.txt", Bytes("1"));
        var push = await client.FileSystem.PushActiveChanges("saves", "i1");
        Assert.Equal(FileSystemResultCode.ErrorOrvixRequestFailed, push.ResultCode);
        client.FileSystem.WriteFileSync("i1", "", "b.txt", Bytes("2"));

        var sync = await client.FileSystem.SyncFileSystem("saves", "i1");

        Assert.Equal((FileSystemResultCode.Success, null), (sync.ResultCode, sync.Exception));
        Assert.Equal(
            ["c1/apply", "i1/changesets", "c2/apply", "i1/fetch"],
            server.Requests.Skip(3).Select(sent => string.Join('/', sent.Url.Split('/')[^2..]))
        );
    }

    [Fact]
    public async Task Strange_and_damaged_logs_keep_nobody_from_starting()
    {
        string logs = Directory.CreateDirectory(In("i1/.changeset_logs")).FullName;
        File.WriteAllText(Path.Combine(logs, "notes.log"), "mine");
        File.WriteAllText(Path.Combine(logs, "changeset_0.log"), "file_modify,\n");
        File.WriteAllText(
            Path.Combine(logs, "changeset_1.log"),
            "file_modify,start_write,a.txt,,,\nfile_modify,end_write,a.txt,,sum,\nfile_mod"
        );
        using var server = new ScriptedServer();
        using (var client = server.Connect(FileSystems))
        {
            await client.FileSystem.Initialize();
            Assert.True(client.FileSystem.Initialized);
            client.FileSystem.WriteFileSync("i1", "", "b.txt", Bytes("2"));
        }
        string[] lines = File.ReadAllLines(Path.Combine(logs, "changeset_1.log"));
        Assert.Equal(4, lines.Length);
        Assert.StartsWith("file_modify,start_write,b.txt", lines[2]);
        Assert.Contains(Path.Combine(logs, "damaged_changeset_0.log"), Directory.GetFiles(logs));
    }

    [Fact]
    public async Task Damaged_file_of_the_backend_leaves_the_old_one_in_place()
    {
        using var server = new ScriptedServer(address =>
        {
            var file = new
            {
                filename = "a.txt",
                relative_path = "",
                md5_checksum = "other",
                download_url = address + "/file",
            };
            return [_logIn, (200, new { download_actions = new[] { file } }), (200, Bytes("New"))];
        });
        Directory.CreateDirectory(In("i1"));
        File.WriteAllText(In("i1/a.txt"), "Old");
        using var client = server.Connect(FileSystems);
        await client.FileSystem.Initialize();

        var sync = await client.FileSystem.SyncFileSystem("saves", "i1");

        Assert.Equal(FileSystemResultCode.ErrorDownloadFailed, sync.ResultCode);
        Assert.Equal("Old", File.ReadAllText(In("i1/a.txt")));
    }

    [Theory]
    [InlineData(true, Content, "POST changesets, PUT up, PUT apply, POST changesets, PUT up, PUT apply")]
    [InlineData(false, "Theirs", "POST changesets, PUT fetch, GET up")]
    public async Task Player_decides_whose_version_stays(bool keepsOwn, string kept, string requests)
    {
        using var server = new ScriptedServer(address =>
        {
            var file = new
            {
                filename = "a.txt",
                relative_path = "",
                upload_url = address + "/up",
                download_url = address + "/up",
                remote_file_md5_checksum = "theirs",
            };
            var order = new
            {
                changeset_id = "c1",
                upload_actions = new[] { file },
                conflicts = new[] { file },
            };
            var taken = (200, (object?)new { });
            // The backend has lost the first changeset by the time it shall be applied.
            return keepsOwn
                ? [_logIn, (200, order), taken, (404, new { code = 404 }), (200, order), taken, taken]
                : [_logIn, (200, order), (200, new { download_actions = new[] { file } }), (200, Bytes("Theirs"))];
        });
        using var client = server.Connect(FileSystems);
        await client.FileSystem.Initialize();
        client.FileSystem.WriteFileSync("i1", "", "a.txt", Bytes(Content));

        var push = await client.FileSystem.PushActiveChanges("saves", "i1", conflictHandler: _ => keepsOwn);

        Assert.Equal((FileSystemResultCode.Success, null), (push.ResultCode, push.Exception));
        Assert.Equal(kept, File.ReadAllText(In("i1/a.txt")));
        Assert.Equal(
            requests,
            string.Join(", ", server.Requests.Skip(1).Select(sent => $"{sent.Verb} {sent.Url.Split('/')[^1]}"))
        );
        if (keepsOwn)
            Assert.Contains("theirs", Json.Serialize(server.Requests[3].Body));
    }

    [Theory]
    [InlineData("..", "evil")]
    [InlineData("a/../..", "evil")]
    [InlineData("", "../evil")]
    [InlineData("/tmp", "evil")]
    [InlineData(".changeset_logs", "changeset_0.log")]
    public async Task Files_of_others_stay_where_they_belong(string relative_path, string filename)
    {
        using var server = new ScriptedServer(address =>
        {
            var file = new
            {
                relative_path,
                filename,
                download_url = address + "/file",
            };
            return [_logIn, (200, new { download_actions = new[] { file } }), (200, Bytes(Content))];
        });
        using var client = server.Connect(FileSystems);
        await client.FileSystem.Initialize();

        var sync = await client.FileSystem.SyncFileSystem("saves", "i1");

        Assert.Equal(FileSystemResultCode.ErrorFileOperationFailed, sync.ResultCode);
        Assert.Empty(Directory.GetFiles(_folder.Path, "*", SearchOption.AllDirectories));
    }

    static byte[] Bytes(string text) => Encoding.UTF8.GetBytes(text);

    static (int, object?) Record(string address) =>
        (
            200,
            new
            {
                slug = "moves-1.0",
                md5_checksum = _md5,
                file_size = Content.Length,
                download_url = address + "/file",
            }
        );

    string In(string name) => Path.Combine(_folder.Path, name);

    void Storage(ClientConfig config) =>
        config.FileStorageConfig = new() { FileStorageEnabled = true, SyncHomeDirectory = _folder.Path };

    void FileSystems(ClientConfig config) =>
        config.FileSystemConfig = new() { FileSystemEnabled = true, SyncHomeDirectory = _folder.Path };

    sealed class AtOnce : SynchronizationContext
    {
        public override void Post(SendOrPostCallback d, object? state) => d(state);
    }
}
