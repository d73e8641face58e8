#pragma once

#include "engine/data/AssetField.h"
#include "engine/scene/Template.h"
#include "game/Namespaces.h"

#include <string>
#include <string_view>
#include <vector>

namespace Quarro {

// Which template a window is made from.
struct WindowReference {
    static void Describe(Description<WindowReference>& fields);

    // The window's class name, without its namespace.
    std::string Window;
    AssetRef<Template> Reference;
};

// An asset that lists the windows of a scene and their templates: either a `WindowsDatabaseMaster` or a
// `WindowsDatabaseVariant`.
class WindowsDatabase {
public:
    static void Describe(Description<WindowsDatabase>&) {}
    virtual ~WindowsDatabase() = default;

    // Returns null if the database has no such window.
    virtual const AssetRef<Template>* TryGet(std::string_view windowType) const = 0;
    // The name of the asset's file, for the log.
    std::string Name() const;

protected:
    // Returns the template from the first entry for this window; null if there is no entry, or if it names no
    // template.
    static const AssetRef<Template>* Find(const std::vector<WindowReference>& windows, std::string_view name);
};

// A database that lists all its windows.
class WindowsDatabaseMaster : public WindowsDatabase {
public:
    static void Describe(Description<WindowsDatabaseMaster>& fields);

    // Logs an error if there is no such window.
    const AssetRef<Template>* TryGet(std::string_view windowType) const override;

private:
    std::vector<WindowReference> _windows;
};

// A database based on another, with some windows replaced or added and some left out.
class WindowsDatabaseVariant : public WindowsDatabase {
public:
    static void Describe(Description<WindowsDatabaseVariant>& fields);

    const AssetRef<Template>* TryGet(std::string_view windowType) const override;

private:
    std::shared_ptr<const WindowsDatabase> _baseDatabase;
    std::vector<WindowReference> _windowsOverrides;
    std::vector<std::string> _windowsExcluded;
};

}  // namespace Quarro
