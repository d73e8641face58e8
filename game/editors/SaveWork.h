#pragma once

#include "engine/base/Log.h"
#include "engine/flow/Operators.h"
#include "game/app/storage/DraftStorage.h"
#include "game/content/catalogs/ILevelCatalog.h"
#include "game/editors/EditorNames.h"
#include "game/ui/events/ScreenMessageLogModel.h"

#include <memory>

namespace Quarro {

// Saves a level or map to its catalog, and tells the player whether that worked. If it takes a while, tells
// him that, too. Returns the level or map as the catalog now has it; null if saving failed.
//
// Waits for the draft to be written first: if the game ends before the draft is deleted, the next start opens
// the draft instead of the saved work. So the draft mustn't be older.
template <class Record>
Task<Record> SaveWork(std::shared_ptr<ILevelCatalog> catalog, Task<Record> (ILevelCatalog::*save)(Record),
                      Record work, const DraftStorage& storage, ScreenMessageLogModel& screen) {
    constexpr double SecondsBeforeFirstMessage = 1, SecondsBetweenMessages = 2;
    const Subscription messages =
        Timer(SecondsBeforeFirstMessage, SecondsBetweenMessages, TimeKind::Real).Subscribe([&screen] {
            screen.Log.Execute(EditorText("editor.saving"));
        });
    Record saved;
    try {
        co_await storage.LastSaveResult();
        saved = co_await ((*catalog).*save)(std::move(work));
    } catch (...) {
        Log::Exception("saving the maker's work", std::current_exception());
    }
    screen.Log.Execute(EditorText(saved ? "editor.saved" : "editor.unsaved"));
    co_return saved;
}

}  // namespace Quarro
