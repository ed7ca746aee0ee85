namespace Pivran.Engine;

/// <summary>The keys that mean something beside the text that they type.</summary>
public enum Key
{
    Enter, Escape, Tab, Space, Backspace, Delete, Left, Right, Up, Down, Home, End,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
}
