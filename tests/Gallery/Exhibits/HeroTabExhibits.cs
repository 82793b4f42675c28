using Engine.Interface;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Looks;
using Game.Menu.Heroes;

namespace Gallery.Exhibits;

/// <summary>The button that wins a hero, from none of his shards to more than enough.</summary>
internal static class HeroTabExhibits
{
    private const int Price = 20;
    private static readonly int[] s_counts = [0, 19, 20, 22];

    public static readonly Exhibit[] All = [new("heroes/shards", ShowButtons, 0.3f, 0.9f) { Width = 1200, Height = 640 }];

    private static void ShowButtons(Room room)
    {
        Models.ServeTo(room.Loop);
        Models.Get([new("cloud-head")]);
        SceneObject canvas = room.Scene.AddCanvas("Buttons");
        for (int i = 0; i < s_counts.Length; i++)
        {
            // The button knows its place in the tab; here it is moved by what it stands on.
            SceneObject plate = canvas.AddArea("Plate", 0, 0).At(i % 2 * 700 - 200, 340 - i / 2 * 300).Object;
            HeroesTabLayout
                .AddShardButton(plate)
                .Show(s_counts[i], Price, PartPictures.Of(room.Loop).Get(new ModelKey("cloud-head")));
        }
    }
}
