#pragma once

// Lets the game use the engine's types by their plain names. Headers that do so include this, directly or
// through others.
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
