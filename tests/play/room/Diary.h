#pragma once

#include "engine/flow/Disposables.h"

#include <string>
#include <string_view>

namespace Engine {
class World;
}

namespace Room {

// What has happened in the room so far, in order. Scripts wait for its lines and tests read them.
class Diary {
public:
    void Construct(Engine::World& world);

    void Write(std::string_view line);

private:
    std::string _text;
    Engine::Disposables _disposables;
};

}  // namespace Room
