namespace Pivran.Testing;
public sealed partial class Stage;
