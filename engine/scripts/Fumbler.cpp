/*
 * Makes random robot steps from a single seeded generator. `Next` first draws what kind of step it
 * is, then its details, and for a touch it may ask `RandomTargetPoint` for a place, which looks at
 * the targets that exist at that moment. The steps therefore depend on the seed, on the order of
 * the draws and on the state of the game, so adding or moving a draw changes the steps that follow
 * for the same seed.
 */
#include "engine/scripts/Fumbler.h"

#include "engine/graphics/Window.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/PointerTarget.h"
#include "engine/ui/UiSystem.h"

#include <iterator>

namespace Engine {

Fumbler::Fumbler(World& world, const Window& window, int seed)
    : _world(world), _window(window), _random(static_cast<std::uint64_t>(seed)) {}

Vector2 Fumbler::RandomPoint() {
    auto x = static_cast<float>(_random.Range(0, 1280));
    return {x, static_cast<float>(_random.Range(0, 720))};
}

Vector2 Fumbler::RandomTargetPoint() {
    // Collected anew for each point, because targets may have been destroyed since the last one.
    _targets.clear();
    for (const Canvas* canvas : _world.System<UiSystem>().Canvases()) {
        canvas->Object().ForEachBelow<PointerTarget>(false, [&](const PointerTarget& target) {
            // A canvas can lie below another one. Comparing the canvas keeps such a target from
            // being listed twice, which would make it more likely.
            if (target.GetCanvas() == canvas) _targets.push_back(&target);
        });
    }
    if (_targets.empty()) return RandomPoint();
    const PointerTarget& target =
        *_targets[static_cast<std::size_t>(_random.Range(0, static_cast<int>(_targets.size())))];
    const Vector2 pixel = target.GetCanvas()->View().WorldToScreen(target.Area().Center()),
                  size(_window.Size().Value());
    // Screen pixels count y from the bottom, script points from the top. In a window of 2560 x
    // 1440, the pixel (640, 1080) becomes the point (320, 180).
    return {pixel.X / size.X * 1280, (1 - pixel.Y / size.Y) * 720};
}

RobotStep Fumbler::Next() {
    constexpr const char* Keys[] = {"Escape", "Enter", "Left", "Right", "Up",
                                    "Down",   "Space", "Tab",  "Delete"};
    using Kind = RobotStep::Kind;
    RobotStep step;
    // Of 100 rolls, 10 give a key, 15 a pause and 75 a touch. 45 of those touches aim at a target
    // and 30 at any point.
    const int roll = _random.Range(0, 100);
    if (roll < 10) {
        step.Action = Kind::Key;
        step.Text = Keys[_random.Range(0, static_cast<int>(std::size(Keys)))];
        step.Seconds = 0.1;
    } else if (roll < 25) {
        step.Action = Kind::Wait;
        step.Seconds = _random.Range(0.0f, 1.0f);
    } else {
        // A tap, a long press or a drag.
        step.Action = Kind::Drag;
        step.From = step.To = roll < 70 ? RandomTargetPoint() : RandomPoint();
        step.Seconds = 0.1;
        // A third of the touches end at another point. A quarter of the others, a sixth of all,
        // are held for a second, and the remaining half are short taps.
        if (_random.Range(0, 3) == 0)
            step.To = RandomPoint();
        else if (_random.Range(0, 4) == 0)
            step.Seconds = 1;
    }
    return step;
}

}  // namespace Engine
