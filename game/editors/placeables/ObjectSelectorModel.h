#pragma once

#include "engine/flow/Command.h"
#include "game/Namespaces.h"

#include <string>
#include <vector>

namespace Quarro {

class IPlaceableDatabase;

// The things that can be placed, by kind, and what the player chooses from them. One per editor scene.
class ObjectSelectorModel {
    using DatabaseList = std::vector<const IPlaceableDatabase*>;
    Property<DatabaseList> _databases;

public:
    const ReadOnlyProperty<DatabaseList> Databases = _databases.AsReadOnly();
    // -1 while there is none.
    Property<int> SelectedDatabase{-1};
    Property<std::string> SelectedCategory;
    Command<> OpenObjectSelector;
    // Carries the item's id.
    Command<std::string> ObjectSelected;

    // Sets what can be placed. The databases must stay loaded; offering the same ones keeps the selection.
    void Offer(DatabaseList databases) {
        if (databases == _databases.Value()) return;
        SelectedDatabase.Set(0);
        _databases.Publish(std::move(databases));
    }
};

}  // namespace Quarro
