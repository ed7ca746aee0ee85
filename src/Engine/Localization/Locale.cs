/*
 * Pairs a language code with its name; equality compares both values.
 */
namespace Pivran.Engine;

public sealed record Locale(string Code, string Name);
