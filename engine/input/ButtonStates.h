#pragma once

#include <bitset>
#include <cstddef>

namespace Engine {

// The period whose presses and releases are reported. Steps are fixed steps.
enum class InputPeriod { SinceLastFrame, SinceLastStep };

// The buttons of a device: which are down, and which went down or up in the selected period. A button pressed
// and released within that period went both down and up.
template <class Button, std::size_t Count>
class ButtonStates {
public:
    bool IsDown(Button button) const { return Test(_downButtons, button); }
    bool WentDown(Button button) const { return Test(_changes[_selectedPeriod].Down, button); }
    bool WentUp(Button button) const { return Test(_changes[_selectedPeriod].Up, button); }
    bool AnyDown() const { return _downButtons.any(); }
    bool AnyWentDown() const { return _changes[_selectedPeriod].Down.any(); }

    // Returns whether the button's state has changed.
    bool Set(Button button, bool isDown) {
        auto index = static_cast<std::size_t>(button);
        if (index >= Count || _downButtons[index] == isDown) return false;
        _downButtons[index] = isDown;
        for (Changes& changes : _changes) (isDown ? changes.Down : changes.Up)[index] = true;
        return true;
    }
    void ReleaseAll() {
        for (Changes& changes : _changes) changes.Up |= _downButtons;
        _downButtons.reset();
    }
    // Chooses whether `WentDown` and `WentUp` report changes since the last frame or since the last step.
    void SelectPeriod(InputPeriod period) { _selectedPeriod = static_cast<int>(period); }
    // Clears the changes of one period, so that the next frame or step doesn't see them again.
    void ForgetChanges(InputPeriod period) { _changes[static_cast<int>(period)] = {}; }

private:
    static bool Test(const std::bitset<Count>& set, Button button) {
        auto index = static_cast<std::size_t>(button);
        return index < Count && set[index];
    }

    struct Changes {
        std::bitset<Count> Down;
        std::bitset<Count> Up;
    };

    std::bitset<Count> _downButtons;
    Changes _changes[2];
    int _selectedPeriod = 0;
};

}  // namespace Engine
