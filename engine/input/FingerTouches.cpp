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
    if (_count == Most) return;
    _touches[_count] = {FreeFinger(), FingerPhase::Began, position, pressure};
    _tracks[_count] = {id, true};
    ++_count;
}

void FingerTouches::Move(std::int64_t id, Vector2 position, float pressure) {
    int place = Find(id);
    if (place < 0) return;
    FingerTouch& touch = _touches[place];
    if (touch.Position == position && touch.Pressure == pressure) return;
    touch.Position = position;
    touch.Pressure = pressure;
    if (touch.Phase == FingerPhase::Stationary) touch.Phase = FingerPhase::Moved;
}

void FingerTouches::Lift(std::int64_t id, FingerPhase phase) {
    int place = Find(id);
    if (place >= 0) End(place, phase);
}

void FingerTouches::CancelAll() {
    for (int i = 0; i < _count; ++i) {
        if (_tracks[i].IsDown) End(i, FingerPhase::Cancelled);
    }
}

void FingerTouches::End(int place, FingerPhase phase) {
    Track& track = _tracks[place];
    track.IsDown = false;
    track.End = phase;
    track.EndsNext = _touches[place].Phase == FingerPhase::Began;
    if (!track.EndsNext) _touches[place].Phase = phase;
}

void FingerTouches::Next() {
    int kept = 0;
    for (int i = 0; i < _count; ++i) {
        if (!_tracks[i].IsDown && !_tracks[i].EndsNext) continue;
        _touches[kept] = _touches[i];
        _tracks[kept] = _tracks[i];
        _touches[kept].Phase = _tracks[i].EndsNext ? _tracks[i].End : FingerPhase::Stationary;
        _tracks[kept].EndsNext = false;
        ++kept;
    }
    _count = kept;
}

}  // namespace Engine
