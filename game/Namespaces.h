#pragma once

// Lets the game use the engine's types by their plain names. Every header of the game includes this, directly
// or through others.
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
