/*
 * Pairs a text with its name, compared by value.
 */
namespace Pivran.Engine;

public sealed record TextAsset(string Name, string Text);
