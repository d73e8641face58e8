#pragma once

#include "game/ui/windows/UiManager.h"
#include "game/ui/windows/WindowsDatabaseSettings.h"

#include <memory>

namespace Installers {

// Binds what the windows of all scenes share. An asset that refers to the window databases and to the
// template of the `UiManager`.
class RootUiInstaller {
public:
    static void Describe(Description<RootUiInstaller>& fields);
    void InstallBindings(Container& container) const;

private:
    class UIManagerFactory;

    std::shared_ptr<const Quarro::WindowsDatabaseSettings> _windowsDatabaseSettings;
    std::shared_ptr<const Template> _touchUiManager;
};

}  // namespace Installers
