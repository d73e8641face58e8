#include "game/input/InputInstaller.h"

#include "engine/inject/Container.h"
#include "game/input/InputModel.h"

namespace Installers {

using namespace Quarro;

void InputInstaller::InstallBindings(Container& container) { container.Bind<InputModel>().As<IInput>(); }

}  // namespace Installers
