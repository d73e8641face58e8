/*
 * Maps each type of window set to its database, all of them loaded from one settings asset.
 */
#include "game/ui/windows/WindowsDatabaseSettings.h"

#include "engine/data/AssetType.h"

#include <stdexcept>

namespace Quarro {

REGISTER_ASSET(WindowsDatabaseSettings, "Settings/WindowsDatabaseSettings");

void WindowsDatabaseSettings::Describe(Description<WindowsDatabaseSettings>& fields) {
    // `GetDatabase` dereferences these without a null check, so none is optional. The keys must
    // match the asset's, which differ from the field names.
    fields.Require("TouchDatabase", &WindowsDatabaseSettings::_mainDatabase)
        .Require("TouchTutorialDatabase", &WindowsDatabaseSettings::_tutorialDatabase)
        .Require("TouchStoryDatabase", &WindowsDatabaseSettings::_storyDatabase);
}

const WindowsDatabase& WindowsDatabaseSettings::GetDatabase(WindowsDatabaseTypeEnum databaseType) const {
    switch (databaseType) {
        case WindowsDatabaseTypeEnum::Main:
            return *_mainDatabase;
        case WindowsDatabaseTypeEnum::Tutorial:
            return *_tutorialDatabase;
        case WindowsDatabaseTypeEnum::Story:
            return *_storyDatabase;
    }
    // Only reached by a value outside the enum, such as a number cast to it.
    throw std::out_of_range("databaseType: " + EnumText(databaseType));
}

}  // namespace Quarro
