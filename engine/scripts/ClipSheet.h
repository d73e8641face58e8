#pragma once

#include "engine/flow/Subscription.h"
#include "engine/inject/Container.h"
#include "engine/scene/Ref.h"

#include <string_view>

namespace Engine {

class SceneObject;
class World;

// Answers the script request "clip player/Pelko Run": covers the screen with pictures of a figure playing a
// clip, ten for each second of the clip. Several clips follow each other, blended as in the game. A name
// after a colon chooses the skin: "clip player/Pelko:Shield Fall Land".
class ClipSheet {
public:
    explicit ClipSheet(World& world);
    ~ClipSheet();

private:
    // Returns false if there is no such figure or clip.
    bool Show(std::string_view request);

    World& _world;
    Subscription _requestSubscription;
    // Empty, because figures need no services.
    Container _container;
    Ref<SceneObject> _page;
};

}  // namespace Engine
