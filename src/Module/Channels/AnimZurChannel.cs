namespace Pivran.UI.Lesson;

public enum eAnimZurStatus { FlyIn = 1, FlyOut = 2, FlyInComplete = 3, FlyOutComplete = 4, Idle = 5 }

/// <summary>Between the lesson home and the map's mascot. The data of a flight is the lesson's index on the map.</summary>
public readonly record struct AnimZurChannel(object? Data, eAnimZurStatus Status)
{
    public AnimZurChannel(eAnimZurStatus status) : this(null, status) { }
}
