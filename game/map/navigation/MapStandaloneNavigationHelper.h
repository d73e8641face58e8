#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Property.h"
#include "engine/scene/Ref.h"
#include "game/Namespaces.h"

#include <vector>

namespace Quarro {

class MapBuilderModel;
class MapNavigationModel;
class MapObject;
class ProgressModel;

// For maps where the player steps from level to level: knows their order, and his place in it. Gates and
// ruins that are still to be done come after the last level or portal he has reached. The object he steps to
// is selected as if he had tapped it, except ruins, which wait for a tap. If he taps an object, or the camera
// goes to one, that becomes his place.
class MapStandaloneNavigationHelper {
public:
    void Construct(MapNavigationModel& model, MapBuilderModel& builder, ProgressModel& progress);

private:
    void Begin();
    void Bind();
    // Whether the object is a burrow whose level is missing. Such burrows are skipped.
    bool IsMissing(const MapObject& object) const;
    std::vector<Ref<MapObject>> ObjectsInOrder() const;
    // The object `steps` away from the player's place; null if there is none, or land hasn't reached it.
    Ref<MapObject> ObjectAt(int steps) const;
    void Step(int steps);
    void GoTo(const Ref<MapObject>& object);
    void RefreshAvailability();
    bool IsReached(const MapObject& object) const;

    MapNavigationModel* _model = nullptr;
    MapBuilderModel* _builder = nullptr;
    ProgressModel* _progress = nullptr;
    // Where the player is.
    Ref<MapObject> _current;
    bool _isInitialized = false;
    Disposables _untilOtherType;
    Disposables _disposables;
};

}  // namespace Quarro
