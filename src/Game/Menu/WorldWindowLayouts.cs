/*
 * Builds the interface side of the windows that show a 3D scene. Manager is the overlay canvas:
 * its UIOverlay3DCtrl gets a table that pairs Screens3D values with the templates to build for
 * them. The unlocked hero's template is laid out here, while the others come from
 * HeroCarouselLayout and PartShowLayouts. A further window needs both a template and an entry in
 * that table.
 */
using Engine.Interface;
using Engine.Scenes;
using Game.Hero;
using Game.Looks;
using Game.Menu.Heroes;
using Game.Merge.Shows;
using Game.Shell.Texts;
using Game.Shell.WorldWindows;
using static Game.Shell.FlatWindows;

namespace Game.Menu;

/// <summary>The flat part of the windows that show something in the round.</summary>
public static class WorldWindowLayouts
{
    public static readonly Template Manager = new(
        "UI - 3D Overlay",
        root =>
        {
            root.Add<Rect>();
            root.Add<Canvas>().Order = 500;
            root.Add<CanvasGroup>();
            root.Add<UIOverlay3DCtrl>(manager =>
            {
                manager.AllowAutoInstantiateWindows = true;
                manager.Prefabs.Add(new(Screens3D.UnlockHero, s_unlockedHero, 500, PreCreate: false));
                manager.Prefabs.Add(new(Screens3D.Carousel, HeroCarouselLayout.Window, 500, PreCreate: false));
                manager.Prefabs.Add(new(Screens3D.UnlockBodyPart, PartShowLayouts.NewPart, 500, PreCreate: false));
                manager.Prefabs.Add(new(Screens3D.NewLevelBodyPart, PartShowLayouts.NewLevel, 500, PreCreate: false));
                manager.Prefabs.Add(new(Screens3D.UIPopUpCurrencyReward, PartShowLayouts.CoinOffer, 500, PreCreate: false));
                manager.Prefabs.Add(new(Screens3D.UIPopUpItemReward, PartShowLayouts.Offer, 500, PreCreate: false));
                manager.Prefabs.Add(new(Screens3D.UnlockGrid, PartShowLayouts.NewStyle, 500, PreCreate: false));
            });
        }
    );

    /// <summary>
    /// Static fields are filled in the order they are written, so this one is still null while
    /// Manager's own initialiser runs. The callback in Manager may therefore read it only after
    /// that.
    /// </summary>
    private static readonly Template s_unlockedHero = PopUp<HeroUnlockerWindow>(
        1,
        (body, window) =>
        {
            body.AddArea("Rays", 0, 0).StandWithThing(0, -70).Object.Add<SunRays>();
            body.AddLabel("", Style.Title, 900, 110)
                .Says(texts => texts.WantsToJoin)
                .Object.Require<Rect>()
                .StandBeside(850, 330);
            // Built without text and handed to the window, since the name depends on the hero
            // being shown.
            window.HeroName_tField = body.AddLabel("", Style.Shout, 1000, 160);
            window.HeroName_tField.Object.Require<Rect>().StandBeside(730, 190);
            window.CloseBtn = body.AddTextButton("Let's see", Style.Main, Style.Title, 520, 170).Says(texts => texts.LetsSee);
            window.CloseBtn.Object.Add<BackKey>();
            window.CloseBtn.Object.Add<ConfirmKey>();
            window.CloseBtn.Object.Require<Rect>().StandBeside(-700, -330);
        }
    );
}
