#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

namespace Engine {
class UiParticles;
}

namespace Quarro {

// A star on a bar. When won, it drops onto the bar, glitters, and then pulses while the game isn't paused.
class Grade : public ComponentOf<Grade, UiElement> {
public:
    static constexpr double DropSeconds = 0.3;
    static constexpr double PulsePeriod = 1;
    static constexpr float PulseAmplitude = 1.05f;

    static void Describe(Description<Grade>& fields);

    UiRect& GetRect() const { return *UiRect::Of(Object()); }
    bool GetState() const { return _isOn; }
    void SetState(bool isOn);

private:
    void Drop();
    void Land();

    Ref<SceneObject> _activeView;
    Ref<SceneObject> _inactiveView;
    // Optional. Particles that fly when the star lands.
    Ref<UiParticles> _glints;
    bool _isOn = true;
    Tween _dropTween;
    Tween _pulseTween;
};

}  // namespace Quarro
