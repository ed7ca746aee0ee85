namespace Pivran.Model.EventTracking;

public enum LessonType { Stories, Videos, Audiobooks, Lessons }

public enum LearnSource
{
    Home, ListenAllFromHome, FavoriteFromSearch, RecentFromSearch, TopicFromSearch, KeywordFromSearch,
    SearchNoKeyWord, Downloaded,
}

public enum StoryTask { Read, Play, Record }

public enum LoadingSource { None, Onboarding, AddCardSuccess, LeaveContactSuccess }

/// <summary>The values of the content items' story type; generated stories (6) have no name here and are sent as "6".</summary>
public enum StoryType { Static = 1, Animation = 2, Icon = 3, AI = 4, Video = 5, AnimationSpine = 7 }

public enum ContentType { Free, Paid }

public enum AnswerSource { Child, System }

public enum DownloadType { Background, Manual, None }

/// <summary>Where the host is to forward an event: to the data stream, to the attribution service, or to both.</summary>
[Flags]
public enum EventTrackingType { None = 0, Kinesis = 1, Airbridge = 2, Both = Kinesis | Airbridge }
