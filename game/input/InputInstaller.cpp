/*
 * Tells the container how to supply the input services. `InputModel` is also bound as `IInput`, so
 * code can ask for the merged input without knowing the model. The two settings assets are loaded
 * here, while the bindings are installed, and the touch models are taken from their managers.
 */
#include "game/input/InputInstaller.h"

#include "engine/data/AssetField.h"
#include "engine/inject/Container.h"
#include "engine/scene/BoundObject.h"
#include "game/input/AppEventsAdapter.h"
#include "game/input/CursorController.h"
#include "game/input/InputManager.h"
#include "game/input/InputModel.h"
#include "game/input/devices/DeviceInputAdapter.h"
#include "game/input/glyphs/InputGlyphsManager.h"
#include "game/input/touch/ScreenTouchManager.h"
#include "game/input/touch/WorldTouchManager.h"

namespace Installers {

using namespace Quarro;

void InputInstaller::InstallBindings(Container& container) {
    container.Bind<InputModel>().As<IInput>();
    container.Bind<InputManager>().AtStart();
    auto glyphs = Assets::Current().Load<GlyphsCatalog>("Settings/GlyphsCatalog");
    // The lambda keeps its own copy of the `glyphs` handle, because the local one is gone when the
    // binding is used.
    container.Bind<GlyphsCatalog>().From([glyphs](Container&) -> const GlyphsCatalog& { return *glyphs; });
    container.Bind<InputGlyphsManager>().AtStart();
    container.Bind<AppEventsAdapter>().AtStart();
    auto cursor = Assets::Current().Load<CursorConfig>("Settings/CursorConfig");
    container.Bind<CursorConfig>().From([cursor](Container&) -> const CursorConfig& { return *cursor; });
    container.Bind<CursorController>().AtStart();
    container.Bind<DeviceInputAdapter>().As<IInputAdapter>().NotAsItself();

    container.Bind<ScreenTouchManager>().From(CreateOnNewObject<ScreenTouchManager>).AtStart();
    // Asking for the touch model goes through its manager, so users get the very model that the
    // manager holds.
    container.Bind<CScreenTouch>().From(
        [](Container& c) -> CScreenTouch& { return c.Get<ScreenTouchManager>().Model(); });
    container.Bind<WorldTouchManager>().From(CreateOnNewObject<WorldTouchManager>).AtStart();
    container.Bind<CWorldTouch>().From(
        [](Container& c) -> CWorldTouch& { return c.Get<WorldTouchManager>().Model(); });
}

}  // namespace Installers
