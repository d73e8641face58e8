/*
 * Animates a conveyor tile from a single speed. `SetSpeed` stores it and lights the matching
 * arrow, and `OnFrame` turns it into a distance that moves the links and rotates the wheels.
 * `ShowEnds` is independent of the speed and switches the end pieces.
 */
#include "game/mechanics/conveyors/ConveyorView.h"

#include "engine/data/AssetField.h"
#include "engine/flow/Clocks.h"
#include "engine/graphics/Sprite.h"
#include "engine/scene/RegisterComponent.h"

#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(ConveyorView);

void ConveyorView::Describe(Description<ConveyorView>& fields) {
    fields.Add("BeltLinks", &ConveyorView::BeltLinks)
        .Add("Wheels", &ConveyorView::Wheels)
        .Add("LeftArrow", &ConveyorView::LeftArrow)
        .Add("RightArrow", &ConveyorView::RightArrow)
        .Add("UnlitArrow", &ConveyorView::UnlitArrow)
        .Add("LitArrow", &ConveyorView::LitArrow)
        .Add("LeftEnd", &ConveyorView::LeftEnd)
        .Add("RightEnd", &ConveyorView::RightEnd);
}

void ConveyorView::SetSpeed(float speed) {
    if (speed == _speed) return;
    _speed = speed;
    // Both comparisons are strict, so a speed of 0 leaves both arrows unlit.
    if (LeftArrow) LeftArrow->Sprite = speed < 0 ? LitArrow : UnlitArrow;
    if (RightArrow) RightArrow->Sprite = speed > 0 ? LitArrow : UnlitArrow;
}

void ConveyorView::ShowEnds(bool isLeftEnd, bool isRightEnd) {
    if (LeftEnd) LeftEnd->SetActive(isLeftEnd);
    if (RightEnd) RightEnd->SetActive(isRightEnd);
}

void ConveyorView::OnFrame() {
    if (_speed == 0) return;
    constexpr float DegreesPerCell = 550;
    float distance = _speed * Clocks::Current().Delta();
    for (const Ref<SceneObject>& link : BeltLinks) {
        Vector3 position = link->LocalPosition();
        // A link that leaves the tile at one end comes back in at the other.
        position.X += distance;
        // Wraps X into the range from -0.5 up to but not including 0.5, for a tile one unit wide
        // and centred on 0. For example, 0.6 becomes -0.4 and -0.7 becomes 0.3.
        position.X -= std::floor(position.X + 0.5f);
        link->SetLocalPosition(position);
    }
    for (const Ref<SceneObject>& wheel : Wheels) {
        // Moving 0.1 to the right lowers the angle by 55 degrees. `fmod` keeps it from growing
        // without limit and losing precision.
        wheel->SetLocalRotation(std::fmod(wheel->LocalRotation() - distance * DegreesPerCell, 360.0f));
    }
}

}  // namespace Quarro
