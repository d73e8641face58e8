#include "engine/input/FingerTouches.h"

namespace Engine {

int FingerTouches::Find(std::int64_t id) const {
    for (int i = 0; i < _count; ++i) {
        if (_states[i].IsDown && _states[i].Id == id) return i;
    }
    return -1;
}

int FingerTouches::LowestFreeFinger() const {
    std::uint32_t used = 0;
    for (int i = 0; i < _count; ++i) used |= 1u << _touches[i].FingerIndex;
    int finger = 0;
    while (used >> finger & 1) ++finger;
    return finger;
}

void FingerTouches::Press(std::int64_t id, Vector2 position, float pressure) {
    if (Find(id) >= 0) return Move(id, position, pressure);
    if (_count == MaxTouches) return;
    _touches[_count] = {LowestFreeFinger(), FingerPhase::Began, position, pressure};
    _states[_count] = {id, true};
    ++_count;
}

void FingerTouches::Move(std::int64_t id, Vector2 position, float pressure) {
    int index = Find(id);
    if (index < 0) return;
    FingerTouch& touch = _touches[index];
    if (touch.Position == position && touch.Pressure == pressure) return;
    touch.Position = position;
    touch.Pressure = pressure;
    if (touch.Phase == FingerPhase::Stationary) touch.Phase = FingerPhase::Moved;
}

void FingerTouches::Lift(std::int64_t id, FingerPhase endPhase) {
    int index = Find(id);
    if (index >= 0) End(index, endPhase);
}

void FingerTouches::CancelAll() {
    for (int i = 0; i < _count; ++i) {
        if (_states[i].IsDown) End(i, FingerPhase::Cancelled);
    }
}

void FingerTouches::End(int index, FingerPhase endPhase) {
    TouchState& state = _states[index];
    state.IsDown = false;
    state.EndPhase = endPhase;
    state.IsEndPending = _touches[index].Phase == FingerPhase::Began;
    if (!state.IsEndPending) _touches[index].Phase = endPhase;
}

void FingerTouches::Advance() {
    int keptCount = 0;
    for (int i = 0; i < _count; ++i) {
        if (!_states[i].IsDown && !_states[i].IsEndPending) continue;
        _touches[keptCount] = _touches[i];
        _states[keptCount] = _states[i];
        _touches[keptCount].Phase = _states[i].IsEndPending ? _states[i].EndPhase : FingerPhase::Stationary;
        _states[keptCount].IsEndPending = false;
        ++keptCount;
    }
    _count = keptCount;
}

}  // namespace Engine
