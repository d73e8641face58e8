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

// On maps where one goes from one level to the next: knows their order, and where the player is in it.
// Whatever he goes to is selected as if he had tapped it; whatever is tapped or shown is where he is.
class MapStandaloneNavigationHelper {
public:
    void Construct(MapNavigationModel& model, MapBuilderModel& builder, ProgressModel& progress);

private:
    void Begin();
    void SortObjects();
    void Bind();
    void Select(int index);
    void RefreshAvailability();
    // There is one with this place in the order, and land has reached it.
    bool IsAvailable(int index) const;

    MapNavigationModel* _model = nullptr;
    MapBuilderModel* _builder = nullptr;
    ProgressModel* _progress = nullptr;
    std::vector<Ref<MapObject>> _sortedObjects;
    // Telling the same place again would go round and round: what it selects comes back here as a place.
    Property<int> _selectedObjectIndex;
    bool _isInitialized = false;
    Disposables _untilOtherType;
    Disposables _disposables;
};

}  // namespace Quarro
