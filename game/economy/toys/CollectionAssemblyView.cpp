/*
 * Drives one toy from its collection data: each change of the data runs Refresh, which gives every
 * slot a state and gathers the pieces that are found but still covered. Taps on a slot and the
 * RevealNextSlot command both end in RequestElementReveal; the view itself uncovers nothing and
 * waits for the data to change. When a change makes the toy whole, a coroutine moves the slots
 * into place one after another.
 */
#include "game/economy/toys/CollectionAssemblyView.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "game/economy/toys/CollectionAssemblySlot.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(CollectionAssemblyView);

using enum CollectionAssemblySlot::StateEnum;

void CollectionAssemblyView::Describe(Description<CollectionAssemblyView>& fields) {
    fields.Require("Content", &CollectionAssemblyView::_content)
        .Require("Slots", &CollectionAssemblyView::_slots)
        .Add("RollDistance", &CollectionAssemblyView::_rollDistance)
        .Add("JoyFigure", &CollectionAssemblyView::_joyFigure);
}

void CollectionAssemblyView::Configure(const ICollectionsToolset& toolset, const CollectionItem& collection,
                                       const Stream<bool>& isSelected) {
    for (const Ref<CollectionAssemblySlot>& slot : _slots) {
        isSelected.Subscribe([slot](bool isOn) { slot->SetToySelected(isOn); }).AddTo(UntilDestroyed);
        slot->RequestReveal.Subscribe([this, slot] { RequestElementReveal.Next(slot->ItemId()); })
            .AddTo(UntilDestroyed);
    }
    // Taking front() relies on _canRevealNext, which Refresh sets to false when the list is empty.
    RevealNextSlot.Subscribe([this] { RequestElementReveal.Next(_piecesToUncover.front()->ItemId()); })
        .AddTo(UntilDestroyed);
    toolset.ObserveCollectionData(collection)
        .Subscribe([this, &toolset](const CollectionData& data) { Refresh(toolset, data); })
        .AddTo(UntilDestroyed);
}

void CollectionAssemblyView::Refresh(const ICollectionsToolset& toolset, const CollectionData& data) {
    bool wasShown = std::exchange(_hasBeenShown, true);
    bool wasWhole = std::exchange(_isWhole, data.IsFullyRevealed());
    _piecesToUncover.clear();
    for (const Ref<CollectionAssemblySlot>& slot : _slots) {
        bool isFound = toolset.IsItemCollected(slot->ItemId());
        // A toy that is already whole at the first refresh goes straight to Assembled. If its last
        // piece is uncovered later, wasShown is true and wasWhole is false, so the slots stay
        // Revealed until AnimateAssembling moves them.
        auto state = !isFound                              ? NotCollected
                     : !data.IsRevealed(slot->ItemId())    ? NotRevealed
                     : _isWhole && (!wasShown || wasWhole) ? Assembled
                                                           : Revealed;
        slot->Show(state);
        if (state == NotRevealed) _piecesToUncover.push_back(slot);
    }
    _canRevealNext.Set(!_piecesToUncover.empty());
    if (_isWhole && wasShown && !wasWhole) UntilDestroyed.Run(AnimateAssembling(), "putting a toy together");
}

Task<> CollectionAssemblyView::AnimateAssembling() {
    constexpr double PauseSeconds = 0.2, PulseSeconds = 0.25, ShineDelaySeconds = 0.1, RollSeconds = 0.7;
    constexpr float PulseScale = 1.08f;
    _isAnimationPlaying.Set(true);
    // Resets the flag on every way out of the coroutine, including the early co_return below.
    // Scrolling stays locked while the flag is set.
    Subscription playing = Subscription::OnEnd([this] { _isAnimationPlaying.Set(false); });
    co_await Delay(PauseSeconds);
    for (const Ref<CollectionAssemblySlot>& slot : _slots) {
        slot->Show(Assembled);
        co_await Delay(PauseSeconds);
    }
    co_await Delay(PauseSeconds);
    Sequence pulse;
    pulse.Append(ScaleTo(*_content, PulseScale, PulseSeconds))
        .Append(ScaleTo(*_content, 1, PulseSeconds).Eased(Ease::OutBack))
        .CallAt(ShineDelaySeconds, [this] {
            for (const Ref<CollectionAssemblySlot>& slot : _slots) slot->Shine();
        });
    co_await pulse;
    if (_joyFigure) {
        const Clip& joyClip = *_joyFigure->Clips.front();
        _joyFigure->Play(0, joyClip.Name);
        // With no roll to follow, wait for the clip, so that the animation counts as playing until
        // the clip ends. Otherwise the clip runs alongside the roll.
        if (_rollDistance == 0) co_await Delay(joyClip.Length);
    }
    if (_rollDistance == 0) co_return;
    Vector2 start = _content->LocalPosition().XY();
    co_await MoveTo(*_content, start + Vector2(_rollDistance, 0), RollSeconds).Eased(Ease::InOutSine);
    co_await MoveTo(*_content, start, RollSeconds).Eased(Ease::InOutSine);
}

}  // namespace Quarro
