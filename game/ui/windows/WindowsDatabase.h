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

    // The short name of the window's class.
    std::string Window;
    AssetRef<Template> Reference;
};

// The windows that a scene can have, by the short names of their classes. An asset: a plain list, or a
// variant of another database.
class WindowsDatabase {
public:
    static void Describe(Description<WindowsDatabase>&) {}
    virtual ~WindowsDatabase() = default;

    // Null if it has no such window.
    virtual const AssetRef<Template>* TryGet(std::string_view stringType) const = 0;
    // Its name in the log.
    std::string Name() const;

protected:
    // Returns the first entry of this name; null if it is missing or empty.
    static const AssetRef<Template>* Find(const std::vector<WindowReference>& windows, std::string_view name);
};

// A plain list.
class WindowsDatabaseMaster : public WindowsDatabase {
public:
    static void Describe(Description<WindowsDatabaseMaster>& fields);

    // Logs an error if there is none.
    const AssetRef<Template>* TryGet(std::string_view stringType) const override;

private:
    std::vector<WindowReference> _windows;
};

// Another database, with some windows replaced and some left out.
class WindowsDatabaseVariant : public WindowsDatabase {
public:
    static void Describe(Description<WindowsDatabaseVariant>& fields);

    const AssetRef<Template>* TryGet(std::string_view stringType) const override;

private:
    std::shared_ptr<const WindowsDatabase> _baseDatabase;
    std::vector<WindowReference> _windowsOverrides;
    std::vector<std::string> _windowsExcluded;
};

}  // namespace Quarro
