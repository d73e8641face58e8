#pragma once

#include "game/app/pool/PoolGroupSettings.h"
#include "game/ui/debug/LogWindowEntry.h"
#include "game/ui/windows/UiCanvas.h"

#include <deque>

namespace Quarro {

class ScreenMessageLogModel;

// Shows the messages sent to the `ScreenMessageLogModel`. They float up one after the other.
class LogWindow : public ComponentOf<LogWindow, UiCanvas> {
public:
    static constexpr double SecondsBetweenMessages = 0.2;
    static void Describe(Description<LogWindow>& fields);
    void Construct(ScreenMessageLogModel& model);

private:
    void ShowLog();

    std::shared_ptr<PoolGroupSettings> _poolSettings;
    Ref<SceneObject> _logRoot;
    Pool<LogWindowEntry> _pool;
    std::deque<std::string> _messageQueue;
};

}  // namespace Quarro
