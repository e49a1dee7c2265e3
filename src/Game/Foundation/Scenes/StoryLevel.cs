namespace Skeinvale;

/// <summary>The rooms of the story, in the order in which they open.</summary>
public enum StoryLevel { Tutorial, Kitchen, Office, KidsRoom, LivingRoom, HobbyRoom }
