#pragma once

#include "engine/flow/Subscription.h"
#include "engine/inject/Container.h"
#include "engine/scene/Ref.h"

#include <string_view>

namespace Engine {

class SceneObject;
class World;

// Shows a figure's movement as a page of pictures, ten per second of movement, on top of everything else:
// "clip player/Pelko Run". Several clips follow each other, blended as in the game; a name after a colon
// chooses the skin: "clip player/Pelko:Shield Fall Land".
class ClipSheet {
public:
    explicit ClipSheet(World& world);
    ~ClipSheet();

private:
    bool Show(std::string_view request);
    World& _world;
    Subscription _request;
    // Empty, because figures need nothing from outside.
    Container _container;
    Ref<SceneObject> _page;
};

}  // namespace Engine
