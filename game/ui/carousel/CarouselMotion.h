#pragma once

#include "engine/base/EnumNames.h"
#include "engine/flow/Command.h"
#include "engine/ui/PointerTarget.h"
#include "game/Namespaces.h"

#include <limits>
#include <vector>

namespace Quarro {

// `Discrete`: glides to an item or rests on it. `Drag`: follows a finger. `Inertia`: coasts after a drag.
NAMED_ENUM(ControlModeEnum, Discrete = 0, Drag = 1, Inertia = 2)

// Base of the carousels: moves them, in real time. Positions are counted in items: at 2, the third item is in
// the middle.
class CarouselMotion : public ComponentOf<CarouselMotion, PointerTarget> {
public:
    // How far a carousel that doesn't wrap around can move beyond its ends, in items.
    static constexpr float NonWrappingOvershoot = 0.3f;

    static void Describe(Description<CarouselMotion>& fields);
    CarouselMotion();

    // Whether the player may move the carousel now.
    Property<bool> CanScroll{true};

private:
    // Declared before the commands, whose constructors use it.
    Property<ControlModeEnum> _controlMode{ControlModeEnum::Discrete};

public:
    // Move the carousel to the next or previous item. Disabled while `CanScroll` is false, while a finger is
    // on the carousel, and while the carousel is coasting.
    Command<> ShowNext;
    Command<> ShowPrev;

    const Property<ControlModeEnum>& ControlMode() const { return _controlMode; }
    // Whether the mode is `Discrete`.
    const ReadOnlyProperty<bool>& IsLockedOnValue() const { return _isLockedOnValue; }
    const Property<float>& RawPosition() const { return _rawPos; }
    // Items per second.
    const Property<float>& Velocity() const { return _velocity; }
    // -1 while the carousel is between two items.
    const Property<int>& SelectedIndex() const { return _selectedIndex; }

    int Count() const { return _count; }
    // Returns the position wrapped into [0, `Count`), or unchanged if the carousel doesn't wrap around.
    float NormalizePosition(float position) const;
    // Returns the distance in items, negative if `to` is to the left of `from`. If the carousel wraps around,
    // measures the shorter way round; both positions must then be normalised.
    float GetSignedDistance(float from, float to) const;

    void AfterRead(const Json& json);
    bool OnTouchBegan() override;
    void OnDragBegan(const PointerEvent& event) override;
    void OnDragged(const PointerEvent& event) override;
    void OnDragEnded(const PointerEvent& event) override;
    void OnFrame() override;

protected:
    virtual bool CanWrapAround() const { return true; }
    // Arranges the items for this position.
    virtual void SetScrollPos(float position) = 0;
    // Converts the latest movement of a drag to a distance in items.
    virtual float CalculateDragValue(const PointerEvent& event) const = 0;

    void Begin(int count, int initialIndex);
    // Returns the object that holds an item's view and is moved by the layout. Creates it as a child of
    // `root` if needed.
    SceneObject& GetOrCreateViewParent(int index, SceneObject& root);
    const std::vector<Ref<UiRect>>& ViewParents() const { return _viewParents; }

private:
    void SetPosition(float position);
    float ClampToEnds(float position, float overshoot) const;
    void UpdateInertialMotion(float seconds);
    void Step(float direction);

    float _maxScrollVelocity = std::numeric_limits<float>::infinity();
    float _deceleration = 1;
    float _buttonSmoothTime = 0.2f;
    float _inertiaSmoothTime = 0.4f;
    // A coasting carousel has a target: the item nearest to the point that it would reach in this many
    // seconds.
    float _roundingShiftByVelocity = 0.2f;
    // The maximum distance from the carousel's position to that point, in items.
    float _maxRoundingShift = 0.2f;
    // A coasting carousel that is slower than this, in items per second, glides to its target if that lies
    // ahead.
    float _forwardVelLockingThreshold = 0.3f;
    // The corresponding speed for a target that lies behind, so that the carousel has to turn back.
    float _backVelLockingThreshold = 0.01f;

    int _count = 0;
    ReadOnlyProperty<bool> _isLockedOnValue;
    Property<float> _rawPos;
    Property<float> _velocity;
    Property<int> _selectedIndex{-1};
    float _targetPos = 0;
    float _smoothTime = 0.2f;
    float _pendingDrag = 0;
    // Seconds since the finger last moved the carousel.
    float _restSeconds = 0;
    bool _isFingerDown = false;
    std::vector<Ref<UiRect>> _viewParents;
};

}  // namespace Quarro
