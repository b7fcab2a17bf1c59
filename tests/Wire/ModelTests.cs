using System.Buffers;
using System.IO.Pipelines;
using System.Text.Json;
using System.Text.Json.Nodes;
using PellamGames.Orvix;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Util;

namespace VexoGame.Tests.Wire;

public class ModelTests
{
    [Theory]
    [InlineData(typeof(int), 5L, 5)]
    [InlineData(typeof(int?), 5L, 5)]
    [InlineData(typeof(double?), 5L, 5.0)]
    [InlineData(typeof(int), 2.5, 2)]
    [InlineData(typeof(int), 3.5, 4)]
    [InlineData(typeof(int), "12", 12)]
    [InlineData(typeof(bool), 1L, true)]
    [InlineData(typeof(string), 7L, "7")]
    public void Scalars_take_the_type_that_a_record_wants(Type type, object wire, object expected) =>
        Assert.Equal(expected, Model.ToType(type, wire));

    [Fact]
    public void Date_in_a_text_is_read_as_UTC_like_all_others() =>
        Assert.Equal("2026-01-01T00:00:00.0000000Z", $"{Model.ToType<DateTime>("2026-01-01T02:00:00+02:00"):o}");

    [Fact]
    public void Record_that_a_web_service_hands_on_leaves_its_client_behind()
    {
        using var server = new ScriptedServer();
        using var client = server.Connect();
        var record = Model.ToType<EntityModel>(Decoded(new { id = "1" }), client);
        Assert.Contains("\"Id\":\"1\"", JsonSerializer.Serialize(record));
    }

    [Fact]
    public async Task Record_is_read_from_a_stream_that_cannot_go_back()
    {
        var body = new ReadOnlySequence<byte>(Model.ToBytes(new { id = "1" }));
        var record = new EntityModel();
        await record.MergeAsync(PipeReader.Create(body).AsStream());
        Assert.Equal("1", record.Id);
    }

    [Theory]
    [InlineData(typeof(int), 5_000_000_000)]
    [InlineData(typeof(int), "x")]
    [InlineData(typeof(Account), 5L)]
    public void What_does_not_fit_is_an_error_that_names_both_types(Type type, object wire)
    {
        var error = Assert.Throws<InvalidOperationException>(() => Model.ToType(type, wire));
        Assert.Equal($"Conversion not supported from {wire.GetType().FullName} To {type.FullName}", error.Message);
    }

    [Fact]
    public void What_does_not_fit_into_a_record_is_an_error_that_leads_to_the_member()
    {
        object wire = Decoded(new { shelf = new { owner = new { account = new { created_at = "x" } } } });
        var error = Assert.Throws<InvalidOperationException>(() => Model.ToType<Shelf>(wire));
        Assert.Equal("It was for EntityModel.CreatedAt.", error.InnerException!.Message);
    }

    [Fact]
    public void Record_is_filled_by_its_keys_and_keeps_what_a_map_leaves_out()
    {
        var wire = Decoded(
            new
            {
                id = "1",
                shelf = new { label = "top", owner = new { account = new { id = "a" } } },
                mode = "desc",
                modes = new[] { "asc", "?" },
                sizes = new[] { 1, 2 },
                counts = new { a = 1 },
            }
        );
        var record = Model.ToType<Shelf>(wire)!;
        Assert.Same(wire, record.RawData);
        Assert.Equal(("1", "top", "a", Sort.Descending), (record.Id, record.Label, record.Owner?.Id, record.Mode));
        Assert.Equal([Sort.Ascending, Sort.Default], record.Modes!);
        Assert.Equal([1, 2], record.Sizes!);
        Assert.Equal(1, record.Counts!["a"]);

        record.Merge(Decoded(new { shelf = new { label = (string?)null }, mode = (string?)null }));
        Assert.Equal(("1", null, Sort.Default), (record.Id, record.Label, record.Mode));
    }

    [Fact]
    public void Map_form_holds_what_may_be_sent()
    {
        var record = new Shelf
        {
            Id = "1",
            Label = "top",
            Owner = new EntityModel(),
            Mode = Sort.Ascending,
        };
        var map = record.ToDictionary();
        Assert.Equal(["shelf", "mode", "modes", "sizes", "counts"], map.Keys);
        Assert.Equal("asc", map["mode"]);
        var shelf = (Dictionary<string, object?>)map["shelf"]!;
        Assert.Equal(["label", "owner"], shelf.Keys);
        Assert.Empty((Dictionary<string, object?>)((Dictionary<string, object?>)shelf["owner"]!)["account"]!);
    }

    [Fact]
    public void Object_that_leads_back_to_itself_is_refused() =>
        Assert.Throws<InsufficientExecutionStackException>(() => Model.ToBytes(new JsonObject { ["title"] = "x" }));

    [Fact]
    public void Updates_and_conditions_become_the_maps_that_the_backend_reads()
    {
        var update = new ModelUpdate<Shelf>()
            .Set(shelf => shelf.Counts!["a"], 5)
            .Push(shelf => shelf.Sizes, 1)
            .Pop(shelf => shelf.Data!["list"])
            .Set(shelf => shelf.Mode, Sort.Descending);
        update.Remove("b");
        update.Condition = new LogicalCondition(
            LogicOperator.And,
            QueryCondition.Equals("c", 3),
            QueryCondition.FieldExists("d", false)
        );
        Assert.Equal(
            """{"_model_update":true,"operations":[["set","counts.a",5],["push","sizes",1],["pop","data.list",null],["set","mode","desc"],["unset","b",null]],"conditions":"""
                + """{"type":"and","args":[{"type":"eq","args":{"field":"c","value":3}},"""
                + """{"type":"exists","args":{"field":"d","value":false}}]}}""",
            Json.Serialize(Model.ToData(update))
        );
        Assert.Throws<InvalidOperationException>(() => new ModelUpdate<Shelf>().Push(shelf => shelf.Unnamed, 1));
    }

    [Fact]
    public void Value_of_several_forms_fills_the_property_of_its_form()
    {
        var hello = new Localize("hello", "Hello", [], "Hallo");
        var wire = Decoded(
            new
            {
                name = hello,
                description = hello,
                visible = new CalendarControlled(false, true),
                available_for_purchase = true,
                prices = new object[]
                {
                    new { backend_name = "apple-service", item_id = "gem" },
                    new { backend_name = "barter" },
                    new { backend_name = "steam-mtx", currencies = new { EUR = 199 } },
                },
            }
        );
        var product = Assert.IsType<Product>(ControlledModel.FromValue(wire, ControlledModelName.Product));
        Assert.Equal((null, "Hallo"), (product.Name, product.NameLocalization?.Rendered));
        Assert.Equal(("Hallo", "Hallo"), (product.Description, product.DescriptionLocalization?.Rendered));
        Assert.Equal((true, false), (product.Visible, product.VisibleCalendarControlled?.Default));
        Assert.Equal((true, null), (product.AvailableForPurchase, product.AvailableForPurchaseCalendarControlled));
        Assert.Equal("gem", Assert.IsType<ApplePriceConfiguration>(product.Prices[0]).ItemId);
        Assert.Null(product.Prices[1]);
        Assert.Equal(199L, Assert.IsType<SteamMTXPriceConfiguration>(product.Prices[2]).Currencies!["EUR"]);

        var broken = Decoded(new { enabled = new CalendarControlled(false, "yes") });
        Assert.Throws<InvalidCastException>(() => ControlledModel.FromValue(broken, ControlledModelName.Sale));
    }

    [Theory]
    [InlineData(ControlledModelName.ArenaManagement, typeof(ArenaType))]
    [InlineData(ControlledModelName.Sale, typeof(Sale))]
    [InlineData(ControlledModelName.GlobalMessage, typeof(GlobalMessage))]
    [InlineData(ControlledModelName.GlobalConfiguration, typeof(GlobalConfiguration))]
    [InlineData(ControlledModelName.ArenaInstance, typeof(ArenaInstance))]
    [InlineData(ControlledModelName.SeasonInstance, typeof(SeasonInstance))]
    [InlineData((ControlledModelName)7, null)]
    public void Calendar_names_the_record_that_it_switches(ControlledModelName name, Type? record)
    {
        var wire = Decoded(
            new
            {
                on_activate = new { content = "Go!" },
                tiers = new[] { new { distribution = new { type = "most_full_group" } } },
                state = "building",
                enabled = true,
            }
        );
        Assert.Equal(record, ControlledModel.FromValue(wire, name)?.GetType());
    }

    /// <summary>As it comes from the wire.</summary>
    static Dictionary<object, object?> Decoded(object value) =>
        (Dictionary<object, object?>)BinaryPacker.decode(Model.ToBytes(value))!;

    sealed class Shelf : EntityModel
    {
        [Key("shelf", "label")]
        public string? Label { get; set; }

        [Key("shelf", "owner", "account")]
        public EntityModel? Owner { get; set; }

        [Key("mode")]
        public Sort Mode { get; set; }

        [Key("modes")]
        public List<Sort>? Modes { get; set; }

        [Key("sizes")]
        public List<int>? Sizes { get; set; }

        [Key("counts")]
        public Dictionary<string, int>? Counts { get; set; }

        public List<int>? Unnamed { get; set; }
    }
}
