namespace Pivran.Config;

// The part that the host tells. The rest is in Data/Streak.
public static partial class CashbackData
{
    public static bool HasSubmittedClaimCashbackForm { get; set; }
}
