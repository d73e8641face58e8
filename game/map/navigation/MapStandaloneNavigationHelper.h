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

// On maps where one goes from one level to the next: knows their order, and where the player is in it. Gates
// and ruins that wait for him follow the last level that he has reached. Whatever he goes to is selected as
// if he had tapped it; only ruins wait until he does. Whatever is tapped or shown is where he is.
class MapStandaloneNavigationHelper {
public:
    void Construct(MapNavigationModel& model, MapBuilderModel& builder, ProgressModel& progress);

private:
    void Begin();
    void Bind();
    // A burrow without a level is passed by.
    bool IsLost(const MapObject& object) const;
    std::vector<Ref<MapObject>> ObjectsInOrder() const;
    // The object so many steps from where the player is; none if land hasn't reached it.
    Ref<MapObject> ObjectAt(int steps) const;
    void Step(int steps);
    void GoTo(const Ref<MapObject>& object);
    void RefreshAvailability();
    bool IsReached(const MapObject& object) const;

    MapNavigationModel* _model = nullptr;
    MapBuilderModel* _builder = nullptr;
    ProgressModel* _progress = nullptr;
    // Where the player is.
    Ref<MapObject> _here;
    bool _isInitialized = false;
    Disposables _untilOtherType;
    Disposables _disposables;
};

}  // namespace Quarro
