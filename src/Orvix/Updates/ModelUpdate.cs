using System.Linq.Expressions;
using System.Reflection;

namespace PellamGames.Orvix.Models;

/// <summary>Changes a stored record, if its content meets the condition.</summary>
public class ModelUpdate : CommandList
{
    public Condition? Condition { get; set; }

    public override object ConvertToRequest()
    {
        var request = new Dictionary<string, object?> { ["_model_update"] = true, ["operations"] = Operations() };
        if (Condition != null)
            request.Add("conditions", Condition.CreateRequest());
        return request;
    }
}

/// <summary>Changes a stored record, or makes it.</summary>
public sealed class ModelUpsert : CommandList
{
    public override object ConvertToRequest() =>
        new Dictionary<string, object?> { ["_model_update"] = true, ["operations"] = Operations() };
}

/// <summary>
/// Changes a record whose members are selected in code: <c>Set(profile => profile.Data["avatar"], id)</c>.
/// </summary>
public sealed class ModelUpdate<T> : ModelUpdate
{
    public ModelUpdate<T> Set<V>(Expression<Func<T, V>> member, V value) => Add(() => Set(PathOf(member.Body), value));

    public ModelUpdate<T> Inc<V>(Expression<Func<T, V>> member, V amount) =>
        Add(() => Inc(PathOf(member.Body), amount));

    public ModelUpdate<T> Remove<V>(Expression<Func<T, V>> member) => Add(() => Remove(PathOf(member.Body)));

    public ModelUpdate<T> Push<V>(Expression<Func<T, V>> list, object? value) =>
        Add(() => Push(PathOf(list.Body), value));

    public ModelUpdate<T> Pop<V>(Expression<Func<T, V>> list) => Add(() => Pop(PathOf(list.Body)));

    ModelUpdate<T> Add(Action command)
    {
        command();
        return this;
    }

    /// <summary>The wire keys along a chain of members and indexers, joined by dots.</summary>
    static string PathOf(Expression? selection) =>
        selection switch
        {
            ParameterExpression => "",
            UnaryExpression { NodeType: ExpressionType.Convert } conversion => PathOf(conversion.Operand),
            ConstantExpression constant => $"{constant.Value}",
            MemberExpression member => Join(
                member.Expression,
                member.Member.GetCustomAttribute<KeyAttribute>()?.Key
                    ?? throw new InvalidOperationException($"missing Key Attribute on {member.Member.Name}")
            ),
            BinaryExpression { NodeType: ExpressionType.ArrayIndex } index => Join(index.Left, ValueOf(index.Right)),
            MethodCallExpression { Method.Name: "get_Item" } index => index.Arguments is [var key]
                ? Join(index.Object, ValueOf(key))
                : throw new NotSupportedException($"indexer expression not supported {index}"),
            _ => throw new NotSupportedException($"expression not supported {selection}"),
        };

    static string Join(Expression? parent, string key) =>
        PathOf(parent) is { Length: > 0 } path ? $"{path}.{key}" : key;

    static string ValueOf(Expression key) =>
        $"{Expression.Lambda<Func<object>>(Expression.Convert(key, typeof(object))).Compile()()}";
}
