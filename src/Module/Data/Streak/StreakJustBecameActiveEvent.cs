namespace Pivran.Manager.CashbackCampaign;

/// <summary>The child has just met the day's goal.</summary>
public readonly record struct StreakJustBecameActiveEvent;
