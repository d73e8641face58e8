#pragma once

#include "engine/animation/Tween.h"
#include "engine/flow/Command.h"
#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

#include <string>
#include <vector>

namespace Engine {
class Button;
class UiImage;
}  // namespace Engine

namespace Quarro {

class CollectionAssemblySlotDecor;

// A piece of an old toy: a dark shape until the player has found and uncovered it. Once all pieces are
// uncovered, each moves to its place in the toy.
class CollectionAssemblySlot : public ComponentOf<CollectionAssemblySlot, UiElement> {
public:
    enum class StateEnum { NotCollected = 0, NotRevealed = 1, Revealed = 2, Assembled = 3 };
    static void Describe(Description<CollectionAssemblySlot>& fields);

    const std::string& ItemId() const { return _itemId; }
    StateEnum State() const { return _state.Value(); }
    // Shows the piece in this state. The first call fades it in. After that, the piece changes to `Revealed`
    // and `Assembled` with an animation, and to other states at once.
    void Show(StateEnum state);
    // Tells the piece whether its toy is selected. A piece can be uncovered only while its toy is selected.
    void SetToySelected(bool isSelected);
    // Makes the piece flash.
    void Shine();
    // Emits when the player taps the piece to uncover it.
    Subject<> RequestReveal;

    void OnCreated() override;

private:
    struct Pose {
        static void Describe(Description<Pose>& fields);
        Vector2 Position;
        float Rotation = 0;
        bool operator==(const Pose&) const = default;
    };
    // Moves the piece to its place in the toy, with an animation unless `isImmediate` is set.
    void JumpToAssembled(bool isImmediate);
    void JumpToDisassembled();
    void ShowIcon();

    std::string _itemId;
    Ref<UiImage> _image;
    Ref<Button> _button;
    // The dark shape over the picture.
    Ref<UiImage> _mask;
    // Icons for a missing piece, and for one waiting to be uncovered.
    Ref<SceneObject> _emptyIcon;
    Ref<SceneObject> _waitingIcon;
    // Shown only while the toy is whole.
    std::vector<Ref<CollectionAssemblySlotDecor>> _decor;
    // The piece's place in the finished toy, and its place until then.
    Pose _assembled;
    Pose _disassembled;

    Property<StateEnum> _state{StateEnum::NotCollected};
    bool _hasBeenShown = false;
    Property<bool> _isToySelected;
    Property<bool> _canReveal;
    Command<> _reveal{_canReveal.AsReadOnly()};
    Disposables _moveTweens;
    Tween _pulseTween;
    Tween _maskTween;
    Tween _appearTween;
    Tween _breathTween;
};

}  // namespace Quarro
