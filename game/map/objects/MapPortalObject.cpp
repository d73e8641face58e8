/*
 * Shows how many parts of the portal are installed, and animates the new ones. `UpdateViewAsync`
 * compares the progress with `_partsRevealed` and calls `ShowParts` either once or for one new
 * part after another, with pauses. `ShowParts` sets up the whole view for the count it gets, so it
 * works in both directions.
 */
#include "game/map/objects/MapPortalObject.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/audio/AudioSource.h"
#include "engine/flow/Clocks.h"
#include "engine/scene/RegisterComponent.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(MapPortalObject);

constexpr double ShowSeconds = 0.35;

void MapPortalObject::Describe(Description<MapPortalObject>& fields) {
    fields.Include<MapObject>()
        .Add("Parts", &MapPortalObject::Parts)
        .Add("UnfinishedView", &MapPortalObject::UnfinishedView)
        .Add("FinishedView", &MapPortalObject::FinishedView)
        .Add("PartInstallationDuration", &MapPortalObject::PartInstallationDuration);
}

void MapPortalObject::ConfigureInternal() {
    MapObject::ConfigureInternal();
    LevelIndexParameter = &AddParameter<IntObjectParameter>(LevelIndexParameterName, "0", IndexConstraints());
    ShowParts(0, true);
}

Task<> MapPortalObject::UpdateViewAsync(PortalProgressData data, bool skipAnimation) {
    int installedCount = data.Progress.Amount;
    if (installedCount < _partsRevealed || skipAnimation) {
        ShowParts(installedCount, true);
        co_return;
    }
    // The object may be destroyed during a pause, so the loop checks `self` before it touches any
    // member again.
    Ref<MapPortalObject> self = *this;
    while (self && _partsRevealed < installedCount) {
        ShowParts(_partsRevealed + 1, false);
        // An empty list means no pauses. It must be caught here, since `size() - 1` would wrap
        // around for 0.
        if (PartInstallationDuration.empty()) continue;
        std::size_t lastIndex = PartInstallationDuration.size() - 1;
        // `ShowParts` has already raised `_partsRevealed`. With the pauses {0.5, 0.8}, the first
        // part uses index 1, and the third is limited from 3 to 1.
        std::size_t index = std::min(static_cast<std::size_t>(_partsRevealed), lastIndex);
        co_await Delay(PartInstallationDuration[index], TimeKind::Real);
    }
}

void MapPortalObject::ShowParts(int count, bool skipAnimation) {
    _partAnimations.Clear();
    int previousCount = _partsRevealed;
    _partsRevealed = count;
    for (int i = 0; i < static_cast<int>(Parts.size()); ++i) {
        SceneObject& part = *Parts[static_cast<std::size_t>(i)];
        part.SetActive(i < count);
        part.SetLocalScale({1, 1});
        // Only newly added parts go on to the animation: from 1 to 3 parts, these are the indices
        // 1 and 2.
        if (skipAnimation || i < previousCount || i >= count) continue;
        if (auto* sound = part.Get<AudioSource>()) sound->Play();
        part.SetLocalScale({0, 0});
        ScaleTo(part, 1, ShowSeconds).Eased(Ease::OutBack).InRealTime().AddTo(_partAnimations);
    }
    // Without the check for an empty list, a portal without parts would count as finished, as 0 >=
    // 0.
    bool isFinished = !Parts.empty() && count >= static_cast<int>(Parts.size());
    if (UnfinishedView) UnfinishedView->SetActive(!isFinished);
    if (FinishedView) FinishedView->SetActive(isFinished);
}

}  // namespace Quarro
