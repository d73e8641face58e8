#pragma once

#include "engine/flow/Disposables.h"
#include "game/level/rewards/IDropManager.h"

namespace Quarro {

class DropModel;

// Lets Pelko pick things up, and works out his reward for them when he wins the level. App-wide.
class DropManager : public IDropManager {
public:
    void Construct(DropModel& model);

    void Collect(CollectableDropObject& object, Rigidbody* body, AudioDirectorModel* audio) override;

private:
    DropModel* _model = nullptr;
    Disposables _disposables;
};

}  // namespace Quarro
