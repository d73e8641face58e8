#pragma once

#include "engine/flow/Command.h"
#include "game/editors/overlays/PointGizmo.h"

namespace Engine {
class Button;
}

namespace Quarro {

// A point of a curve. At an end it offers to go on from there, or to leave it out.
class CurvePointGizmo : public ComponentOf<CurvePointGizmo, PointGizmo> {
public:
    static void Describe(Description<CurvePointGizmo>& fields);
    void Construct();

    Property<bool> CanAdd;
    Property<bool> CanRemove;
    Command<> AddCommand{CanAdd};
    Command<> RemoveCommand{CanRemove};
    // Away from the curve, where the next point would be.
    void PointOutwards(Vector2 direction);

private:
    void Bind(Command<>& command, Button& button);

    Ref<Button> _addButton;
    Ref<Button> _removeButton;
};

}  // namespace Quarro
