using Pivran.Support.Tutoring;

namespace Pivran.Course;

public enum StateStatus
{
    None,

    /// <summary>Enter the named state.</summary>
    Start,

    /// <summary>The named state has done its work; the course manager picks what follows.</summary>
    Finish,
}

/// <summary>Asks the course manager for a transition. <c>Data</c> goes to the entry of the next state.</summary>
public readonly record struct StateChannel(StateName StateName, StateStatus Status, object? Data = null);

/// <summary>What came of the last request: the state being entered, or <c>None</c> when it was ignored.</summary>
public readonly record struct CourseStateChangedChannel(StateName StateName);

public readonly record struct TutoringIconVisibilityChannel(bool Visible, TutoringButtonType ButtonType, StateName StateName);
