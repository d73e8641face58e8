/*
 * Queues incoming messages and shows at most one per tick of a timer, so a burst appears as
 * separate entries. On a tick with a message waiting, the active entries make room first, and then
 * a pooled entry is placed under the log root and given the oldest message.
 */
#include "game/ui/debug/LogWindow.h"

#include "engine/data/AssetField.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/World.h"
#include "game/app/pool/PoolGroupManager.h"
#include "game/ui/events/ScreenMessageLogModel.h"

namespace Quarro {

REGISTER_COMPONENT(LogWindow);

void LogWindow::Describe(Description<LogWindow>& fields) {
    fields.Include<UiCanvas>()
        .Require("PoolSettings", &LogWindow::_poolSettings)
        .Require("LogRoot", &LogWindow::_logRoot);
}

void LogWindow::Construct(ScreenMessageLogModel& model) {
    _pool = _poolSettings->GetOrCreateManager(GetWorld()).FindPoolByComponent<LogWindowEntry>();
    Interval(SecondsBetweenMessages).Subscribe([this] { ShowLog(); }).AddTo(UntilDestroyed);
    model.Log.Subscribe([this](const std::string& message) { _messageQueue.push_back(message); })
        .AddTo(UntilDestroyed);
}

void LogWindow::ShowLog() {
    if (_messageQueue.empty() || !_pool) return;
    for (std::size_t i = 0; i < _logRoot->ChildCount(); ++i) {
        if (_logRoot->Child(i).IsActiveSelf()) _logRoot->Child(i).Need<LogWindowEntry>().MakeRoom();
    }
    // Spawned after the loop, so that the new entry isn't shifted along with the older ones.
    LogWindowEntry& entry = _pool.Spawn(true, _logRoot.Get());
    entry.Configure(_messageQueue.front());
    _messageQueue.pop_front();
}

}  // namespace Quarro
