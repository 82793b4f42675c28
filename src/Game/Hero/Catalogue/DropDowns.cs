using Game.Hero.Assembly;
using Game.Hero.Spells;
using Game.Merge;
using Toolkit.Debugging;

namespace Game.Hero.Catalogue;

// What a part's record picks. Components stand for the template on whose root they are.

public sealed class DropDownItemData : SerializedDropDownFlat<PlayerItemData>;

public sealed class DropDownMergeItem : SerializedDropDownTree<BodyItem>;

public sealed class DropDownUnitPart : SerializedDropDownTree<UnitPart>;

public sealed class DropDownSpell : SerializedDropDownTree<AAdditionalSpell>;
