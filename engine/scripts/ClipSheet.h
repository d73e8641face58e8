#pragma once

#include "engine/flow/Subscription.h"
#include "engine/inject/Container.h"
#include "engine/scene/Ref.h"

#include <string_view>

namespace Engine {

class SceneObject;
class World;

// Shows how a figure moves as a page of pictures, ten a second, over all else: "clip player/Pelko Run".
// Several clips follow each other, as they are mixed in play; a name after a colon chooses the skin: "clip
// player/Pelko:Shield Fall Land".
class ClipSheet {
public:
    explicit ClipSheet(World& world);
    ~ClipSheet();

private:
    bool Show(std::string_view request);
    World& _world;
    Subscription _request;
    // Figures need nothing from outside.
    Container _container;
    Ref<SceneObject> _page;
};

}  // namespace Engine
