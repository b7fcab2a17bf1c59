using System.Reflection;

namespace VexoGame.Core;

/// <summary>
/// The classes that carry an attribute. Pages and scenes register this way: a new one is a new file,
/// and no list has to know of it.
/// </summary>
public static class Marked
{
    public static IEnumerable<(Type Class, T Mark)> With<T>()
        where T : Attribute =>
        from type in typeof(Marked).Assembly.GetTypes()
        let mark = type.GetCustomAttribute<T>(inherit: false)
        where mark != null
        select (type, mark);
}
