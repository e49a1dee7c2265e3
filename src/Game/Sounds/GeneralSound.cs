namespace Skeinvale;

/// <summary>What is heard when a spider is put back.</summary>
public enum GeneralSound { Respawn, Hurt }
