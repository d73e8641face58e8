#pragma once

#include "engine/animation/Tween.h"
#include "engine/flow/Task.h"
#include "game/content/objects/MapObject.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/content/progress/PortalProgressData.h"

namespace Quarro {

// A ring that leads to the next stage once all parts of the stage's artifact are in it.
class MapPortalObject : public ComponentOf<MapPortalObject, MapObject> {
public:
    static constexpr const char* LevelIndexParameterName = "Index";
    static void Describe(Description<MapPortalObject>& fields);

    // In the order of installation. If a part has an `AudioSource`, it plays when the part is installed.
    std::vector<Ref<SceneObject>> Parts;
    // Shown in the ring while parts are missing. Optional.
    Ref<SceneObject> UnfinishedView;
    // Shown in the ring once all parts are installed. Optional.
    Ref<SceneObject> FinishedView;
    // The pause after each part, in seconds. The index is the number of parts installed so far, so [1]
    // follows the first part. If the list is too short, its last value is used.
    std::vector<float> PartInstallationDuration{0.5f};

    MapObjectEnum Kind() const override { return MapObjectEnum::Portal; }

    // Installs new parts one by one, or all at once with `skipAnimation`. If the task is dropped, the
    // remaining parts aren't installed.
    Task<> UpdateViewAsync(PortalProgressData data, bool skipAnimation);

    // On maps where the player steps from level to level, the portal follows the level with this number.
    IntObjectParameter* LevelIndexParameter = nullptr;

protected:
    void ConfigureInternal() override;

private:
    void ShowParts(int count, bool skipAnimation);

    int _partsRevealed = 0;
    Disposables _partAnimations;
};

}  // namespace Quarro
