/*
 * Turns a pickup into a cutscene and the recorded pickups into a reward. Collect starts the
 * cutscene and gives it a callback that marks the object in the model's DropState. The model's
 * Unpack request later adds up what was marked, and its Reset command clears it.
 */
#include "game/level/rewards/DropManager.h"

#include "engine/physics/Rigidbody.h"
#include "game/level/rewards/CollectableDropObject.h"
#include "game/level/rewards/DropModel.h"
#include "game/story/ingame/IngameCutsceneManager.h"

namespace Quarro {

static LevelRewardContainer RewardFor(const DropState& drops) {
    LevelRewardContainer reward;
    for (const auto& object : drops.Objects) {
        const DropState::Data& data = object.Value;
        // An object from an earlier attempt adds nothing unless it was picked up again in this
        // one.
        if (!data.BecameCollected) continue;
        reward.ObjectsCollected[data.ObjectId] = data.Item;
        if (data.Item->Type != CollectableTypeEnum::CurrencyContainer) continue;
        const CurrencyAmount& amount = data.Item->CurrencyAmount;
        // Amounts of the same currency are added together: containers with 50 and 30 give one
        // entry of 80. The container objects themselves are also listed in ObjectsCollected.
        auto [entry, isNew] = reward.CurrencyReward.try_emplace(amount.Currency, amount);
        if (!isNew) entry->second = entry->second + amount;
    }
    return reward;
}

void DropManager::Construct(DropModel& model) {
    _model = &model;
    model.Reset.Subscribe([&model] { model.DropState.Reset(); }).AddTo(_disposables);
    model.Unpack
        .Subscribe([&model](const auto& request) {
            // Unpacking leaves the state as it is, so a second request returns the same reward
            // until Reset runs.
            request.Next(RewardFor(model.DropState));
            request.Complete();
        })
        .AddTo(_disposables);
}

void DropManager::Collect(CollectableDropObject& object, Rigidbody* body, AudioDirectorModel* audio) {
    const CollectableItem& item = object.Item();
    // Nothing is recorded here; that happens when OnCollect is called. The callback copies the id,
    // so it doesn't need the object to exist by then.
    CollectConfig config{
        .Collectable = object.Object(),
        .CollectableBody = body,
        .Audio = audio,
        .FindEmotion = item.EmotionBefore,
        .CollectEmotion = item.EmotionAfter,
        .OnCollect = [model = _model, id = object.ObjectId()] { model->DropState.Collect(id); }};
    // An emotion before or after the pickup is enough to make the cutscene wait instead of
    // interrupting. CollectableDropObject uses the same test to decide whether a touch is enough.
    bool hasNoEmotion = item.EmotionBefore == EmoTypeEnum::None && item.EmotionAfter == EmoTypeEnum::None;
    IngameCutsceneManager& cutscenes = IngameCutsceneManager::Instance(object.GetWorld());
    cutscenes.PlayCutscene(
        cutscenes.Factory().CreateCollectCutscene(std::move(config)),
        hasNoEmotion ? TargetConflictResolutionModeEnum::Interrupt : TargetConflictResolutionModeEnum::Wait);
}

}  // namespace Quarro
