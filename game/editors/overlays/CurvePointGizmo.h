#pragma once

#include "engine/flow/Command.h"
#include "game/editors/overlays/PointGizmo.h"

namespace Engine {
class Button;
}

namespace Quarro {

// A point of a curve. At its ends it has small buttons for one point more or less.
class CurvePointGizmo : public ComponentOf<CurvePointGizmo, PointGizmo> {
public:
    static void Describe(Description<CurvePointGizmo>& fields);
    void OnCreated() override;

    Property<bool> CanAdd;
    Property<bool> CanRemove;
    Command<> AddCommand{CanAdd.AsReadOnly()};
    Command<> RemoveCommand{CanRemove.AsReadOnly()};

private:
    Ref<Button> _addButton;
    Ref<Button> _removeButton;
};

}  // namespace Quarro
