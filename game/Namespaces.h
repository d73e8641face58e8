#pragma once

// Lets the game's code name the engine's types without `Engine::`. Headers that rely on this include it,
// directly or through others.
namespace Engine {}
namespace Quarro {
using namespace Engine;
}
namespace Corvane {
using namespace Engine;
}
namespace RemoteVariables {
using namespace Engine;
}
namespace VersionControl {
using namespace Engine;
}
namespace Installers {
using namespace Engine;
}
