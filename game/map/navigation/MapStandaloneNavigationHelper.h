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

// On maps of the type `MapNavigationTypeEnum::Linear`, lets the player step from level to level, in the order
// of their numbers. Unfinished gates and ruins come after the last level or portal whose cell is open.
// Stepping to an object selects it as a tap would, except that the window of a ruin only opens at a tap. If
// the player taps an object, or the camera goes to one, he continues from that object.
class MapStandaloneNavigationHelper {
public:
    void Construct(MapNavigationModel& model, MapBuilderModel& builder, ProgressModel& progress);

private:
    void Begin();
    void Bind();
    // Whether the object is a burrow without a level: the map's author hasn't chosen one, or the catalog
    // lacks the one that he chose. Such burrows are skipped.
    bool LacksLevel(const MapObject& object) const;
    std::vector<Ref<MapObject>> ObjectsInOrder() const;
    // Returns the object that comes `steps` after the current one, or before it if `steps` is negative. Null
    // if there is none, or its cell isn't open yet.
    Ref<MapObject> ObjectStepsAway(int steps) const;
    void Step(int steps);
    void GoTo(const Ref<MapObject>& object);
    void RefreshAvailability();
    bool IsReached(const MapObject& object) const;

    MapNavigationModel* _model = nullptr;
    MapBuilderModel* _builder = nullptr;
    ProgressModel* _progress = nullptr;
    // The object that the player is at.
    Ref<MapObject> _currentObject;
    bool _isInitialized = false;
    Disposables _untilTypeChanges;
    Disposables _disposables;
};

}  // namespace Quarro
