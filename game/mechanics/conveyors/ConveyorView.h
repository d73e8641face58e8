#pragma once

#include "engine/graphics/SpriteRenderer.h"
#include "game/Namespaces.h"

#include <vector>

namespace Quarro {

// Animates a conveyor tile: moves its belt and wheels at the speed of whatever rides on it, and lights the
// arrow that points the same way. Without a rider, the belt stands still.
class ConveyorView : public ComponentOf<ConveyorView> {
public:
    static void Describe(Description<ConveyorView>& fields);

    std::vector<Ref<SceneObject>> BeltLinks;
    std::vector<Ref<SceneObject>> Wheels;
    Ref<SpriteRenderer> LeftArrow;
    Ref<SpriteRenderer> RightArrow;
    std::shared_ptr<Sprite> UnlitArrow;
    std::shared_ptr<Sprite> LitArrow;
    // The end pieces of the conveyor. A tile shows one only if no other tile joins it on that side.
    Ref<SceneObject> LeftEnd;
    Ref<SceneObject> RightEnd;

    // Cells per second, positive to the right.
    void SetSpeed(float speed);
    void ShowEnds(bool isLeftEnd, bool isRightEnd);

    void OnFrame() override;

private:
    float _speed = 0;
};

}  // namespace Quarro
