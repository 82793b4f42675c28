/*
 * Turns the listed ladder into the asset that the battle pass service works with, and binds both
 * for the menu. Declare registers the record with the content folder, and Read builds a
 * BattlePassRewardsAsset from what the loop's content holds. BattlePassInstaller takes such an
 * asset, or none, and binds it along with the service.
 */
using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;
using Engine.Storage;
using Game.Kinds;
using Game.Looks;
using Game.Menu.Tapping;
using Game.Shell;
using Game.Shell.Composition;

namespace Game.Menu.Pass;

/// <summary>The ladder as content/battle-pass.json lists it.</summary>
public sealed record BattlePassContent(CurrencyType Counts, BattlePassContent.Step[] Ladder)
{
    private const string File = "battle-pass";

    /// <param name="Prize">What it brings; parts stand for their price.</param>
    public sealed record Step(double At, BattlePassRewardType Prize)
    {
        public double Parts { get; init; }
        public BodySkinType Skin { get; init; }
    }

    public static void Declare(ContentFolder content) => content.Declare<BattlePassContent>(File);

    public static BattlePassRewardsAsset Read(GameLoop loop)
    {
        BattlePassContent read = GameContent.Of(loop).Read<BattlePassContent>(File);
        // Each step becomes an item with one reward. Its place in Ladder becomes its id, and saves
        // keep claims by id, so reordering the list moves old claims to other prizes.
        return new BattlePassRewardsAsset(
            read.Counts,
            [
                .. read.Ladder.Select(step => new BattlePassItem(
                    step.At,
                    [new BattlePassReward(step.Prize) { value = step.Parts, bodySkinType = step.Skin }]
                )),
            ],
            [
                new(BattlePassRewardType.SoftCurrency, Picture("coin")),
                new(BattlePassRewardType.CurrencyOfPartCostWithMult, Picture("coin")),
                new(BattlePassRewardType.BodySkin, Picture("skin-inkwell-body")),
                new(BattlePassRewardType.Income_FreeLvlUp, TapIcons.Hand),
                new(BattlePassRewardType.AutoClicksDuration_FreeLvlUp, TapIcons.Clock),
                new(BattlePassRewardType.X2ClicksIncDuration_FreeLvlUp, TapIcons.Clock),
            ]
        );

        Surface Picture(string model) => PartPictures.Of(loop).Get(new ModelKey(model));
    }
}

/// <summary>The pass of the menu, if the game has one.</summary>
public sealed class BattlePassInstaller(BattlePassRewardsAsset? asset) : SerializedSceneInstaller
{
    protected override void InstallBindings()
    {
        // The service is bound either way: it takes its asset as an optional parameter and stays
        // not alive without one.
        if (asset is not null)
        {
            // Fills the icon map before the asset is bound, so nobody who gets it from there finds
            // the map empty.
            asset.Initialize();
            BindFromInstance(asset);
        }
        BindFromNew<BattlePassService>();
    }
}
