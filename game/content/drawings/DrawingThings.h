#pragma once

#include "game/content/records/BasicObjectData.h"

#include <vector>

// The things that letters in a level's drawing can stand for, and how their attributes are converted to and
// from the parameters in the level's record.
namespace Quarro::Drawings {

enum class AttributeKind {
    Number,
    Color,
    YesNo,
    // Points relative to the object, separated by semicolons: "0,0;4,0".
    Path,
    // An area whose lower left cell is the object's own: "2x1" is 2 cells wide and 1 high.
    Size,
    // A size that may be followed by how far the area is to the right of the object and above it: "2x1+3-1"
    // begins 3 cells to the right and 1 below.
    Area,
    // How far a point is to the right of the object and above it: "4,-1" is 4 cells to the right and 1 below.
    Point,
    Priority,
    Hint,
    Dialog,
    Thought,
    Emotion
};

// An attribute in a drawing, and the object's parameter that it sets: "colour=sky" sets "Index" to 3.
struct Attribute {
    std::string_view Name;
    std::string_view Parameter;
    AttributeKind Kind;
};

struct Thing {
    // The thing's name in drawings, which is also the id of its item.
    std::string_view Name;
    std::vector<Attribute> Attributes = {};
    // Whether the thing's cell is filled with earth.
    bool IsBuried = false;
    // From the centre of the cell with the letter to the thing's centre, in cells.
    Vector2 Offset = {};
    // Whether the thing's position decides its skin (see `SkinAt`), unless the drawing sets one: "skin=1".
    bool SkinVaries = false;
};

// Returns null for items that letters can't stand for, such as "lamp". For these, `thing` is null in the
// functions below.
const Thing* FindThing(std::string_view name);

// Returns a skin for this position, such that cells with a common edge look different.
int SkinAt(Vector2 position);
// The skin of a thing at this position if the drawing doesn't set one.
int DefaultSkin(const Thing* thing, Vector2 position);

// Applies "name=value": an attribute of the thing, or a general one such as flip or rotate. Throws a
// `DataError` if it is invalid.
void SetAttribute(BasicObjectData& object, const Thing* thing, const std::string& name,
                  const std::string& value);
// Sets a parameter by its name in the level's record, such as "Index".
void SetParameter(BasicObjectData& object, const std::string& name, std::optional<std::string> text);

// Returns all attributes of an object except its id, as written in drawings: ` rotate=90 colour=sky`.
std::string WriteAttributes(const BasicObjectData& object, const Thing* thing);

// Convert between a piece's name in drawings, "ring 3", and the id of its item, "ring-3".
std::string PieceNameToItemId(std::string piece);
std::string ItemIdToPieceName(std::string item);

}  // namespace Quarro::Drawings
