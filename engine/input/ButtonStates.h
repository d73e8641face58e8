#pragma once

#include <bitset>
#include <cstddef>

namespace Engine {

// Which buttons of a device are down, and what has changed since the last frame. A press shorter than a
// frame still counts: it went down and up in the same one.
template <class Button, std::size_t Count>
class ButtonStates {
public:
    bool IsDown(Button button) const { return Test(_down, button); }
    bool WentDown(Button button) const { return Test(_wentDown, button); }
    bool WentUp(Button button) const { return Test(_wentUp, button); }
    bool AnyDown() const { return _down.any(); }
    bool AnyWentDown() const { return _wentDown.any(); }

    // Returns whether that is new.
    bool Set(Button button, bool isDown) {
        auto place = static_cast<std::size_t>(button);
        if (place >= Count || _down[place] == isDown) return false;
        _down[place] = isDown;
        (isDown ? _wentDown : _wentUp)[place] = true;
        return true;
    }
    void ReleaseAll() {
        _wentUp |= _down;
        _down.reset();
    }
    void NextFrame() {
        _wentDown.reset();
        _wentUp.reset();
    }

private:
    static bool Test(const std::bitset<Count>& set, Button button) {
        auto place = static_cast<std::size_t>(button);
        return place < Count && set[place];
    }

    std::bitset<Count> _down;
    std::bitset<Count> _wentDown;
    std::bitset<Count> _wentUp;
};

}  // namespace Engine
