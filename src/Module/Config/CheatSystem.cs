using Pivran.Game.Helper;

namespace Pivran.Support.Cheat;

// The testers' switches, which are kept in the preferences. The menu that turns them is in App/QaMenu.
public sealed partial class CheatSystem
{
    public const string KEY_OPEN_LESSON = "GodMode_OpenLesson";
    public const string KEY_OPEN_DEBUG_VIEW = "GodMode_OpenDebugView";
    public const string KEY_SKIP_ACTIVITY_GAME = "GodMode_SkipActivitiGame";
    public const string KEY_SKIP_CASHBACK_API = "Cashback_SkipApi";

    /// <summary>The reading streak asks neither host nor server.</summary>
    public static bool _Cashback_SkipApi => CheckValue(KEY_SKIP_CASHBACK_API);

    public static bool CheckValue(string key) => SimpleStorageHelper.GetIntegerForKey(key) == 1;
}
