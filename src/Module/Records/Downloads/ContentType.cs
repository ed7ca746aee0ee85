namespace Pivran.DataRepository;

/// <summary>The tables whose rows can be downloaded. The home screens have an enum of the same name with other numbers.</summary>
public enum ContentType { Story, AudioBook, Lesson, Video }
