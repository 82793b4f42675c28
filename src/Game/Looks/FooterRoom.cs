using Engine.Interface;
using Engine.Scenes;

namespace Game.Looks;

/// <summary>Whether the footer takes its share of the menu. While it doesn't, what else there is spreads over the whole height.</summary>
public sealed class FooterRoom
{
    public Listeners Changed { get; } = new();

    public bool IsTaken
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Changed.Call();
        }
    }

    public static FooterRoom Of(GameLoop loop) => loop.TryGet<FooterRoom>() ?? loop.Install(new FooterRoom());
}
