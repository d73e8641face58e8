/*
 * Gives objects their marker contracts on creation and ties those to the components' lifetime, so
 * that rays can recognise the objects by contract.
 */
#include "game/mechanics/enemies/BotMarkers.h"

#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(BotPathBlocker);
REGISTER_COMPONENT(WalkableSlope);
REGISTER_COMPONENT(EnemyTarget);

void BotPathBlocker::Describe(Description<BotPathBlocker>& fields) {
    fields.Add("BlockType", &BotPathBlocker::BlockType);
}

void BotPathBlocker::OnCreated() {
    Held<CBotPathBlocker> contract = CBotPathBlocker::GetOrCreate(*this);
    contract->AddTo(UntilDestroyed);
    // Copied once: later changes to the component's field don't reach the contract.
    contract->BlockType = BlockType;
}

void WalkableSlope::OnCreated() { CWalkableSlope::GetOrCreate(*this)->AddTo(UntilDestroyed); }

void EnemyTarget::OnCreated() { CEnemyTarget::GetOrCreate(*this)->AddTo(UntilDestroyed); }

}  // namespace Quarro
