using System.Diagnostics.CodeAnalysis;
using VexoGame.Core;
using VexoGame.Rules;

namespace VexoGame.UI;

/// <summary>Which class draws which page.</summary>
public sealed class UIScreenDatabase(IReadOnlyDictionary<EScreenNames, Type> pages)
{
    /// <summary>Every page class of the game that carries a <see cref="PageAttribute"/>.</summary>
    public UIScreenDatabase()
        : this(Marked.With<PageAttribute>().ToDictionary(found => found.Mark.Screen, found => found.Class)) { }

    public IEnumerable<EScreenNames> Screens => pages.Keys;

    public bool TryCreate(EScreenNames screen, [NotNullWhen(true)] out AbstractPage? page)
    {
        page = pages.TryGetValue(screen, out var type) ? (AbstractPage)Activator.CreateInstance(type)! : null;
        return page != null;
    }

    public bool IsPopup(EScreenNames screen) =>
        pages.GetValueOrDefault(screen)?.IsAssignableTo(typeof(ModalBase)) == true;

    public EScreenNames IdOf<T>()
        where T : AbstractPage => pages.First(pair => pair.Value == typeof(T)).Key;
}
