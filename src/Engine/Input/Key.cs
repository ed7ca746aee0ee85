namespace Pivran.Engine;

/// <summary>The keys that mean something beside the text that they type.</summary>
public enum Key { Enter, Escape, Tab, Space, Backspace, Delete, Left, Right, Up, Down, Home, End }
