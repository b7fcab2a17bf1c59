using VexoGame.Player;
using VexoGame.UI;

namespace VexoGame.Screens.Bag;

/// <summary>The orders that a bag can be looked through in.</summary>
public enum ESortingBy
{
    Latest,
    Type,
    NameDescending,
    NameAscending,
    MostAmount,
    LessAmount,
}

/// <summary>What the orders are called, and what they do.</summary>
static class Orders
{
    extension(ESortingBy order)
    {
        public string TextId =>
            order switch
            {
                ESortingBy.Latest => "Order_By_Latest",
                ESortingBy.Type => "Order_By_Type",
                ESortingBy.NameDescending => "Name_Desc",
                ESortingBy.NameAscending => "Name_Asc",
                ESortingBy.MostAmount => "Order_By_Amount_Desc",
                _ => "Order_By_Amount_Asc",
            };
    }

    /// <summary>Names count as the player reads them. What is equal stays in its order.</summary>
    public static IReadOnlyList<UserInventoryItem> SortedBy(this IEnumerable<UserInventoryItem> items, ESortingBy order)
    {
        static string Name(UserInventoryItem item) => Kit.Loc(item.SingularNameLocId);
        return
        [
            .. order switch
            {
                ESortingBy.Latest => items.OrderByDescending(item => item.UpdatedAt ?? DateTime.MinValue),
                ESortingBy.Type => items.OrderBy(item => item.Category),
                ESortingBy.NameDescending => items.OrderByDescending(Name, StringComparer.CurrentCultureIgnoreCase),
                ESortingBy.NameAscending => items.OrderBy(Name, StringComparer.CurrentCultureIgnoreCase),
                ESortingBy.MostAmount => items.OrderByDescending(item => item.Amount),
                _ => items.OrderBy(item => item.Amount),
            },
        ];
    }
}
