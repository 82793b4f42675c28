using System.Collections;
using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Battle.Views;
using Game.Hero;
using Game.Hero.Catalogue;
using Game.Looks;
using Game.Menu.Customize;
using Game.Merge.Shows;

namespace Game.Modes.Floors.Chest;

/// <summary>What was in the chest takes its place, until the player has seen enough.</summary>
public abstract class ARewardable : AChestState
{
    private const float RiseTime = 0.5f;

    public override void Enter()
    {
        base.Enter();
        Context.CasChestObj_instance?.Object.Parent!.ActiveSelf = false;
        if (MakeThing() is { } thing)
        {
            SceneObject place = Owner.Object.Scene!.Create("Reward");
            Owner.Put(place, 1);
            thing.SetParent(place, keepWorld: false);
            place.Transform.LocalScale = new Vector3(0.2f);
            place.Transform.ScaleTo(1, RiseTime).With(Ease.OutBack).InRealTime();
        }
        Tell();
        RunEnumerator(WaitTapToClose());
    }

    /// <summary>None if there is nothing to be seen.</summary>
    protected abstract SceneObject? MakeThing();

    protected virtual void Tell() => Context.RewardManagerInfo.ShowRewardInfo(Context.RewardData.Name, 0, 0);

    protected SceneObject NewThing(float size, float height = 0)
    {
        SceneObject thing = Owner.Object.Scene!.Create("Thing");
        thing.Transform.SetLocal(new Vector3(0, height, 0), Quaternion.Identity, new Vector3(size));
        return thing;
    }

    private IEnumerator WaitTapToClose()
    {
        Context.MagicTapButton.ShowStateName(MagicButtonStates.CloseWindow);
        yield return WaitForTap();
        Owner.CloseWindow();
    }
}

public sealed class ShowReward_Gold : ARewardable
{
    private static readonly Vector3[] s_heap =
    [
        new(0, 0.95f, 0.2f),
        new(-0.95f, 0.7f, -0.2f),
        new(0.95f, 0.7f, -0.2f),
        new(0, 1.9f, -0.3f),
    ];

    protected override SceneObject MakeThing()
    {
        SceneObject heap = NewThing(1.1f);
        for (int i = 0; i < s_heap.Length; i++)
        {
            SceneObject coin = heap.AddChild("Coin");
            coin.Transform.SetLocal(
                s_heap[i],
                Quaternion.CreateFromYawPitchRoll(0.35f * (i - 1), 0, 0.2f * (i - 1)),
                new Vector3(1.5f)
            );
            coin.Add<Furnishing>(gold => gold.Model = new ModelKey("coin"));
        }
        return heap;
    }

    protected override void Tell()
    {
        if (Context.RewardData is GoldReward gold)
            Context.RewardManagerInfo.ShowRewardInfo(gold.Name, 0, gold.RewardCurrencyPack.amount);
    }
}

public sealed class ShowReward_BodyItem : ARewardable
{
    private const float Size = 2;

    protected override SceneObject? MakeThing()
    {
        if (
            Context.RewardData is not BodyItem { ItemBody: { } part }
            || !Owner.BodyPart_ItemsData.TryRead(part.Type, part.Level, out ItemData item, out _)
        )
            return null;
        SceneObject figure = PartFigures.Make(Owner.Object.Scene!, item);
        figure.Transform.SetLocal(new Vector3(0, 0.3f, 0), Quaternion.Identity, new Vector3(Size));
        return figure;
    }

    protected override void Tell()
    {
        if (Context.RewardData is BodyItem part)
            Context.RewardManagerInfo.ShowRewardInfo(part.Name, part.ItemBody.Level + 1, 0);
    }
}

/// <summary>The hero models it.</summary>
public sealed class ShowReward_BodySkin : ARewardable
{
    protected override SceneObject? MakeThing()
    {
        if (Context.RewardData is not BodySkin skin)
            return null;
        PlayerHero hero = Owner.HeroBuilderService.CreateFakeHero(Owner.HeroService.ActiveHeroType).Value;
        hero.BodyConstructor?.SetBodySkin(skin.BodySkinReward);
        hero.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, new Vector3(1.15f));
        return hero.Object;
    }
}

public sealed class ShowReward_Pet : ARewardable
{
    /// <summary>Pets are made as large as they are in battle.</summary>
    private const float Size = 0.75f;

    protected override SceneObject? MakeThing()
    {
        if (
            Context.RewardData is not Pet reward
            || Owner.PetsService?.RootService.TryGetItemData(reward.PetType, out IItemData? item) != true
            || item is not PetItemData { prefab.Object.Template: { } template }
        )
            return null;
        EntityView pet = template.Create(Owner.Object.Scene!).Require<EntityView>();
        pet.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, new Vector3(Size));
        pet.Animator?.SetBool("celebrate", true);
        return pet.Object;
    }
}
