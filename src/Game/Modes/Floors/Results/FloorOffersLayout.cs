/*
 * Builds the parts of the result window that deal with the chest and with offers, and hands them
 * to the WinLose3D it is given. AddOffers makes one area for a skin and one for a pet; both get
 * their question and two buttons from AddOffer, so a change there shows in both.
 */
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Game.Modes.EndGame;
using Game.Modes.Floors.Chest;

namespace Game.Modes.Floors.Results;

/// <summary>What may come before the reward for a floor: a pet, a skin, and the way to the next chest.</summary>
internal static class FloorOffersLayout
{
    /// <summary>Where the rewards come next, or right above them.</summary>
    public static void AddChest(SceneObject body, WinLose3D window)
    {
        // The bar is also the parent of the model and the label, so they move with it.
        SceneObject bar = body.AddArea("Chest", 620, 84).StandBeside(-400, 60).Object;
        Slider slider = bar.AddProgressBar("Chest progress", 620);
        bar.AddModel("chest", 150).PinTo(1, 0.5f).At(20, 14);
        Label text = bar.AddLabel("", Style.Number);
        // The text starts empty, and the component gets both the slider and the label to fill.
        window.CasinoChestProgressionInformer = bar.Add<CasinoChestProgression>(chest =>
            (chest.ProgressSlider, chest.ProgressText) = (slider, text)
        );
    }

    public static void AddOffers(SceneObject body, WinLose3D window)
    {
        SceneObject skin = body.AddChild("Skin offer").Add<Rect>().Stretch().Object;
        window.BodySkins = skin.Add<BodySkinOffer>(offer => offer.Offer = AddOffer(skin, "A new look!"));
        SceneObject pet = body.AddChild("Pet offer").Add<Rect>().Stretch().Object;
        Label percent = pet.AddLabel("", Style.Title, 900, 90);
        percent.Object.Require<Rect>().StandWithThing(-212, -330);
        // Starts hidden; PetOffer gets the label below and has to switch it on to show it.
        percent.Object.ActiveSelf = false;
        window.Pets = pet.Add<PetOffer>(offer => (offer.Offer, offer.PetLoadText) = (AddOffer(pet, "A new friend!"), percent));
    }

    /// <summary>
    /// Puts the UnlockOffer on the root and gives it the choice below as its container, so the
    /// choice can be hidden without switching off the component that runs it.
    /// </summary>
    private static UnlockOffer AddOffer(SceneObject root, string words)
    {
        SceneObject choice = root.AddChild("Choice").Add<Rect>().Stretch().Object;
        choice.AddArea("Rays", 0, 0).StandWithThing(190, 110).Object.Add<SunRays>();
        FloorResultLayout.AddTitle(choice, words, Palette.Sun);
        SceneObject answers = choice.AddChild("Answers").Add<Rect>().StandOver().Object;
        Button take = answers.AddTextButton("Take it!", Style.Main, Style.Shout with { Size = 88 }, 700, 190);
        // The offer can be answered by key as well: confirm takes it, back leaves it.
        take.Object.Add<ConfirmKey>();
        // Measured from the lower edge like the button below, 170 higher. A taller button needs a
        // new distance here.
        take.Object.Require<Rect>().PinTo(0.5f, 0).At(0, 300);
        Button leave = answers.AddTextButton("No thanks", Style.Tool, Style.Caption, 420, 120);
        leave.Object.Add<BackKey>();
        leave.Object.Require<Rect>().PinTo(0.5f, 0).At(0, 130);
        // Finds the label that AddTextButton has put inside the button; a button without one would
        // break here.
        var taking = new ButtonInfo(take, take.Object.GetInChildren<Label>()!, "Take it!", take.Object.AddBreath());
        return root.Add<UnlockOffer>(offer => (offer.BtnContainer, offer.ClaimAdBtn, offer.LeaveBtn) = (choice, taking, leave));
    }
}
