#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Promise.h"
#include "game/Namespaces.h"

#include <functional>
#include <memory>
#include <string>

namespace Quarro {

// Writes for the disk, done on a worker one after another in the order in which they came, so that no frame
// waits for the disk. Where no game runs they are done at once.
class WriteQueue {
public:
    // Runs on another thread and must not throw.
    using Write = std::function<bool()>;

    WriteQueue();
    // Does what is not done yet.
    ~WriteQueue();

    // The answer comes in a later frame.
    Promise<bool> Add(std::string path, Write write);
    // If a write to this file is not done yet, does all that wait, here and now.
    void Finish(const std::string& path);
    void FinishAll();

private:
    struct State;

    std::shared_ptr<State> _state;
    Disposables _disposables;
};

}  // namespace Quarro
