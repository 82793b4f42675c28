/*
 * Pairs each pet's id with the method that sculpts it, gathered from the classes that hold the
 * pets.
 */
using Engine.Sculpting;

namespace Game.Looks.Pets;

/// <summary>All pets. content/wardrobe/pets.json says how the player comes by them.</summary>
public static class PetModels
{
    /// <summary>
    /// Each method is handed over as a delegate taking a Sculpt and a level, so a new pet needs
    /// that signature and a row here.
    /// </summary>
    public static readonly Sculpture[] All =
    [
        new("pet-puddle", Finds.Puddle),
        new("pet-button", SewingBox.Button),
        new("pet-toast", Pantry.Toast),
        new("pet-fluff", Finds.Fluff),
        new("pet-dumpling", Pantry.Dumpling),
        new("pet-pepper", Pantry.Pepper),
        new("pet-sock", SewingBox.Sock),
        new("pet-cork", Finds.Cork),
        new("pet-bobble", SewingBox.Bobble),
        new("pet-pebble", Finds.Pebble),
        new("pet-teabag", Pantry.Teabag),
        new("pet-lampkin", Finds.Lampkin),
        new("pet-mitten", SewingBox.Mitten),
        new("pet-crumb", Pantry.Crumb),
        new("pet-thimble", SewingBox.Thimble),
    ];
}
