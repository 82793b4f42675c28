/*
 * Offers a skin by showing the active hero in it on the stage of a window. Run is a coroutine: it
 * puts a preview hero on the stage, leaves the question to Offer, and removes the preview when
 * that is over. Construct and Offer have to be set before Run starts; without a skins service
 * there is no preview and so no offer.
 */
using System.Collections;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Hero;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Menu.Customize;
using Game.Shell.Mediation;
using Game.Shell.Popups;
using Game.Shell.WorldWindows;

namespace Game.Modes.Floors.Results;

/// <summary>Shows the active hero in a skin that it could have.</summary>
public sealed class BodySkinOffer : Component
{
    private HeroesService _heroesService = null!;
    private HeroBuilderService _heroBuilder = null!;
    private BodySkinsService? _bodySkins;
    private PopupsService? _popups;

    public UnlockOffer Offer { get; set; } = null!;

    /// <summary>The place on the window's stage.</summary>
    public int BodySkinAnchorIndex { get; set; } = 2;

    /// <summary>How the hero looks for it. None: as ever.</summary>
    public ModelLook? BodyHeroMaterialPreview { get; set; }

    public void Construct(
        HeroesService heroesService,
        HeroBuilderService heroBuilder,
        BodySkinsService? bodySkins = null,
        PopupsService? popups = null
    ) => (_heroesService, _heroBuilder, _bodySkins, _popups) = (heroesService, heroBuilder, bodySkins, popups);

    /// <summary>Over at once if there is nothing to offer.</summary>
    /// <param name="delayLeave">Seconds until the offer can be left.</param>
    public IEnumerator Run(BodySkinType skin, WorldUIWindowBase window, float delayLeave)
    {
        // Without a preview the coroutine ends before anything is asked, and the caller can simply
        // wait for it.
        if (skin == BodySkinType.None || InsertBodySkin(skin, window) is not { } preview)
            yield break;
        // The finally block also runs if the coroutine is disposed while the question is open, so
        // the preview doesn't stay on the stage.
        try
        {
            yield return Offer.Ask(
                skin,
                _bodySkins?.RootService,
                AdConstants.BODYSKIN_CLAIM,
                delayLeave,
                _popups,
                window.WorldContainer?.LesAggregator
            );
        }
        finally
        {
            window.DestroyContentItem(preview);
        }
    }

    /// <summary>
    /// Null means no offer. The checks come before the hero is built, so none is made for a skin
    /// that can't be had.
    /// </summary>
    private PlayerHero? InsertBodySkin(BodySkinType skin, WorldUIWindowBase window)
    {
        if (_bodySkins is null)
        {
            Log.Warning($"BodySkinService is null. InsertBodySkin: {skin} will be ignored!");
            return null;
        }
        if (!_bodySkins.RootService.TryGetItemData(skin, out _))
            return null;
        // A hero made for show only, so the skin is tried on without touching the one that is
        // played.
        HeroBuilder hero = _heroBuilder.CreateFakeHero(_heroesService.ActiveHeroType);
        if (BodyHeroMaterialPreview is { } material)
            hero.SetMaterial(material);
        hero.Value.BodyConstructor?.SetBodySkin(skin);
        // The index counts from 0: the default of 2 is the third place on the result stage, which
        // is scaled for a skin.
        return window.SetContent(hero.Value, new PrefabInfo { customAnchorIndex = BodySkinAnchorIndex });
    }
}
