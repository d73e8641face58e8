#pragma once

#include "engine/base/EnumNames.h"
#include "engine/flow/Command.h"
#include "engine/flow/Operators.h"
#include "engine/scene/Ref.h"
#include "game/Namespaces.h"

namespace Quarro {

class ConfigurableSceneObject;

// The editor's mode, which decides what taps on the level or map do. Maps have no tiles to paint, so their
// editor never uses `TileMode`.
NAMED_ENUM(EditorStateEnum, Inactive = 0, TileMode = 1, ObjectsMode = 2, EditingObject = 4)

// The state of the level or map editor, for its windows. One per editor scene.
class EditorModel {
public:
    Property<EditorStateEnum> State;
    // Whether every cell shows a label with its state.
    Property<bool> DebugView;
    // Whether there are unsaved changes. Ask before discarding them.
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
    // Picks up this object to edit it. Null if the player was offered a list of objects and chose none.
    Command<Ref<ConfigurableSceneObject>> PickObjectForEdit{CanPick};
};

}  // namespace Quarro
