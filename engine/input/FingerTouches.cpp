#include "engine/input/FingerTouches.h"

namespace Engine {

int FingerTouches::Find(std::int64_t id) const {
    for (int i = 0; i < _count; ++i) {
        if (_tracks[i].IsDown && _tracks[i].Id == id) return i;
    }
    return -1;
}

int FingerTouches::FreeFinger() const {
    std::uint32_t used = 0;
    for (int i = 0; i < _count; ++i) used |= 1u << _touches[i].Finger;
    int finger = 0;
    while (used >> finger & 1) ++finger;
    return finger;
}

void FingerTouches::Press(std::int64_t id, Vector2 position, float pressure) {
    if (Find(id) >= 0) return Move(id, position, pressure);
    if (_count == MaxTouches) return;
    _touches[_count] = {FreeFinger(), FingerPhase::Began, position, pressure};
    _tracks[_count] = {id, true};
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

void FingerTouches::Lift(std::int64_t id, FingerPhase phase) {
    int index = Find(id);
    if (index >= 0) End(index, phase);
}

void FingerTouches::CancelAll() {
    for (int i = 0; i < _count; ++i) {
        if (_tracks[i].IsDown) End(i, FingerPhase::Cancelled);
    }
}

void FingerTouches::End(int index, FingerPhase phase) {
    Track& track = _tracks[index];
    track.IsDown = false;
    track.EndPhase = phase;
    track.IsEndPending = _touches[index].Phase == FingerPhase::Began;
    if (!track.IsEndPending) _touches[index].Phase = phase;
}

void FingerTouches::Next() {
    int kept = 0;
    for (int i = 0; i < _count; ++i) {
        if (!_tracks[i].IsDown && !_tracks[i].IsEndPending) continue;
        _touches[kept] = _touches[i];
        _tracks[kept] = _tracks[i];
        _touches[kept].Phase = _tracks[i].IsEndPending ? _tracks[i].EndPhase : FingerPhase::Stationary;
        _tracks[kept].IsEndPending = false;
        ++kept;
    }
    _count = kept;
}

}  // namespace Engine
