#pragma once

#include "engine/base/EnumNames.h"
#include "engine/flow/Command.h"
#include "engine/flow/Operators.h"
#include "engine/scene/Ref.h"
#include "game/Namespaces.h"

namespace Quarro {

class ConfigurableSceneObject;

// What taps on the level or map do. Maps have no tiles to paint, so they never use `TileMode`.
NAMED_ENUM(EditorStateEnum, Inactive = 0, TileMode = 1, ObjectsMode = 2, EditingObject = 4)

// The state of the level or map editor, for its windows. One per editor scene.
class EditorModel {
public:
    Property<EditorStateEnum> State;
    // Shows a label on every cell.
    Property<bool> DebugView;
    // There are unsaved changes: ask before discarding them.
    Property<bool> IsChanged;
    Command<> Exit;
    // Whether the catalog can be written to.
    Property<bool> CanSave{true};
    Command<> Save{CanSave.AsReadOnly()};

    // Whether objects can be picked up.
    const ReadOnlyProperty<bool> CanPick =
        State | Select([](EditorStateEnum state) {
            return state == EditorStateEnum::TileMode || state == EditorStateEnum::ObjectsMode;
        }) |
        ToProperty(false);
    // Null if the player closed the list of objects without choosing one.
    Command<Ref<ConfigurableSceneObject>> PickObjectForEdit{CanPick};
};

}  // namespace Quarro
