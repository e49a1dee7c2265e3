namespace Skeinvale.Engine;

public enum QuestState { Unassigned, Active, Success }
