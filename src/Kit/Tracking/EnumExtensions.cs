/*
 * Turns tracking enum values into the text that analytics receives. An overload spells out the
 * values that need special text and leaves the others to LowerCase, which works from the member's
 * name, so renaming a member can change what is sent.
 */
namespace Pivran.Model.EventTracking;

/// <summary>The exact texts under which the host's analytics stores know the tracking enums.</summary>
public static class EnumExtensions
{
    public static string ToEventString(this LessonType value) => LowerCase(value);

    public static string ToEventString(this StoryTask value) => LowerCase(value);

    public static string ToEventString(this StoryType value) => LowerCase(value);

    public static string ToEventString(this ContentType value) => LowerCase(value);

    public static string ToEventString(this AnswerSource value) => LowerCase(value);

    /// <summary>
    /// None goes out as the word "null", whereas LoadingSource.None goes out as "none".
    /// </summary>
    public static string ToEventString(this DownloadType value) => value == DownloadType.None ? "null" : LowerCase(value);

    /// <summary>
    /// A new name of several words needs its own arm, or the words run together: ListenAllFromHome
    /// would become "listenallfromhome".
    /// </summary>
    public static string ToEventString(this LearnSource value) => value switch
    {
        LearnSource.ListenAllFromHome => "listen_all_from_home",
        LearnSource.FavoriteFromSearch => "favorite_from_search",
        LearnSource.RecentFromSearch => "recent_from_search",
        LearnSource.TopicFromSearch => "topic_from_search",
        LearnSource.KeywordFromSearch => "keyword_from_search",
        LearnSource.SearchNoKeyWord => "search_no_keyword",
        _ => LowerCase(value),
    };

    public static string ToEventString(this LoadingSource value) => value switch
    {
        LoadingSource.AddCardSuccess => "add_card_success",
        LoadingSource.LeaveContactSuccess => "leave_contact_success",
        _ => LowerCase(value),
    };

    /// <summary>
    /// Invariant casing keeps the text independent of the device's language. A value without a name
    /// yields its number.
    /// </summary>
    static string LowerCase(Enum value) => value.ToString().ToLowerInvariant();
}
