#pragma once

#include "engine/data/Describe.h"
#include "game/content/catalogs/ILevelCatalog.h"
#include "game/content/items/StagesDatabase.h"
#include "game/content/items/WorldsDatabase.h"

// Returns an empty level whose id is its label in lower case.
inline Quarro::LevelData MakeEmptyLevel(const std::string& label, const char* world = "garden") {
    Quarro::LevelData level;
    std::string id = label;
    for (char& c : id) c = static_cast<char>(std::tolower(c));
    level.Meta = Quarro::LevelMeta(id, {5, 5}, Quarro::WorldsDatabase::Instance()->GetItem(world), label);
    level.Static.Tiles.resize(25);
    return level;
}

inline Quarro::MapData MakeEmptyMap(const char* stage) {
    return Quarro::MapData::CreateEmptyForStage(Quarro::StagesDatabase::Instance()->GetItem(stage));
}

inline std::string LabelsOf(const std::vector<Quarro::LevelMeta>& levels) {
    std::string labels;
    for (const Quarro::LevelMeta& level : levels) labels += level.Label + " ";
    return labels;
}

// Returns the result of a finished task, or throws what it threw.
template <class T>
T ResultOf(Engine::Task<T> task) {
    if (!task.IsDone()) throw std::logic_error("it is not done");
    std::optional<T> result;
    std::exception_ptr error;
    auto takeResult = [](Engine::Task<T> task, std::optional<T>* result,
                         std::exception_ptr* error) -> Engine::Task<> {
        try {
            *result = co_await task;
        } catch (...) {
            *error = std::current_exception();
        }
    };
    Engine::Task<> takeTask = takeResult(std::move(task), &result, &error);
    if (error) std::rethrow_exception(error);
    return std::move(*result);
}
