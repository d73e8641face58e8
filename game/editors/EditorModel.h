#pragma once

#include "engine/base/EnumNames.h"
#include "engine/flow/Command.h"
#include "engine/flow/Operators.h"
#include "engine/scene/Ref.h"
#include "game/Namespaces.h"

namespace Quarro {

class ConfigurableSceneObject;

// What taps do. Maps have no tiles to paint.
NAMED_ENUM(EditorStateEnum, Inactive = 0, TileMode = 1, ObjectsMode = 2, EditingObject = 4)

// The editor of a level or a map as its windows see it. One for each editor's scene.
class EditorModel {
public:
    Property<EditorStateEnum> State;
    // Labels tell of each cell.
    Property<bool> DebugView;
    // There is work that no file has yet. Who throws it away asks first.
    Property<bool> IsChanged;
    Command<> Exit;
    // Where it comes from it can also be written to.
    Property<bool> CanSave{true};
    Command<> Save{CanSave.AsReadOnly()};

    // Objects can be picked up.
    const ReadOnlyProperty<bool> CanPick =
        State | Select([](EditorStateEnum state) {
            return state == EditorStateEnum::TileMode || state == EditorStateEnum::ObjectsMode;
        }) |
        ToProperty(false);
    // None: the player has looked at what he could pick, and doesn't want any.
    Command<Ref<ConfigurableSceneObject>> PickObjectForEdit{CanPick};
};

}  // namespace Quarro
