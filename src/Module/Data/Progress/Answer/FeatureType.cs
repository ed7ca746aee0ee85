namespace Pivran.Game.Model.SyncData;

/// <summary>What a progress event speaks of. The stories of the reading challenge count as stories.</summary>
public enum FeatureType { Story, AudioBook, Lesson, Video }
