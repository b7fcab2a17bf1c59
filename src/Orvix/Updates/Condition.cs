namespace PellamGames.Orvix;

/// <summary>How a member is compared.</summary>
public enum QueryOperator
{
    [StrValue("eq")]
    Eq = 0,

    [StrValue("gt")]
    Gt = 1,

    [StrValue("gte")]
    Gte = 2,

    [StrValue("lt")]
    Lt = 3,

    [StrValue("lte")]
    Lte = 4,

    [StrValue("ne")]
    Ne = 5,

    [StrValue("in")]
    In = 6,

    [StrValue("nin")]
    Nin = 7,

    [StrValue("exists")]
    Exists = 8,
}

/// <summary>How conditions are joined.</summary>
public enum LogicOperator
{
    [StrValue("and")]
    And = 0,

    [StrValue("or")]
    Or = 1,

    [StrValue("nor")]
    Nor = 2,
}

/// <summary>What a stored record must hold for an update to apply.</summary>
public abstract class Condition
{
    public abstract Dictionary<string, object?> CreateRequest();

    protected static Dictionary<string, object?> Request(string type, object? args) =>
        new() { ["type"] = type, ["args"] = args };
}

/// <summary>Compares one member, named by its dotted path.</summary>
public sealed class QueryCondition(string field, QueryOperator op, object? value) : Condition
{
    public string Field { get; } = field;
    public QueryOperator Op { get; } = op;
    public object? Value { get; } = value;

    public static QueryCondition Equals(string field, object? value) => new(field, QueryOperator.Eq, value);

    public static QueryCondition GreaterThan(string field, object? value) => new(field, QueryOperator.Gt, value);

    public static QueryCondition greaterThanEquals(string field, object? value) => new(field, QueryOperator.Gte, value);

    public static QueryCondition LessThan(string field, object? value) => new(field, QueryOperator.Lt, value);

    public static QueryCondition LessThanEquals(string field, object? value) => new(field, QueryOperator.Lte, value);

    public static QueryCondition NotEqual(string field, object? value) => new(field, QueryOperator.Ne, value);

    public static QueryCondition InList(string field, object? list) => new(field, QueryOperator.In, list);

    public static QueryCondition NotInList(string field, object? list) => new(field, QueryOperator.Nin, list);

    public static QueryCondition FieldExists(string field, bool exists) => new(field, QueryOperator.Exists, exists);

    public static string GetString(QueryOperator op) => TypeConverter.GetString(op) ?? "";

    public override Dictionary<string, object?> CreateRequest() =>
        Request(GetString(Op), new Dictionary<string, object?> { ["field"] = Field, ["value"] = Value });
}

/// <summary>Joins further conditions.</summary>
public sealed class LogicalCondition(LogicOperator op, List<Condition> conditions) : Condition
{
    public LogicalCondition(LogicOperator op, params Condition[] conditions)
        : this(op, conditions.ToList()) { }

    public LogicOperator Op { get; } = op;
    public List<Condition> Conditions { get; } = conditions;

    public LogicalCondition And(params Condition[] conditions) => new(LogicOperator.And, conditions);

    public LogicalCondition And(List<Condition> conditions) => new(LogicOperator.And, conditions);

    public LogicalCondition Or(params Condition[] conditions) => new(LogicOperator.Or, conditions);

    public LogicalCondition Or(List<Condition> conditions) => new(LogicOperator.Or, conditions);

    public LogicalCondition Nor(params Condition[] conditions) => new(LogicOperator.Nor, conditions);

    public LogicalCondition Nor(List<Condition> conditions) => new(LogicOperator.Nor, conditions);

    public static string GetString(LogicOperator op) => TypeConverter.GetString(op) ?? "";

    public override Dictionary<string, object?> CreateRequest() =>
        Request(GetString(Op), Conditions.Select(condition => condition.CreateRequest()).ToList());
}
