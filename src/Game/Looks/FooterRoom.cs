using Engine.Scenes;

namespace Game.Looks;

/// <summary>Whether the footer takes its share of the menu. While it doesn't, what else there is spreads over the whole height.</summary>
public sealed class FooterRoom
{
    public bool IsTaken { get; set; }

    public static FooterRoom Of(GameLoop loop) => loop.TryGet<FooterRoom>() ?? loop.Install(new FooterRoom());
}
