using System.Text;
using PellamGames.Orvix;
using PellamGames.Orvix.Services;
using PellamGames.Orvix.Transports;

namespace VexoGame.Tests.Wire;

/// <summary>Crash files on their way to the backend, and back to a game server.</summary>
public sealed class CrashDumpTests : IDisposable
{
    static readonly (int, object?) _logIn = (200, new { token = "t", in_queue = false });

    readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Theory]
    [InlineData("boom", 1, new[] { 200 }, CrashDumpFileResultCode.Success, "boom")]
    [InlineData("boom!", 2, new[] { 200, 200 }, CrashDumpFileResultCode.Success, "boom|!")]
    [InlineData("boom!", 2, new[] { 200, 403 }, CrashDumpFileResultCode.ErrorUploadFailed, "boom|!")]
    [InlineData("boom!", 1, new int[0], CrashDumpFileResultCode.ErrorUploadFailed, "")]
    [InlineData("", 0, new int[0], CrashDumpFileResultCode.Success, "")]
    public async Task File_goes_up_in_parts_of_four_bytes(
        string content,
        int places,
        int[] answers,
        CrashDumpFileResultCode expected,
        string sent
    )
    {
        string path = Path.Combine(_folder.Path, "crash.dmp");
        File.WriteAllText(path, content);
        using var server = new ScriptedServer(address =>
            [
                _logIn,
                (200, new { id = "f" }),
                (
                    200,
                    new { upload_urls = Enumerable.Repeat(new { url = address + "/up", md5_checksum = "sum" }, places) }
                ),
                .. answers.Select(status => (status, (object?)null)),
            ]
        );
        using var client = server.Connect();

        var (file, upload) = await client.CrashDumps.UploadCrashDumpFile("game", "1", path, chunkSize: 4);

        Assert.Equal((expected, "f"), (upload.ResultCode, file!.Id));
        var record = (Dictionary<object, object?>)server.Requests[1].Body!;
        Assert.Equal((path, content.Length > 4), (record["filename"], record["use_multipart_upload"]));
        var parts = server.Requests.Skip(3).ToList();
        Assert.Equal(sent, string.Join('|', parts.Select(part => Encoding.UTF8.GetString((byte[])part.Body!))));
        Assert.All(parts, part => Assert.Equal("sum", part.Headers["Content-MD5"]));
    }

    [Fact]
    public async Task Dump_takes_one_file_at_a_time_and_none_that_is_missing()
    {
        string path = Path.Combine(_folder.Path, "crash.dmp");
        File.WriteAllText(path, "");
        using var server = new ScriptedServer(
            _logIn,
            (200, new { id = "f" }),
            (200, new { upload_urls = Array.Empty<object>() })
        );
        using var client = server.Connect();
        var first = client.CrashDumps.UploadCrashDumpFile("game", "1", path);
        var second = await client.CrashDumps.UploadCrashDumpFile("game", "1", path);
        Assert.Equal(CrashDumpFileResultCode.ErrorAlreadyRunning, second.Operation.ResultCode);
        Assert.Equal(CrashDumpFileResultCode.Success, (await first).Operation.ResultCode);

        string missing = Path.Combine(_folder.Path, "gone.dmp");
        var third = await client.CrashDumps.UploadCrashDumpFile("game", "1", missing);
        Assert.Equal(CrashDumpFileResultCode.ErrorFileOperationFailed, third.Operation.ResultCode);
        Assert.False(File.Exists(missing));
    }

    [Fact]
    public async Task Backend_that_is_away_is_told_from_an_upload_that_fails()
    {
        string path = Path.Combine(_folder.Path, "crash.dmp");
        File.WriteAllText(path, "boom");
        var server = new ScriptedServer();
        using var client = server.Connect();
        server.Dispose();
        var (_, upload) = await client.CrashDumps.UploadCrashDumpFile("game", "1", path);
        Assert.Equal(CrashDumpFileResultCode.ErrorOrvixRequestFailed, upload.ResultCode);
    }

    [Theory]
    [InlineData("PROCESSED", @"C:\logs\crash.dmp", CrashDumpFileResultCode.Success, "logs/crash.dmp")]
    [InlineData("PROCESSED", "/var/crash.dmp", CrashDumpFileResultCode.Success, "var/crash.dmp")]
    [InlineData("PROCESSED", "crash.dmp", CrashDumpFileResultCode.Success, "crash.dmp", "in/")]
    [InlineData("PROCESSED", "logs/net-12:30.dmp", CrashDumpFileResultCode.Success, "logs/net-12:30.dmp")]
    [InlineData("PROCESSED", "logs/../../crash.dmp", CrashDumpFileResultCode.ErrorFileOperationFailed, null)]
    [InlineData("INVALID", "crash.dmp", CrashDumpFileResultCode.ErrorCrashDumpStatePreventsFileDownload, null)]
    public async Task Files_come_down_into_their_directory(
        string state,
        string filename,
        CrashDumpFileResultCode expected,
        string? place,
        string directory = "in"
    )
    {
        using var backend = new ScriptedServer(address =>
            [
                (
                    200,
                    new
                    {
                        id = "1",
                        state,
                        crash_files = new[] { new { filename, download_url = address + "/file" } },
                    }
                ),
                (200, Encoding.UTF8.GetBytes("boom")),
            ]
        );
        var interfaces = new ContextInterfaces(new DotNetClockManager());
        var config = new ServerConfig { BaseUrl = backend.Address, ApiKey = "k" };
        using var server = new Server(interfaces, config, null, new HttpClientTransport(), null);

        var download = await server.CrashDumps.DownloadCrashDumpFiles(
            "game",
            "1",
            Path.Combine(_folder.Path, directory)
        );

        Assert.Equal(expected, download.ResultCode);
        place = OperatingSystem.IsWindows() ? place?.Replace(':', '_').Replace('/', '\\') : place;
        string[] found = Directory.GetFiles(_folder.Path, "*", SearchOption.AllDirectories);
        Assert.Equal(place == null ? [] : [Path.Combine(_folder.Path, "in", place)], found);
    }
}
