namespace Orvo.Shop;

/// <summary>The codes in which the store and the shop's requests tell how a step of a purchase has ended.</summary>
static class PurchaseCode
{
    public const long Unreadable = -1;

    /// <summary>The store could not note the payment, and so has not taken it.</summary>
    public const long NotKept = -2;

    public const long Ok = 0;
    public const long Cancelled = 1;
    public const long NothingPending = 2;
    public const long NoResponse = 1011;

    /// <summary>The product was paid for and has not been delivered.</summary>
    public const long Pending = 1701;

    public const long UnknownProduct = 1901;
    public const long OverLimit = 10001;
    public const long NetworkError = 20001;
    public const long TimeOut = 20002;

    /// <param name="say">Finds the text of a key.</param>
    /// <returns>The words for the player. Null for codes that need no dialog of the shop's.</returns>
    public static string? MessageOf(long code, Func<string, string> say) => code switch
    {
        Ok or Cancelled or NothingPending or 3 or Pending or NetworkError or TimeOut => null,
        1001 or 1002 => say("UNITY_CLIENT_ERROR_IAB_ERROR"),
        NoResponse or 1012 or 1101 or 1102 => say("UNITY_CLIENT_ERROR_IAB_ERROR_NORESPONS"),
        1103 or 1201 or 1301 or 1401 or 1501 or 1601 or 1602 or 1702 or 1703 or 1801 or UnknownProduct or 1902 or 9000 or 9001 or 9002 =>
            $"{say("IDS_APP_ERROR_NOT_RECORD_ON_MS_ARTICLE")}({code})",
        NotKept => say("SHOP_PAYMENT_NOT_KEPT"),
        OverLimit => say("IDS_APP_ERROR_OVER_LIMIT"),
        _ => say("IDS_APP_ERROR_SERVER"),
    };
}
