using Pivran.Game.Helper;

namespace Pivran.Support.Cheat;

/// <summary>The testers' switches, which are kept in the preferences.</summary>
public static class CheatSystem
{
    public static bool CheckValue(string key) => SimpleStorageHelper.GetIntegerForKey(key) == 1;
}
