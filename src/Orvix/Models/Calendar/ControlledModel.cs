using System.Collections;

namespace PellamGames.Orvix
{
    /// <summary>The kinds of records that the backend's calendar switches.</summary>
    public enum ControlledModelName
    {
        [StrValue("Product")]
        Product = 0,

        [StrValue("ArenaManagement")]
        ArenaManagement = 1,

        [StrValue("Sale")]
        Sale = 2,

        [StrValue("GlobalMessage")]
        GlobalMessage = 3,

        [StrValue("GlobalConfiguration")]
        GlobalConfiguration = 4,

        [StrValue("ArenaInstance")]
        ArenaInstance = 5,

        [StrValue("SeasonInstance")]
        SeasonInstance = 6,
    }
}

namespace PellamGames.Orvix.Models
{
    /// <summary>Reads the records that the calendar switches.</summary>
    public static class ControlledModel
    {
        /// <summary>The record of this name, or null for a name that this version doesn't know.</summary>
        public static Model? FromValue(IDictionary map, ControlledModelName name) =>
            name switch
            {
                ControlledModelName.Product => Model.ToType<Product>(map),
                ControlledModelName.ArenaManagement => Model.ToType<ArenaType>(map),
                ControlledModelName.Sale => Model.ToType<Sale>(map),
                ControlledModelName.GlobalMessage => Model.ToType<GlobalMessage>(map),
                ControlledModelName.GlobalConfiguration => Model.ToType<GlobalConfiguration>(map),
                ControlledModelName.ArenaInstance => Model.ToType<ArenaInstance>(map),
                ControlledModelName.SeasonInstance => Model.ToType<SeasonInstance>(map),
                _ => null,
            };
    }
}
