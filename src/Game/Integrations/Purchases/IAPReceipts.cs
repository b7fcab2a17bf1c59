using VexoGame.Base;

namespace VexoGame.Integrations.Purchases;

/// <summary>
/// The receipt of a shop: a JSON text with a payload, in which lies another one with the record of the purchase.
/// </summary>
public static class IAPReceipts
{
    public static string Write(string store, string purchaseToken)
    {
        string record = Json.Encode(new JsonMap { ["purchaseToken"] = purchaseToken });
        string payload = Json.Encode(new JsonMap { ["json"] = record, ["signature"] = "" });
        return Json.Encode(
            new JsonMap
            {
                ["Store"] = store,
                ["TransactionID"] = purchaseToken,
                ["Payload"] = payload,
            }
        );
    }

    /// <exception cref="FormatException">There is none in it.</exception>
    public static string ReadPurchaseToken(string receipt)
    {
        string payload = Json.DecodeMap(receipt).Text("Payload");
        string token = Json.DecodeMap(Json.DecodeMap(payload).Text("json")).Text("purchaseToken");
        return token != "" ? token : throw new FormatException("The receipt names no purchase.");
    }
}
