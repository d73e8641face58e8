#pragma once

#include "engine/animation/Curve.h"
#include "engine/flow/Disposables.h"
#include "engine/flow/Property.h"
#include "engine/flow/Task.h"
#include "engine/ui/UiElement.h"
#include "game/level/rewards/DropState.h"

#include <vector>

namespace Engine {
class UiImage;
class UiParticles;
}  // namespace Engine

namespace Quarro {

// A bag that throws out, one after another, the things that Pelko has found in this attempt. Gold flies to
// the progress bar, and pieces to the `CollectionView`. Runs in real time, since game time stops after
// a win.
class LootUnpackingView : public ComponentOf<LootUnpackingView, UiElement> {
public:
    static void Describe(Description<LootUnpackingView>& fields);

    // Starts unpacking from the beginning. At a `speed` of 2, items come out twice as fast. Changing the
    // speed doesn't affect items that have already left the bag.
    void Configure(const DropState& drop, const ReadOnlyProperty<float>& speed);

    // A lump of gold bursts.
    Subject<> GoldExtracted;
    // Gold has reached the progress bar. Sent with the new amount.
    Subject<DropState::GoldData> GoldCollected;
    // A piece has reached the `CollectionView`. Sent with its object id.
    Subject<std::string> ObjectCollected;
    // True once the last item is leaving the bag, and from the start if there are no items.
    Property<bool> IsUnpackingComplete{false};

    void OnDestroyed() override { Stop(); }

private:
    using Items = std::vector<DropState::Data>;

    // Returns what was collected in this attempt: gold first, and large amounts before small ones.
    static Items CollectedItems(const DropState& drop);
    void Stop();
    void MakeIconsOnce();
    Task<> Unpack(Items items, ReadOnlyProperty<float> speed);
    Task<> UnpackItem(Ref<UiImage> icon, DropState::Data item, float speed);
    Task<> BurstGold(Ref<UiImage> icon, int amount, float speed);
    Task<> FlyToCollection(Ref<UiImage> icon, std::string objectId, float speed);
    void SquashBag(float seconds);
    void RaiseFromBag(SceneObject& icon, float scale, float seconds);

    Ref<SceneObject> _bag;
    Ref<UiImage> _objectIconTemplate;
    float _collectedLootRotation = 720;
    // Where items start: in the bag.
    Ref<SceneObject> _packedPos;
    // Where items stop for a moment: above the bag.
    Ref<SceneObject> _unpackedPos;
    // Where pieces fly to.
    Ref<SceneObject> _collectedPos;
    Ref<UiParticles> _goldEffect;
    // How many seconds a lump of gold bursts, depending on its amount.
    Curve _goldSpawnDurationCurve = Curve::Line(10, 0.3f, 100, 0.8f);
    float _initialDelay = 0.5f;
    float _lootUnpackDuration = 0.5f;
    float _lootHoldDuration = 0.5f;
    float _lootFlyDuration = 0.5f;
    // Seconds from the start of the burst until the lump shrinks.
    float _goldSpawnOffset = 0.1f;
    float _goldFlyDuration = 0.5f;
    float _defaultSpawnPeriod = 1.5f;
    float _minSpawnPeriod = 1;
    // The longest that the bag may take to throw out all items, in seconds; 0 for no limit. `_minSpawnPeriod`
    // takes precedence.
    float _maxTotalAnimationTime = 6;

    std::vector<Ref<UiImage>> _icons;
    DropState::GoldData _currGold;
    Disposables _unpackTasks;
};

}  // namespace Quarro
