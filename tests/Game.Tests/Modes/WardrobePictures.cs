/*
 * Dresses the hero in one wearable skin after another, each with a pet, and keeps a picture of the
 * pair in the menu and another in a fight. One game serves all pairs: a round starts in the menu,
 * enters a floor, ends it with a win and returns to the menu, so the next round depends on the
 * last step of this one.
 */
using Engine.Composition;
using Engine.Diagnostics;
using Engine.Worlds;
using Game.Battle.Rooms;
using Game.Battle.Running;
using Game.Kinds;
using Game.Menu.Customize;
using Game.Modes.Floors.Levels;

namespace Game.Tests.Modes;

/// <summary>Every pet and every skin where players see them: in the menu and in a fight.</summary>
public class WardrobePictures
{
    private const int Floor = 3;

    /// <summary>Saved in the folder that WARDROBE_PICTURES names.</summary>
    [Fact(Explicit = true)]
    public void Each_pet_and_skin_in_the_menu_and_in_a_fight()
    {
        using IDisposable silence = Log.Capture([]);
        string to =
            Environment.GetEnvironmentVariable("WARDROBE_PICTURES") ?? Path.Combine(Path.GetTempPath(), "gloomhold-wardrobe");
        using var game = new FloorsGame(hasModels: true);
        using var onlooker = new Onlooker(game.Game, to) { IsWatching = false };
        var wardrobe = game.Loop.Get<Container>().Resolve<CustomizeService>();
        PetType[] pets = [.. All<PetType>()];
        foreach ((int i, BodySkinType skin) in All<BodySkinType>().Index())
        {
            // Pets start over when the skins outnumber them: with 3 pets, skin 4 gets pet 4 % 3 =
            // 1.
            PetType pet = pets[i % pets.Length];
            Choose(skin);
            Choose(pet);
            for (int look = 0; look < 4; look++)
            {
                News.Read(game.Game.Hand);
                game.Game.Run(0.7f);
            }
            wardrobe.TryGetItemData(pet, out IItemData? friend);
            wardrobe.TryGetItemData(skin, out IItemData? costume);
            onlooker.Chapter = $"{friend!.Title}-{costume!.Title}";
            onlooker.Keep("menu");
            game.Enter(Floor);
            float fought = 0;
            // The && adds frame time only while there is fighting, so the picture comes after 3
            // seconds of battle, however long the way to it was.
            game.Play(() => game.Services.Resolve<FloorsLevelCtrl>().IsFighting && (fought += FloorsGame.Frame) > 3);
            onlooker.Keep("fight");
            game.Services.Resolve<EventBus>().Single<SetLevelEndEvent>().Raise().isWin = true;
            game.GoToMenu();
        }

        // Leaves out values of zero or less and those the wardrobe has no data for, so the lookups
        // for the chapter title find both items.
        IEnumerable<T> All<T>()
            where T : struct, Enum =>
            Enum.GetValues<T>().Where(item => Convert.ToInt32(item, null) > 0 && wardrobe.TryGetItemData(item, out _));

        void Choose<T>(T item)
            where T : struct, Enum
        {
            wardrobe.SetUnlockState(item, isUnlocked: true);
            wardrobe.TryGetService(typeof(T), out IService? service);
            // The callback works with the item it is handed, not with the chosen one, so one item
            // can be taken off as another is put on.
            wardrobe.TrySelectItem(
                item,
                (changed, state) =>
                {
                    if (state.isEnabled)
                        service!.OnItemActivated(changed);
                    else
                        service!.OnItemDeactivated(changed);
                }
            );
        }
    }
}
