using System.Collections;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Battle.Views;
using Game.Menu.Customize;
using Game.Shell.Mediation;
using Game.Shell.Popups;
using Game.Shell.WorldWindows;
using Toolkit.LocalEvents;
using Toolkit.Texts;

namespace Game.Modes.Floors.Results;

/// <summary>Shows how near the player has come to a pet, and offers it when it is complete.</summary>
public sealed class PetOffer : Component
{
    private PetsService? _pets;
    private PopupsService? _popups;
    private EntityView? _pet;

    public UnlockOffer Offer { get; set; } = null!;

    /// <summary>The place on the window's stage.</summary>
    public int PetAnchorIndex { get; set; } = 1;

    /// <summary>How far the pet is filled, with {#} for the percentage.</summary>
    public string PetLoadMess { get; set; } = "A new friend: {#}%";
    public Label PetLoadText { get; set; } = null!;
    public Ease PetLoadMessEaseType { get; set; } = Ease.InOutSine;

    /// <summary>In seconds.</summary>
    public float FillTime { get; set; } = 1.4f;

    /// <summary>How a pet looks that isn't whole yet. None: like itself, as far as it is filled.</summary>
    public ModelLook[] PetLoadMat { get; set; } = [];

    /// <summary>For pets that want another look; the first entry of a pet counts.</summary>
    public PetFillMatData[] PetsLoadMatOverride { get; set; } = [];

    /// <summary>Fired on the pet as it begins to be filled.</summary>
    public LESDoEventSelector? PetLoadEvent { get; set; }

    public readonly record struct PetFillMatData(PetType Pet, ModelLook[] Mats);

    public void Construct(PetsService? pets = null, PopupsService? popups = null) => (_pets, _popups) = (pets, popups);

    /// <summary>Over at once if the pet isn't complete.</summary>
    /// <param name="from">Percent before the floor, as <paramref name="to"/> is after it.</param>
    /// <param name="delayLeave">Seconds until the offer can be left.</param>
    public IEnumerator Run(PetType pet, float from, float to, WorldUIWindowBase window, float delayLeave)
    {
        if (pet == PetType.None || to < 100 || !InsertPet(pet, from, to, window))
            yield break;
        try
        {
            yield return new WaitSeconds(FillTime);
            _pet!.Object.Require<PetFill>().RestorePetCachedMats();
            PetLoadText.Object.ActiveSelf = false;
            yield return Offer.Ask(
                pet,
                _pets?.RootService,
                AdConstants.PET_CLAIM,
                delayLeave,
                _popups,
                window.WorldContainer?.LesAggregator
            );
        }
        finally
        {
            Remove(window);
        }
    }

    /// <summary>False if there is no such pet to be seen.</summary>
    public bool InsertPet(PetType pet, float from, float to, WorldUIWindowBase window)
    {
        if (_pets is null)
        {
            Log.Warning($"PetService is null. InsertPet: {pet} will be ignored!");
            return false;
        }
        if (!_pets.RootService.TryGetItemData(pet, out IItemData? item) || item is not PetItemData { prefab: { } prefab })
            return false;
        _pet = window.SetContent(prefab, new PrefabInfo(isPrefab: true) { customAnchorIndex = PetAnchorIndex });
        PetFill fill = _pet.Object.Add<PetFill>(made => (made.Mats, made.Filled) = (GetFillPetMats(pet), from / 100));
        if (_pet.LESAggregator is { } aggregator)
            PetLoadEvent?.DoEvent(aggregator, oneCallPerFrame: true);
        PetLoadText.Object.ActiveSelf = true;
        Tween
            .Value(
                from,
                to,
                FillTime,
                percent =>
                {
                    fill.Filled = percent / 100;
                    PetLoadText.AppendFormat(PetLoadMess, MathF.Floor(percent), char1: '#').End();
                }
            )
            .With(PetLoadMessEaseType)
            .For(_pet);
        return true;
    }

    public void Remove(WorldUIWindowBase window)
    {
        PetLoadText.Object.ActiveSelf = false;
        if (_pet is not null)
            window.DestroyContentItem(_pet);
        _pet = null;
    }

    private ModelLook[] GetFillPetMats(PetType pet)
    {
        PetFillMatData own = Array.Find(PetsLoadMatOverride, entry => entry.Pet == pet && entry.Mats is { Length: > 0 });
        return own.Mats ?? PetLoadMat;
    }
}
