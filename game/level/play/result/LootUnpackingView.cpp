/*
 * Plays the loot flying out of a bag, one item after another. Configure ends an earlier run and
 * starts Unpack, which launches a separate UnpackItem task per item and doesn't wait for it to
 * finish, so several items can be in the air at once. Gold ends in BurstGold and other items in
 * FlyToCollection, and both report their progress through events. The tasks all run in
 * `_unpackTasks`, which lets Stop cancel them together, and they share a fixed ring of icons and
 * the running total `_currGold`.
 */
#include "game/level/play/result/LootUnpackingView.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/animation/Sequence.h"
#include "engine/base/Random.h"
#include "engine/flow/Clocks.h"
#include "engine/scene/Copies.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiParticles.h"
#include "game/content/items/CollectableItem.h"

#include <algorithm>
#include <array>

namespace Quarro {

REGISTER_COMPONENT(LootUnpackingView);

void LootUnpackingView::Describe(Description<LootUnpackingView>& fields) {
    using View = LootUnpackingView;
    fields.Require("Bag", &View::_bag)
        .Require("ObjectIconTemplate", &View::_objectIconTemplate)
        .Add("CollectedLootRotation", &View::_collectedLootRotation)
        .Require("PackedPos", &View::_packedPos)
        .Require("UnpackedPos", &View::_unpackedPos)
        .Require("CollectedPos", &View::_collectedPos)
        .Require("GoldEffect", &View::_goldEffect)
        .Add("GoldSpawnDurationCurve", &View::_goldSpawnDurationCurve)
        .Add("InitialDelay", &View::_initialDelay)
        .Add("LootUnpackDuration", &View::_lootUnpackDuration)
        .Add("LootHoldDuration", &View::_lootHoldDuration)
        .Add("LootFlyDuration", &View::_lootFlyDuration)
        .Add("GoldSpawnOffset", &View::_goldSpawnOffset)
        .Add("GoldFlyDuration", &View::_goldFlyDuration)
        .Add("DefaultSpawnPeriod", &View::_defaultSpawnPeriod)
        .Add("MinSpawnPeriod", &View::_minSpawnPeriod)
        .Add("MaxTotalAnimationTime", &View::_maxTotalAnimationTime);
}

void LootUnpackingView::Configure(const DropState& drop, const ReadOnlyProperty<float>& speed) {
    // Tasks from an earlier run would go on using the same icons and adding to the same gold
    // total.
    Stop();
    MakeIconsOnce();
    Items items = CollectedItems(drop);
    // An empty bag would only show that nothing was found.
    _bag->SetActive(!items.empty());
    // Unpack shrinks the bag to zero at its end, so a second run has to restore it.
    _bag->SetLocalScale({1, 1});
    _currGold = drop.GetGoldData(false);
    // Must come before the task starts: with no items, Unpack sets the property to true without
    // waiting for anything.
    IsUnpackingComplete.Set(false);
    _unpackTasks.Run(Unpack(std::move(items), speed), "unpacking the loot");
}

void LootUnpackingView::Stop() {
    // The tasks end first, so that they can't start new tweens on the objects that are cleaned up
    // below.
    _unpackTasks.Clear();
    if (_bag) KillTweens(*_bag);
    if (_goldEffect) _goldEffect->Stop();
    for (const Ref<UiImage>& icon : _icons) {
        if (!icon) continue;
        KillTweens(icon->Object());
        icon->Object().SetActive(false);
    }
}

void LootUnpackingView::MakeIconsOnce() {
    // Enough for the worst case: if the player speeds up the unpacking of many items, new icons appear while
    // earlier ones are still flying at the normal speed.
    constexpr std::size_t Count = 12;
    if (!_icons.empty()) return;
    SceneObject& pattern = _objectIconTemplate->Object();
    // Copies are made from the inactive template, so they start hidden too. The template itself
    // serves as the first icon.
    pattern.SetActive(false);
    _icons.push_back(_objectIconTemplate);
    while (_icons.size() < Count) _icons.push_back(pattern.Parent()->Adopt(CopyOf(pattern)).Need<UiImage>());
}

LootUnpackingView::Items LootUnpackingView::CollectedItems(const DropState& drop) {
    Items items;
    for (const auto& entry : drop.Objects) {
        // The rest of the class uses Item without checking it, so drops without one must be left
        // out here.
        if (entry.Value.BecameCollected && entry.Value.Item) items.push_back(entry.Value);
    }
    // Sorts in descending order: gold containers first, the largest amount leading, then the other
    // items. Gold of 5, a piece and gold of 20 become 20, 5, piece. Equal entries keep their
    // order.
    std::ranges::stable_sort(items, std::greater(), [](const DropState::Data& data) {
        return std::pair(data.Item->IsGoldContainer(), data.Item->CurrencyAmount.Amount);
    });
    return items;
}

Task<> LootUnpackingView::Unpack(Items items, ReadOnlyProperty<float> speed) {
    // The bag shrinks away only after it has sprung back from its last throw.
    constexpr double BagShrinkDelay = 0.35, BagShrinkSeconds = 0.2;
    auto count = static_cast<float>(items.size());
    // Shortens the pause between items if they would exceed the total time; zero or less turns
    // that limit off. With a default of 0.5, a limit of 3 and 10 items, the pause is 0.3. The
    // minimum is applied last, so it wins over the limit.
    float period = _defaultSpawnPeriod;
    if (_maxTotalAnimationTime > 0 && !items.empty())
        period = std::min(period, _maxTotalAnimationTime / count);
    period = std::max(period, _minSpawnPeriod);

    for (std::size_t i = 0; i < items.size(); ++i) {
        const CollectableItem& item = *items[i].Item;
        std::shared_ptr<Sprite> picture =
            (item.LargeIconRef.IsEmpty() ? item.Icon : item.LargeIconRef).TryLoad();
        // The speed is read anew for each item. A change during a wait takes effect with the next
        // one.
        co_await Delay((i == 0 ? _initialDelay : period) / speed.Value(), TimeKind::Real);
        // With 12 icons, the first item gets icon 1, the twelfth gets icon 0, and the thirteenth
        // uses icon 1 again. Tweens from its earlier use may still be running and have to be
        // killed.
        UiImage& icon = *_icons[(i + 1) % _icons.size()];
        KillTweens(icon.Object());
        icon.SetSprite(std::move(picture));
        // Passes the speed as a plain number, so an item that has been launched keeps its pace to
        // the end.
        _unpackTasks.Run(UnpackItem(icon, items[i], speed.Value()), "throwing out loot");
    }
    if (!items.empty())
        ScaleTo(*_bag, 0, BagShrinkSeconds).Eased(Ease::InBack).Delayed(BagShrinkDelay).Detach();
    // Means that the last item has been launched, not that it has arrived. Its events still
    // follow.
    IsUnpackingComplete.Set(true);
}

void LootUnpackingView::SquashBag(float seconds) {
    // The next throw may come before the bag has sprung back. The new squash starts from the
    // current scale and ends at 1 all the same.
    KillTweens(*_bag);
    Sequence squash;
    squash.Append(ScaleTo(*_bag, {1.4f, 0.6f}, seconds))
        .Append(ScaleTo(*_bag, 1, seconds).Eased(Ease::OutBack, 2.5f));
    std::move(squash).BoundTo(*_bag).Detach();
}

void LootUnpackingView::RaiseFromBag(SceneObject& icon, float scale, float seconds) {
    // Activate the icon before placing it: its first activation moves it to its position in the template.
    icon.SetActive(true);
    icon.SetPosition(_packedPos->Position());
    icon.SetLocalRotation(_packedPos->LocalRotation());
    icon.SetLocalScale(_packedPos->LocalScale());
    MoveToWorldPosition(icon, _unpackedPos->Position(), seconds).Eased(Ease::OutExpo).Detach();
    ScaleTo(icon, _unpackedPos->LocalScale() * scale, seconds).Eased(Ease::OutBack).Detach();
    // Turns by the difference between the two markers, so the icon ends at the rotation of the
    // second: from -20 to 10 it turns by 30.
    RotateBy(icon, _unpackedPos->LocalRotation() - _packedPos->LocalRotation(), seconds)
        .Eased(Ease::OutBack)
        .Detach();
}

// The icon and the item are taken by value because Unpack, which owns the list, ends soon after
// the last launch, while this task still needs them.
Task<> LootUnpackingView::UnpackItem(Ref<UiImage> icon, DropState::Data item, float speed) {
    constexpr float SquashSeconds = 0.15f;
    constexpr float GoldScale = 0.7f;
    bool isGold = item.Item->IsGoldContainer();
    SquashBag(SquashSeconds / speed);
    // Waits until the bag is flat, so that the item leaves it as it springs back.
    co_await Delay(SquashSeconds / speed, TimeKind::Real);
    // Gold goes behind any gold that is still bursting. Pieces go in front of everything.
    icon->Object().SetSiblingIndex(isGold ? 0 : icon->Object().Parent()->ChildCount() - 1);
    RaiseFromBag(icon->Object(), isGold ? GoldScale : 1, _lootUnpackDuration / speed);
    co_await Delay(_lootUnpackDuration / speed, TimeKind::Real);
    // The tweens that raised the icon must not compete with those of the next phase.
    KillTweens(icon->Object());
    if (isGold)
        co_await BurstGold(icon, item.Item->CurrencyAmount.Amount, speed);
    else
        co_await FlyToCollection(icon, item.ObjectId, speed);
}

Task<> LootUnpackingView::BurstGold(Ref<UiImage> icon, int amount, float speed) {
    constexpr double ShrinkSeconds = 0.3;
    // Starts the effect earlier by `_goldSpawnOffset`, so that the hold as a whole still lasts
    // `_lootHoldDuration` at normal speed.
    co_await Delay(std::max(0.0f, _lootHoldDuration - _goldSpawnOffset) / speed, TimeKind::Real);
    _currGold = _currGold.WithCollected(_currGold.CollectedGold + amount, false);
    // Keeps its own copy, since another burst may raise the total before this gold arrives. From
    // 100, bursts of 20 and 30 report 120 and 150; without the copy, both might report 150.
    DropState::GoldData gold = _currGold;
    double burstSeconds = _goldSpawnDurationCurve.Evaluate(static_cast<float>(amount)) / speed;
    double startTime = Clocks::Current().Now(TimeKind::Real);
    // Measures from one fixed start, so that small delays in the waits below don't add up.
    auto secondsUntil = [startTime](double seconds) {
        return startTime + seconds - Clocks::Current().Now(TimeKind::Real);
    };

    _goldEffect->Play();
    GoldExtracted.Next();
    co_await Delay(_goldSpawnOffset, TimeKind::Real);
    ScaleTo(icon->Object(), 0, ShrinkSeconds).Eased(Ease::InBack, 5).Detach();
    // Stops the effect when the burst ends, which may be before or after the gold arrives.
    bool endsBeforeArrival = burstSeconds < _goldFlyDuration;
    if (endsBeforeArrival) {
        co_await Delay(secondsUntil(_goldSpawnOffset + burstSeconds), TimeKind::Real);
        _goldEffect->Stop();
    }
    co_await Delay(secondsUntil(_goldSpawnOffset + _goldFlyDuration), TimeKind::Real);
    GoldCollected.Next(gold);
    if (endsBeforeArrival) co_return;
    co_await Delay(secondsUntil(_goldSpawnOffset + burstSeconds), TimeKind::Real);
    _goldEffect->Stop();
}

Task<> LootUnpackingView::FlyToCollection(Ref<UiImage> icon, std::string objectId, float speed) {
    constexpr float MinBend = 0.05f, MaxBend = 0.15f, BendFraction = 0.66f, ShrinkStartFraction = 0.75f;
    float holdSeconds = _lootHoldDuration / speed;
    float flightSeconds = _lootFlyDuration / speed;
    co_await Delay(holdSeconds, TimeKind::Real);

    SceneObject& object = icon->Object();
    Vector2 startPosition = object.LocalPosition().XY();
    Vector2 endPosition = startPosition + (_collectedPos->Position() - _unpackedPos->Position()).XY();
    Vector2 path = endPosition - startPosition;
    // The path bulges by 5 to 15 percent of its length, to a random side.
    float bend = Random::Visual().Range(MinBend, MaxBend) * (Random::Visual().Range(0, 2) ? 1 : -1);
    // The first point lies 66 percent along the way and is shifted at a right angle to it. For a
    // path of (300, 0) and a bend of 0.1, it is (198, 30) from the start.
    std::array<Vector3, 2> points{startPosition + path * BendFraction + Vector2{-path.Y, path.X} * bend,
                                  endPosition};
    MoveAlong(object, points, flightSeconds).Eased(Ease::Linear).Detach();
    RotateBy(object, _collectedLootRotation, flightSeconds).Eased(Ease::Linear).Detach();
    // Shrinks during the last quarter: in a flight of 0.8 seconds it waits 0.6 and takes 0.2, so
    // it ends together with the movement.
    ScaleTo(object, 0.5f, flightSeconds * (1 - ShrinkStartFraction))
        .Delayed(flightSeconds * ShrinkStartFraction)
        .Eased(Ease::OutExpo)
        .Detach();
    co_await Delay(flightSeconds, TimeKind::Real);
    // Hidden before the event, whose listener reveals the piece in the collection, so the two
    // aren't seen at the same time.
    object.SetActive(false);
    ObjectCollected.Next(objectId);
}

}  // namespace Quarro
