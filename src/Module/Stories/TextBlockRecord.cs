namespace Pivran.Course;

/// <summary>How the child read one text block aloud: the speech service's score, and the recording.</summary>
public sealed record TextBlockRecord(float Score, AudioClip? RecordedClip);
