namespace Skeinvale;

/// <summary>On a toy that some poster asks for.</summary>
public sealed class WantedObject : Component
{
    public CharacterSO characterSo = null!;

    public CharacterSO GetCharacterSo() => characterSo;
}
