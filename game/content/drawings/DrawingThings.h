#pragma once

#include "game/content/records/BasicObjectData.h"

#include <vector>

// What letters of a level's drawing can stand for, and how what is said of them reaches the level's record.
namespace Quarro::Drawings {

enum class ValueKind {
    Number,
    Colour,
    YesNo,
    Path,
    Size,
    // "2x1+3-1": so large, and its lower left cell so far to the right of the object's own and above it.
    // "2x1" begins at that.
    Area,
    // "4,-1": so far to the right of the object and above it.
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
    // Lies in earth.
    bool IsBuried = false;
    // Of its middle from the cell with the letter.
    Vector2 Offset = {};
    // What is drawn of it takes turns with its looks, as on maps, unless it says "skin=1".
    bool HasLooks = false;
};

// Null if there is none of that name.
const Thing* FindThing(std::string_view name);

// So that no two neighbours look the same.
int SkinAt(Vector2 position);
// Which one it has if nothing is said.
int UsualSkin(const Thing* thing, Vector2 position);

// Sets what "name=value" says: an attribute of the thing, or one that all have, such as flip or rotate.
// Throws a `DataError` if it makes no sense.
void SetAttribute(BasicObjectData& object, const Thing* thing, const std::string& name,
                  const std::string& value);
// Sets a parameter by the name that the object itself has for it.
void SetParameter(BasicObjectData& object, const std::string& name, std::optional<std::string> text);

// All that is said of an object, without its id, so that reading gives the same: ` colour=sky rotate=90`.
std::string AttributesOf(const BasicObjectData& object, const Thing* thing);

// "ring 3" is the item "ring-3".
std::string ItemOfPiece(std::string piece);
std::string PieceOfItem(std::string item);

}  // namespace Quarro::Drawings
