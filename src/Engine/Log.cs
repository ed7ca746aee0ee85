/*
 * Declares a static class, which can be neither instantiated nor inherited.
 */
namespace Pivran.Engine;
public static class Log;
