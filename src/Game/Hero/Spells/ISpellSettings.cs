namespace Game.Hero.Spells;

/// <summary>
/// The numbers of one kind of spell: a class with one value record called <c>data</c>, which content files fill by the
/// names of its fields.
/// </summary>
public interface ISpellSettings
{
    /// <summary>Refuses numbers that the spell can't work with, by throwing a <see cref="System.Text.Json.JsonException"/>.</summary>
    void Check() { }
}
