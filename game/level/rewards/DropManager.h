#pragma once

#include "engine/flow/Disposables.h"
#include "game/level/rewards/IDropManager.h"

namespace Quarro {

class DropModel;

// Keeps what Pelko picks up in a level until he has won it. App-wide.
class DropManager : public IDropManager {
public:
    void Construct(DropModel& model);

    void Collect(CollectableDropObject& object, Rigidbody* body, AudioDirectorModel* audio) override;

private:
    DropModel* _model = nullptr;
    Disposables _disposables;
};

}  // namespace Quarro
