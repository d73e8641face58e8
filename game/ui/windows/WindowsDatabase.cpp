/*
 * Finds a window's template by the window's class name. A master searches its own list, while a
 * variant checks its exclusions, then its overrides, and then asks its base, which may be another
 * variant. The pointer returned leads into a database's own list, so it is only good while that
 * list lives unchanged.
 */
#include "game/ui/windows/WindowsDatabase.h"

#include "engine/base/Log.h"
#include "engine/data/AssetType.h"

#include <algorithm>

namespace Quarro {

REGISTER_ASSET(WindowsDatabase, "Databases/windows");
REGISTER_TYPE(WindowsDatabase, WindowsDatabaseMaster, "WindowsDatabaseMaster");
REGISTER_TYPE(WindowsDatabase, WindowsDatabaseVariant, "WindowsDatabaseVariant");

void WindowReference::Describe(Description<WindowReference>& fields) {
    fields.Add("Window", &WindowReference::Window).Add("Reference", &WindowReference::Reference);
}

std::string WindowsDatabase::Name() const {
    std::string address = Assets::Current().AddressOf(this);
    // Turns "Databases/windows/Main" into "Main". Without a slash, `npos` + 1 wraps to 0 and the
    // whole address is kept.
    return address.substr(address.rfind('/') + 1);
}

const AssetRef<Template>* WindowsDatabase::Find(const std::vector<WindowReference>& windows,
                                                std::string_view name) {
    auto found = std::ranges::find(windows, name, &WindowReference::Window);
    // An entry without a template counts as missing, so an empty override in a variant falls
    // through to the base instead of hiding its window.
    return found == windows.end() || found->Reference.IsEmpty() ? nullptr : &found->Reference;
}

void WindowsDatabaseMaster::Describe(Description<WindowsDatabaseMaster>& fields) {
    fields.Add("Windows", &WindowsDatabaseMaster::_windows);
}

const AssetRef<Template>* WindowsDatabaseMaster::TryGet(std::string_view windowType) const {
    const AssetRef<Template>* found = Find(_windows, windowType);
    if (!found) Log::Error("Window '" + std::string(windowType) + "' not found in '" + Name() + "' database");
    return found;
}

void WindowsDatabaseVariant::Describe(Description<WindowsDatabaseVariant>& fields) {
    fields.Require("BaseDatabase", &WindowsDatabaseVariant::_baseDatabase)
        .Add("WindowsOverrides", &WindowsDatabaseVariant::_windowsOverrides)
        .Add("WindowsExcluded", &WindowsDatabaseVariant::_windowsExcluded);
}

const AssetRef<Template>* WindowsDatabaseVariant::TryGet(std::string_view windowType) const {
    // Exclusions beat both overrides and the base. They return null without the error that a
    // master logs.
    if (std::ranges::find(_windowsExcluded, windowType) != _windowsExcluded.end()) return nullptr;
    if (const AssetRef<Template>* found = Find(_windowsOverrides, windowType)) return found;
    return _baseDatabase->TryGet(windowType);
}

}  // namespace Quarro
