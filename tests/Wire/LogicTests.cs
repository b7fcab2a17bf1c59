using PellamGames.Orvix;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Util;

namespace VexoGame.Tests.Wire;

/// <summary>What the logic of a realtime session makes of the backend's messages.</summary>
public sealed class LogicTests
{
    const LogicType Chat = LogicType.LobbyChat;
    const LogicType Advanced = LogicType.ClanAdvancedChat;

    const string History = """{"cmd":"init","messages":[{"msg":"a"},{"msg":"b"}]}""";
    const string Said = """{"cmd":"msg","msg":{"msg":"c"}}""";
    const string Users = """{"cmd":"init","messages":[{"msg":"a"}],"users":[{"client":{"id":"u"},"data":{"x":1}}]}""";
    const string Direct = """{"cmd":"direct-msg","data":{"msg":"d"}}""";
    const string ToAll = """{"cmd":"broadcast-msg","data":{"msg":"e"}}""";
    const string Change = """{"cmd":"update-user-data","account_id":"u","data":{"y":2}}""";
    const string State = """{"cmd":"init","data":{"a":{"y":2},"b":3}}""";
    const string Update = """{"cmd":"update","data":{"a":{"x":1}}}""";

    [Theory]
    [InlineData(Chat, new[] { History, Said }, "b c", "init msg")]
    [InlineData(Chat, new[] { Direct }, "", "")]
    [InlineData(Advanced, new[] { Users, Direct, ToAll }, """d e u{"x":1}""", "init direct broadcast")]
    [InlineData(Advanced, new[] { Users, Change, Said }, """a c u{"y":2}""", "init user msg")]
    [InlineData(Advanced, new[] { Change }, "", "")]
    [InlineData(LogicType.Match, new[] { State, Update }, """{"a":{"x":1},"b":3}""", "match match")]
    [InlineData(LogicType.Match, new[] { Update, """{"cmd":"init","data":1}""" }, """{"a":{"x":1}}""", "match")]
    [InlineData(LogicType.Party, new[] { State, """{"cmd":"init","data":{"c":4}}""" }, """{"c":4}""", "party party")]
    public void Message_is_kept_whether_or_not_somebody_listens(
        LogicType type,
        string[] messages,
        string kept,
        string told
    )
    {
        using var server = new ScriptedServer();
        using var client = server.Connect();
        var heard = new List<string>();
        foreach (bool listens in (bool[])[false, true])
        {
            var logic = RealtimeLogicFactory.Create(client.Realtime.CreateSession($"{listens}"), type)!;
            (logic as ChatLogic)?.MaxCacheMessage = 2;
            (logic as AdvanceChatLogic)?.MaxCacheMessage = 2;
            if (listens)
                Listen(logic, heard.Add);

            foreach (string message in messages)
                logic.OnMessageObjectReceived(BinaryPacker.decode(BinaryPacker.encode(Base.Json.DecodeMap(message))));

            Assert.Equal(kept, string.Join(' ', Kept(logic)));
        }
        Assert.Equal(told, string.Join(' ', heard));
    }

    static void Listen(IRealtimeLogic logic, Action<string> hear)
    {
        switch (logic)
        {
            case ChatLogic chat:
                ListenToChat(chat);
                break;
            case AdvanceChatLogic chat:
                ListenToChat(chat);
                chat.DirectMessageReceived += (_, _) => hear("direct");
                chat.BroadcastMessageReceived += (_, _) => hear("broadcast");
                chat.UserDataUpdated += (_, _) => hear("user");
                break;
            case MatchLogic match:
                match.MatchUpdated += _ => hear("match");
                break;
            case PartyLogic party:
                party.PartyUpdated += _ => hear("party");
                break;
        }

        void ListenToChat<T>(BaseChatLogic<T> chat)
            where T : Model
        {
            chat.Initialized += (_, _) => hear("init");
            chat.ChatMessageReceived += (_, _) => hear("msg");
        }
    }

    static IEnumerable<string?> Kept(IRealtimeLogic logic) =>
        logic switch
        {
            ChatLogic chat => chat.Messages.Select(said => said.Message),
            AdvanceChatLogic chat => chat
                .Messages.Select(said => said.Message)
                .Concat(chat.Users.Select(user => user.AccountId + Json.Serialize(user.Data))),
            _ => [Json.Serialize(((SharedStateLogic)logic).RawData)],
        };
}
