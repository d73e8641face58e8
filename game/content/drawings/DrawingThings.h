#pragma once

#include "game/content/records/BasicObjectData.h"

#include <vector>

// What the letters in a level's drawing stand for, and how their attributes end up in the level's record.
namespace Quarro::Drawings {

enum class ValueKind {
    Number,
    Colour,
    YesNo,
    Path,
    Size,
    // "2x1+3-1": the size, then how far the area's lower left cell is to the right of the object's own and
    // above it. "2x1" begins at the object's own cell.
    Area,
    // "4,-1": how far to the right of the object, and how far above it.
    Point,
    Priority,
    Hint,
    Letter,
    Thought,
    Emotion
};

// "colour=sky" sets the object's parameter "Index" to 3.
struct Attribute {
    std::string_view Name;
    std::string_view Parameter;
    ValueKind Kind;
};

struct Thing {
    // Also the id of its item.
    std::string_view Name;
    std::vector<Attribute> Attributes = {};
    // Its cell is filled with earth.
    bool IsBuried = false;
    // How far the thing's centre is from the cell with the letter.
    Vector2 Offset = {};
    // Its skin depends on where it is drawn, as on maps, unless the drawing sets one: "skin=1".
    bool SkinVaries = false;
};

// Null if there is none of that name.
const Thing* FindThing(std::string_view name);

// Returns a skin for this position, such that cells with a common edge look different.
int SkinAt(Vector2 position);
// The skin of a thing at this position if the drawing doesn't set one.
int UsualSkin(const Thing* thing, Vector2 position);

// Applies "name=value": an attribute of the thing, or a general one such as flip or rotate. Throws a
// `DataError` if it is invalid.
void SetAttribute(BasicObjectData& object, const Thing* thing, const std::string& name,
                  const std::string& value);
// Sets a parameter by the object's own name for it.
void SetParameter(BasicObjectData& object, const std::string& name, std::optional<std::string> text);

// All attributes of an object but its id, as text that reads back the same: ` colour=sky rotate=90`.
std::string AttributesOf(const BasicObjectData& object, const Thing* thing);

// "ring 3" is the item "ring-3".
std::string ItemOfPiece(std::string piece);
std::string PieceOfItem(std::string item);

}  // namespace Quarro::Drawings
