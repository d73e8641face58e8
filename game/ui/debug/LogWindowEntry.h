#pragma once

#include "engine/animation/Sequence.h"
#include "engine/ui/UiLabel.h"
#include "game/app/pool/ObjectPool.h"

namespace Quarro {

// A message that floats up in the `LogWindow` and fades. Belongs on the same object as its label.
class LogWindowEntry : public ComponentOf<LogWindowEntry, UiElement>, public IPooled {
public:
    void Configure(const std::string& message);
    // Moves up by its own height, to make room for the next message.
    void MakeRoom() const;

    void OnDisabled() override { _sequence.Kill(); }

private:
    Tween _sequence;
};

}  // namespace Quarro
