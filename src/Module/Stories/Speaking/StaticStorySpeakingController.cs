/*
 * Gives static stories the shared speaking mode and passes both arguments on unchanged.
 */
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.StaticStory;

public sealed class StaticStorySpeakingController(PictureBookController bookController, SpeakingInteractionController panel)
    : SpeakingMode(bookController, panel);
