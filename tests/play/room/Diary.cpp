/*
 * Keeps the lines as one text, parted by line breaks, and offers it to the world's state report.
 */
#include "tests/play/room/Diary.h"

#include "engine/scripts/StateReport.h"

namespace Room {

void Diary::Construct(Engine::World& world) {
    world.System<Engine::StateReport>().Add([this] { return _text; }).AddTo(_disposables);
}

void Diary::Write(std::string_view line) {
    if (!_text.empty()) _text += '\n';
    _text += line;
}

}  // namespace Room
