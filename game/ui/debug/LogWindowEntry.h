#pragma once

#include "engine/animation/Sequence.h"
#include "engine/ui/UiLabel.h"
#include "game/app/pool/ObjectPool.h"

namespace Quarro {

// A line that floats up and fades. It sits beside a label.
class LogWindowEntry : public ComponentOf<LogWindowEntry, UiElement>, public IPooled {
public:
    void Configure(const std::string& message);
    // Makes room for the next line below it.
    void MakeRoom() const;

    void OnDisabled() override { _sequence.Kill(); }

private:
    Tween _sequence;
};

}  // namespace Quarro
