#pragma once

#include "engine/base/EnumNames.h"
#include "game/ui/windows/WindowsDatabase.h"

namespace Quarro {

// Which set of windows a scene has.
NAMED_ENUM(WindowsDatabaseTypeEnum, Main = 0, Tutorial = 1, Story = 2)

// An asset that names the `WindowsDatabase` for each type.
class WindowsDatabaseSettings {
public:
    static void Describe(Description<WindowsDatabaseSettings>& fields);

    const WindowsDatabase& GetDatabase(WindowsDatabaseTypeEnum databaseType) const;

private:
    std::shared_ptr<const WindowsDatabase> _mainDatabase;
    std::shared_ptr<const WindowsDatabase> _tutorialDatabase;
    std::shared_ptr<const WindowsDatabase> _storyDatabase;
};

}  // namespace Quarro
