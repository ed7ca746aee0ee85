/*
 * Gives static pages their own indexed text block view, without added behaviour.
 */
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.StaticStory;

public sealed class StaticTextBlockView : IndexedTextBlockView;
