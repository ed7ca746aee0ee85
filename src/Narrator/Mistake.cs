namespace Pivran.Narrator;

/// <summary>Something that the author can mend. The message says what is wrong, and how to write it instead.</summary>
sealed class Mistake(string message) : Exception(message);
