namespace Pivran.Support.Tutoring;

public enum TutoringButtonType
{
    Tutoring,
}
