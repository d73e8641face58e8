#pragma once

#include "engine/animation/Tween.h"
#include "engine/flow/Task.h"
#include "game/content/objects/MapObject.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/content/progress/PortalProgressData.h"

namespace Quarro {

// Leads to the next stage when all parts of the stage's artifact are in it.
class MapPortalObject : public ComponentOf<MapPortalObject, MapObject> {
public:
    static constexpr const char* LevelIndexParameterName = "Index";
    static void Describe(Description<MapPortalObject>& fields);

    // In the order in which they are installed. One with an `AudioSource` is heard then.
    std::vector<Ref<SceneObject>> Parts;
    // Seen in the ring while parts are missing, and when none are. Both may be missing.
    Ref<SceneObject> UnfinishedView;
    Ref<SceneObject> FinishedView;
    // Seconds for each part; the last one counts for all further ones.
    std::vector<float> PartInstallationDuration{0.5f};

    MapObjectEnum Kind() const override { return MapObjectEnum::Portal; }

    // Installs what is new, part by part. Dropping the task stops it where it is.
    Task<> UpdateViewAsync(PortalProgressData data, bool skipAnimation);

    // On maps where one goes from level to level it follows the level with this number.
    IntObjectParameter* LevelIndexParameter = nullptr;

protected:
    void ConfigureInternal() override;

private:
    void ShowParts(int count, bool skipAnimation);

    int _partsRevealed = 0;
    Disposables _showing;
};

}  // namespace Quarro
