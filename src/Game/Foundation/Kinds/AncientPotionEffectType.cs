namespace Skeinvale;

/// <summary>What a potion does to who drinks it. The numbers are saved.</summary>
public enum AncientPotionEffectType { SuperJump, SuperSpeed, NoGravity, LongWeb, HueWeb, RubberDuck, ColorFilter }
