#pragma once

#include "engine/flow/Property.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/graphics/VirtualCamera.h"
#include "game/Namespaces.h"

namespace Quarro {

class CScreenTouch;
class InputModel;

// Lies on what a key or button would tap. Seen since the player has moved the view by them, until he touches
// the screen.
class MapPointer : public ComponentOf<MapPointer> {
public:
    static void Describe(Description<MapPointer>& fields);
    void Construct(InputModel& input, CScreenTouch& touch);

    Ref<VirtualCamera> View;

    void OnFrame() override;

private:
    Property<bool> _isSeen{false};
};

}  // namespace Quarro
