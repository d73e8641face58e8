#pragma once

#include "game/ui/windows/UiManager.h"
#include "game/ui/windows/WindowsDatabaseSettings.h"

#include <memory>

namespace Installers {

// Binds the app-wide classes that windows need. This is an asset, which also names the window databases and
// the template of the `UiManager`.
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
