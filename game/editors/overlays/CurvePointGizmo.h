#pragma once

#include "engine/flow/Command.h"
#include "game/editors/overlays/PointGizmo.h"

#include <vector>

namespace Engine {
class Button;
}

namespace Quarro {

// The handle of one point of a curve. At the ends of the curve, it has buttons to add another point and to
// remove this one.
class CurvePointGizmo : public ComponentOf<CurvePointGizmo, PointGizmo> {
public:
    static void Describe(Description<CurvePointGizmo>& fields);
    void Construct();

    Property<bool> CanAdd;
    Property<bool> CanRemove;
    Command<> AddCommand{CanAdd};
    Command<> RemoveCommand{CanRemove};
    // Places this point's buttons beyond the end of the curve. If there is no room, they go to one side or
    // farther out.
    //
    // `direction` points away from the curve. `occupiedCenters` holds the centres of the curve's points and
    // of all buttons placed before. This function adds the centres of the two buttons that it places.
    void PlaceButtons(Vector2 direction, std::vector<Vector2>& occupiedCenters);

private:
    void Bind(Command<>& command, Button& button);
    // Returns the areas of all usable buttons on other canvases.
    std::vector<Rect> FindOtherButtonAreas() const;

    Ref<Button> _addButton;
    Ref<Button> _removeButton;
};

}  // namespace Quarro
