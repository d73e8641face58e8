#pragma once

#include "engine/flow/Command.h"
#include "game/editors/overlays/PointGizmo.h"

#include <vector>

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
    // Its buttons lie away from the curve, where the next point would be, or as near to that as there is
    // room. `taken` are the middles of what lies on the canvas already; the buttons join them.
    void PointOutwards(Vector2 direction, std::vector<Vector2>& taken);

private:
    void Bind(Command<>& command, Button& button);
    // What can be pressed on other canvases.
    std::vector<Rect> FindButtonsBeside() const;

    Ref<Button> _addButton;
    Ref<Button> _removeButton;
};

}  // namespace Quarro
