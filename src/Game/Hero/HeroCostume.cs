using Game.Hero.Assembly;
using Game.Kinds;

namespace Game.Hero;

/// <summary>The skin that the player's heroes wear over their bellies, in the menu and in battle. It changes nothing but their looks.</summary>
public sealed class HeroCostume
{
    /// <summary>Another one has been chosen.</summary>
    public event Action? Changed;

    /// <summary>Whoever keeps what the player has chosen.</summary>
    public Func<BodySkinType> Source { get; set; } = () => BodySkinType.None;

    public void Change() => Changed?.Invoke();

    /// <summary>Goes on last: another body takes the costume off.</summary>
    public void PutOn(BodyConstructor? body) => body?.SetBodySkin(Source());
}
