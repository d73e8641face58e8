#include "game/ui/windows/WindowsDatabaseSettings.h"

#include "engine/data/AssetType.h"

#include <stdexcept>

namespace Quarro {

REGISTER_ASSET(WindowsDatabaseSettings, "Settings/WindowsDatabaseSettings");

void WindowsDatabaseSettings::Describe(Description<WindowsDatabaseSettings>& fields) {
    fields.Require("TouchDatabase", &WindowsDatabaseSettings::_touchDatabase)
        .Require("TouchTutorialDatabase", &WindowsDatabaseSettings::_touchTutorialDatabase)
        .Require("TouchStoryDatabase", &WindowsDatabaseSettings::_touchStoryDatabase);
}

const WindowsDatabase& WindowsDatabaseSettings::GetDatabase(WindowsDatabaseTypeEnum databaseType) const {
    switch (databaseType) {
        case WindowsDatabaseTypeEnum::Main:
            return *_touchDatabase;
        case WindowsDatabaseTypeEnum::Tutorial:
            return *_touchTutorialDatabase;
        case WindowsDatabaseTypeEnum::Story:
            return *_touchStoryDatabase;
    }
    throw std::out_of_range("databaseType: " + EnumText(databaseType));
}

}  // namespace Quarro
