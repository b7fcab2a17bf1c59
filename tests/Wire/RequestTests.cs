using System.Collections;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using PellamGames.Orvix;
using PellamGames.Orvix.Exceptions;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Runners;
using PellamGames.Orvix.Transports;
using PellamGames.Orvix.Util;

namespace VexoGame.Tests.Wire;

/// <summary>What a request looks like on the wire, and what becomes of each kind of answer.</summary>
public class RequestTests
{
    static readonly object _broken = new { code = 500, msg = "broken" };

    [Fact]
    public async Task Failing_request_is_sent_four_times_and_every_time_alike()
    {
        using var server = new ScriptedServer((500, _broken), (500, _broken), (500, _broken), (200, new { id = "p" }));
        using var client = server.Connect();
        var options = new InventoryLoadOptions("LoadShards") { Fields = ["a b", "c"], Tags = ["shard"] };
        options.SetLocale("de");

        var answer = await client.DoRequest("/items", RequestMethod.Get, null, options, AuthType.ANONYMOUS);

        Assert.True(answer.IsSuccess);
        Assert.Equal(4, server.Requests.Count);
        foreach (var (verb, url, headers, body) in server.Requests)
        {
            Assert.Equal(("PUT", "/items?fields=a%20b&fields=c"), (verb, url));
            Assert.Equal("GET", headers["x-orvix-http-method"]);
            Assert.Equal("LoadShards", headers["x-orvix-game-state"]);
            Assert.Equal("de", headers["accept-language"]);
            Assert.Equal("Orvix-Vesk/1.47.0", headers["X-Orvix-User-Agent"]);
            Assert.Null(headers["X-Orvix-Access-Token"]);
            Assert.Equivalent(new Dictionary<object, object> { ["tags"] = new List<object> { "shard" } }, body);
        }
    }

    [Fact]
    public async Task Answers_that_say_why_are_not_asked_for_twice()
    {
        using var server = new ScriptedServer(
            (
                404,
                new
                {
                    code = 404,
                    msg = "no such item",
                    validations = new { item = "unknown" },
                    orvix_error = 0,
                }
            ),
            (532, new { return_code = 409, body = new { error = new { name = "NotEnoughCurrency" } } }),
            (201, null)
        );
        using var client = server.Connect();
        Task<OrvixResponse> Ask() => client.DoRequest("/x", RequestMethod.Post, null, null, AuthType.ANONYMOUS);

        var refused = await Assert.ThrowsAsync<RequestException>(Ask);
        Assert.Equal((404, "no such item"), (refused.StatusCode, refused.Errors!.Message));
        Assert.StartsWith("""no such item:({"item":"unknown"})""", refused.Message);
        var script = await Assert.ThrowsAsync<ServerSideCodeException>(Ask);
        Assert.Equal((true, 409), (script.IsSSCError, script.Response.ReturnCode));
        Assert.Null((await Ask()).Data);
        Assert.Equal(3, server.Requests.Count);
    }

    [Fact]
    public async Task Requests_carry_what_their_credentials_and_the_transport_add()
    {
        using var server = new ScriptedServer(
            (200, new { token = "t", in_queue = false }),
            (200, new { auth_token = new { token = "linked", type = "xb1" } }),
            (200, null)
        );
        using var client = server.Connect(config =>
            (config.EnvironmentId, config.DeviceFingerprint) = ("test", "Jörg's PC")
        );
        client.Transport.AddRequestHandler(new AuthenticationHandler(client));

        var linked = await client.Accounts.AuthLink(new AuthXB1SeriesX("secret"));

        Assert.Equal(("linked", AuthType.XB1), (linked!.Token, linked.Type));
        Assert.Equal("secret", server.Requests[1].Headers["authorization"]);
        Assert.Equal("test", server.Requests[1].Headers["X-Orvix-Environment-Id"]);

        var elsewhere = new AuthExternalOrvix("other", new AuthXB1SeriesX("other"));
        await client.Relationships.SyncMyPlatformRelationships(elsewhere);
        Assert.Equal("other", server.Requests[2].Headers["authorization"]);
        byte[] device = Encoding.Latin1.GetBytes(server.Requests[2].Headers["X-Orvix-Device-Fingerprint"]!);
        Assert.Equal("Jörg's PC", Encoding.UTF8.GetString(device)); // the listener takes every byte for a letter
    }

    [Fact]
    public async Task Session_that_expires_while_realtime_keeps_silent_is_renewed()
    {
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        var place = new { ws = $"ws://{silent.LocalEndpoint}" };
        var realtime = new { enabled = true, servers = new { eu = new { a = place } } };
        int logIns = 0;
        using var server = new ScriptedServer(request =>
        {
            if (request.Url != "/access")
                return request.Headers["X-Orvix-Access-Token"] == "2"
                    ? (200, new { id = "me" })
                    : (401, new { code = 401, orvix_error = (int)OrvixError.SessionExpired });
            if (++logIns > 1)
                silent.Stop(); // or the test would have to wait for it, too
            var me = new { id = "me" };
            return (
                200,
                new
                {
                    token = $"{logIns}",
                    in_queue = false,
                    configuration = new { realtime },
                    account = me,
                }
            );
        });
        using var client = server.Connect(config => config.RealtimeConfig = new() { UseSecureWebsockets = false });

        _ = client.Startup();
        await GameThread.Until(silent.Pending);

        Assert.Equal("me", (await client.Accounts.Load())!.Id);
        Assert.Equal(2, logIns);
    }

    /// <summary>So does a gateway while the server behind it starts anew.</summary>
    [Fact]
    public async Task Realtime_server_that_hangs_up_at_once_is_asked_again()
    {
        using var gateway = new TcpListener(IPAddress.Loopback, 0);
        gateway.Start();
        var place = new { ws = $"ws://{gateway.LocalEndpoint}" };
        var realtime = new { enabled = true, servers = new { eu = new { a = place } } };
        object logIn = new
        {
            token = "1",
            in_queue = false,
            configuration = new { realtime },
            account = new { id = new string('0', 24) },
        };
        using var server = new ScriptedServer((200, logIn));
        using var client = server.Connect(config =>
            (config.ApiKey, config.RealtimeConfig) = ("00", new() { UseSecureWebsockets = false })
        );

        _ = client.Startup();
        using var first = await Open();
        await first.GetStream().ReadExactlyAsync(new byte[1]); // who it is
        await first.GetStream().WriteAsync((byte[])[0x82, 6, 9, 1, 0, 0, 0, 0]); // "Come in"
        await GameThread.Until(() => client.Realtime.IsConnected);
        await client.Realtime.Disconnect();
        _ = client.Realtime.AutoConnect();
        using var second = await Open(0x88, 0); // "Goodbye"
        await GameThread.Until(gateway.Pending);

        async Task<TcpClient> Open(params byte[] frame)
        {
            var socket = await gateway.AcceptTcpClientAsync();
            using var reader = new StreamReader(socket.GetStream(), leaveOpen: true);
            string key = "";
            while (await reader.ReadLineAsync() is { Length: > 0 } line)
                if (line.StartsWith("Sec-WebSocket-Key: ", StringComparison.Ordinal))
                    key = line[19..];
            byte[] proof = SHA1.HashData(Encoding.ASCII.GetBytes(key + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11"));
            string head =
                "HTTP/1.1 101 Switching Protocols\r\nConnection: Upgrade\r\nUpgrade: websocket\r\n"
                + $"Sec-WebSocket-Accept: {Convert.ToBase64String(proof)}\r\n\r\n";
            await socket.GetStream().WriteAsync((byte[])[.. Encoding.ASCII.GetBytes(head), .. frame]);
            return socket;
        }
    }

    [Fact]
    public async Task Renewed_session_belongs_to_the_same_player()
    {
        using var server = new ScriptedServer(
            (200, new { token = "1", in_queue = false }),
            (401, new { code = 401, orvix_error = (int)OrvixError.SessionExpired }),
            (404, new { code = 404, msg = "not now" }),
            (200, new { token = "2", in_queue = false }),
            (200, new { id = "bob" })
        );
        using var client = server.Connect();
        await client.Startup(new AuthOrvixUser("bob", "secret"));

        await Assert.ThrowsAsync<RequestException>(() => client.Accounts.Load());
        Assert.Equal("bob", (await client.Accounts.Load())!.Id);

        var logIns = server.Requests.Where(sent => sent.Url == "/access").ToList();
        Assert.Equal(3, logIns.Count);
        Assert.All(logIns, sent => Assert.Equivalent(logIns[0].Body, sent.Body));
    }

    [Theory]
    [InlineData("asked")]
    [InlineData("answered")]
    [InlineData("read")]
    public async Task Log_in_that_is_overtaken_by_the_choice_of_another_player_gives_way(string moment)
    {
        Client? client = null;
        using var server = new ScriptedServer(request =>
        {
            if (request.Url != "/access")
                return (200, new { id = request.Headers["X-Orvix-Access-Token"] });
            bool isLate = !Encoding.UTF8.GetString(Model.ToBytes(request.Body)).Contains("dev-2");
            Reach("answered");
            return (200, new { token = isLate ? "one" : "two", in_queue = false });
        });
        using (client = server.Connect())
        {
            client.AccessOptions.HandlerMap["in_queue"] = _ => Reach("read");
            var logIn = client.Startup(new OrvixUUIDAuth("dev-1"));
            Reach("asked");
            await logIn;
            Assert.Equal("two", (await client.Accounts.Load())!.Id);
        }

        void Reach(string now)
        {
            if (now != moment)
                return;
            moment = "";
            client!.UseDefaultAuthentication(new OrvixUUIDAuth("dev-2"));
        }
    }

    [Fact]
    public async Task Game_server_hears_why_it_has_no_realtime_channel()
    {
        using var server = new ScriptedServer((200, null));
        var config = new ServerConfig { BaseUrl = server.Address, RealtimeConfig = new() };
        var interfaces = new ContextInterfaces(new DotNetClockManager());
        using var gameServer = new Server(interfaces, config, null, new HttpClientTransport(), null);
        var failure = await Assert.ThrowsAsync<RealtimeException>(() => gameServer.ConnectRealtime("1", "ring"));
        Assert.Equal("Client has not started", failure.Message);
    }

    [Fact]
    public async Task What_would_name_another_endpoint_is_refused_in_a_path_and_sent_in_a_query()
    {
        using var server = new ScriptedServer(
            (200, new { token = "t", in_queue = false }),
            (200, null),
            (200, null),
            (200, null)
        );
        using var client = server.Connect();

        await Assert.ThrowsAsync<InvalidOperationException>(() => client.Profiles.BulkLoadProfilesByAccountId([]));
        await Assert.ThrowsAsync<ArgumentException>(() => client.Profiles.BulkLoadProfilesByAccountId([".."]));
        foreach (string name in (string[])["", "..", "a &#"])
            await client.Accounts.CheckUsername(name);

        Assert.Equal(["", "..", "a%20%26%23"], server.Requests.Skip(1).Select(sent => sent.Url.Split("?username=")[1]));
    }

    [Fact]
    public async Task Address_of_the_backend_may_end_in_a_slash()
    {
        using var server = new ScriptedServer((200, null));
        using var client = server.Connect(config => config.BaseUrl += "/");
        await client.DoRequest("/a", RequestMethod.Get, null, null, AuthType.ANONYMOUS);
        Assert.Equal("/a", server.Requests[0].Url);
    }

    [Fact]
    public async Task Options_hold_further_options_and_go_on_where_a_path_has_a_query()
    {
        using var server = new ScriptedServer((200, null));
        using var client = server.Connect();
        var options = new ArenasParticipantPageListOptions
        {
            Fields = null,
            FieldOptions = new()
            {
                Fields = null,
                ParticipantAccountField = ["id"],
                ParticipantProfileField = null,
            },
        };
        await client.DoRequest("/a?b=c", RequestMethod.Get, null, options, AuthType.ANONYMOUS);
        Assert.Equal("/a?b=c&participant_account_fields=id&page=1&count=25", server.Requests[0].Url);
    }

    [Fact]
    public async Task Content_keeps_its_keys_and_its_type()
    {
        using var server = new ScriptedServer((200, null), (200, null));
        using var client = server.Connect();
        var numbered = new Dictionary<int, string> { [7] = "a" };
        var options = new Options("Numbers").SetBodyOptions("more", true);
        await client.DoRequest("/x", RequestMethod.Post, numbered, options, AuthType.ANONYMOUS);
        var picture = new OrvixRequest("/x", RequestMethod.Post, new byte[] { 1, 2 }, null, AuthType.ANONYMOUS);
        picture.Headers["ContentType"] = "image/png";
        await client.DoRequest(picture);

        Assert.Equivalent(new Dictionary<object, object> { [7L] = "a", ["more"] = true }, server.Requests[0].Body);
        Assert.Equal([1, 2], (byte[])server.Requests[1].Body!);
        Assert.Equal("image/png", server.Requests[1].Headers["Content-Type"]);
    }

    [Fact]
    public async Task Answer_may_take_its_time_but_not_stand_still()
    {
        var time = new ManualTime();
        Func<Stream, Task> slowly = async body =>
        {
            foreach (int seconds in new[] { 20, 20, 30 })
            {
                int before = time.Settings;
                await body.WriteAsync(new byte[10]);
                await GameThread.Until(() => time.Settings > before);
                time.Pass(TimeSpan.FromSeconds(seconds));
            }
        };
        using var server = new ScriptedServer((200, slowly));
        using var client = server.Connect(time: time);
        var request = client.DoRequest("/x", RequestMethod.Get, authType: AuthType.ANONYMOUS);
        await Assert.ThrowsAsync<TimeoutException>(() => request.WaitAsync(TimeSpan.FromSeconds(10)));
        // Once for the request, and once for each piece.
        Assert.Equal(4, time.Settings);
    }

    [Fact]
    public async Task Attached_file_is_whole_however_often_it_is_sent()
    {
        using var server = new ScriptedServer(
            (200, new { token = "t", in_queue = false }),
            (500, _broken),
            (200, null),
            (200, null)
        );
        using var client = server.Connect();
        using var replay = new MemoryStream([1, 2]);
        await client.Profiles.CreateFileAttachment(CreateAttachementRequest.FromStream(replay, "replay", "x/replay"));
        await client.Profiles.CreateFileAttachment(
            CreateAttachementRequest.FromObject(new { wins = 3 }, "score", "x/score")
        );

        var files = server.Requests.Skip(1).Select(sent => ((IDictionary)sent.Body!)["content"]);
        Assert.Equal("""[[1,2],[1,2],{"wins":3}]""", Json.Serialize(files));
    }

    [Fact]
    public void Request_shows_its_length_in_a_log_and_no_password()
    {
        var request = new OrvixRequest("/access", RequestMethod.Post, new { password = "secret" });
        Assert.Equal("Post:/access - 20 bytes", request.ToString());
    }

    [Fact]
    public async Task Token_is_kept_until_it_expires()
    {
        var past = new DateTime(2020, 1, 1, 0, 0, 0, DateTimeKind.Utc);
        using var server = new ScriptedServer(
            (200, new { token = "old", expires_at = past }),
            (200, new { token = "new" })
        );
        using var client = server.Connect();
        var auth = new OrvixUUIDAuth("dev-1");
        Assert.Equal("old", (await client.GenerateAuthToken(auth)).Token);
        Assert.Equal("new", (await client.GenerateAuthToken(auth)).Token);
        Assert.Equal("new", (await client.GenerateAuthToken(auth)).Token);
    }

    [Fact]
    public async Task Batch_brings_each_caller_its_own_answer()
    {
        using var server = new ScriptedServer(
            (200, new { token = "t", in_queue = false }),
            (
                200,
                new
                {
                    responses = new object[]
                    {
                        new { status_code = 200, body = new { id = "me", account_id = "a" } },
                        new { status_code = 404, body = new { code = 404, msg = "gone" } },
                    },
                }
            )
        );
        using var client = server.Connect();
        var batch = client.Batches.CreateBatch();
        var profile = batch.AddRequest(context => context.Profiles.Load(new FieldsOptions()));
        var account = batch.AddRequest(context => context.Accounts.Load());

        var failure = await Assert.ThrowsAsync<RequestException>(() => batch.Execute(new BatchOptions("Both")));

        Assert.Contains("/accounts/me", failure.Message);
        Assert.Equal("a", profile.Value!.AccountId);
        Assert.Equal("gone", account.Error!.Message);
        Assert.Equal(("PUT", "/batch"), (server.Requests[1].Verb, server.Requests[1].Url));
    }

    [Fact]
    public async Task Batch_holds_at_once_what_options_send_to_it()
    {
        using var server = new ScriptedServer(
            (200, new { token = "t", in_queue = false }),
            (200, new { responses = Enumerable.Repeat(new { status_code = 200, body = new { id = "me" } }, 10) })
        );
        using var client = server.Connect();
        client.Runner = new SyncronizationContextRunner(new SynchronizationContext());
        var batch = client.Batches.CreateBatch();
        var options = new FieldsOptions { Batch = batch };
        var profiles = Enumerable.Range(0, 10).Select(_ => client.Profiles.Load(options)).ToList();
        Assert.Equal(10, ((IList)batch.ToDictionary()["requests"]!).Count);

        await batch.Execute(new BatchOptions());
        Assert.All(await Task.WhenAll(profiles), profile => Assert.Equal("me", profile!.Id));
    }

    [Fact]
    public async Task Answer_that_cannot_be_read_takes_no_other_of_its_batch_along()
    {
        using var server = new ScriptedServer(
            (200, new { token = "t", in_queue = false }),
            (
                200,
                new
                {
                    responses = new object[]
                    {
                        new { status_code = 200, body = new { updated_at = "x" } },
                        new { status_code = 200, body = new { id = "me" } },
                    },
                }
            )
        );
        using var client = server.Connect();
        var batch = client.Batches.CreateBatch();
        batch.AddRequest(context => context.Profiles.Load());
        var account = batch.AddRequest(context => context.Accounts.Load());

        await Assert.ThrowsAsync<InvalidOperationException>(() => batch.Execute(new BatchOptions()));
        Assert.Equal("me", account.Value!.Id);
    }
}
