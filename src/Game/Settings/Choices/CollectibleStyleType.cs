namespace Skeinvale;

/// <summary>What the things to collect look like. Save files hold the numbers.</summary>
public enum CollectibleStyleType { Button, Coin, Hexagon, Flower, Cookie, Banana, SpiderWeb, RubberDuck, Heart, Star, Invisible }
