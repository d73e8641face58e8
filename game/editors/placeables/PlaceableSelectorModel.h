#pragma once

#include "engine/flow/Command.h"
#include "game/Namespaces.h"

#include <string>
#include <vector>

namespace Quarro {

class IPlaceableDatabase;

// The items that can be placed, in one database for each kind, and the player's choice among them. Each
// editor scene has its own model.
class PlaceableSelectorModel {
    using DatabaseList = std::vector<const IPlaceableDatabase*>;
    Property<DatabaseList> _databases;

public:
    const ReadOnlyProperty<DatabaseList> Databases = _databases.AsReadOnly();
    // The index in `Databases`; -1 while there are none.
    Property<int> SelectedDatabase{-1};
    Property<std::string> SelectedCategory;
    Command<> OpenObjectSelector;
    // Carries the item's id.
    Command<std::string> ObjectSelected;

    // Sets the databases of items that can be placed. The databases must outlive this model. Setting the same
    // ones again keeps the selection.
    void SetDatabases(DatabaseList databases) {
        if (databases == _databases.Value()) return;
        SelectedDatabase.Set(0);
        _databases.Publish(std::move(databases));
    }
};

}  // namespace Quarro
