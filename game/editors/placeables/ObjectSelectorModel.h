#pragma once

#include "engine/flow/Command.h"
#include "game/Namespaces.h"

#include <string>
#include <vector>

namespace Quarro {

class IPlaceableDatabase;

// What can be placed, kind by kind, and what the player chooses of it. One for each editor's scene.
class ObjectSelectorModel {
    using DatabaseList = std::vector<const IPlaceableDatabase*>;
    Property<DatabaseList> _databases;

public:
    const ReadOnlyProperty<DatabaseList> Databases = _databases.AsReadOnly();
    // -1 while there is none.
    Property<int> SelectedDatabase{-1};
    Property<std::string> SelectedCategory;
    Command<> OpenObjectSelector;
    // By its item's id.
    Command<std::string> ObjectSelected;

    // From a world or a stage, which stays loaded. The player's choice stays with what was offered before.
    void Offer(DatabaseList databases) {
        if (databases == _databases.Value()) return;
        SelectedDatabase.Set(0);
        _databases.Publish(std::move(databases));
    }
};

}  // namespace Quarro
