#pragma once

#include "engine/animation/Figure.h"
#include "engine/flow/Command.h"
#include "engine/flow/Task.h"
#include "engine/ui/UiElement.h"
#include "game/economy/collections/ICollectionsToolset.h"

namespace Quarro {

class CollectionAssemblySlot;
struct CollectionItem;

// An old toy, in pieces or whole. When the last piece is uncovered, the toy puts itself together.
class CollectionAssemblyView : public ComponentOf<CollectionAssemblyView, UiElement> {
public:
    static void Describe(Description<CollectionAssemblyView>& fields);

    // `toolset` must outlive the view.
    void Configure(const ICollectionsToolset& toolset, const CollectionItem& collection,
                   const Stream<bool>& isSelected);

    // Whether the toy is putting itself together.
    ReadOnlyProperty<bool> IsAnimationPlaying() const { return _isAnimationPlaying; }
    // Emits the id of the piece that the player wants to uncover.
    Subject<std::string> RequestElementReveal;

private:
    Property<bool> _canRevealNext;

public:
    // Asks to uncover the first piece that has been found but not uncovered.
    Command<> RevealNextSlot{_canRevealNext.AsReadOnly()};

private:
    void Refresh(const ICollectionsToolset& toolset, const CollectionData& data);
    Task<> AnimateAssembling();

    Ref<SceneObject> _content;
    std::vector<Ref<CollectionAssemblySlot>> _slots;
    // How far the finished toy rolls before it rolls back, in canvas units. It stays put if this is 0.
    float _rollDistance = 0;
    // Optional. Plays its first clip when the toy is finished.
    Ref<Figure> _joyFigure;

    std::vector<Ref<CollectionAssemblySlot>> _piecesToUncover;
    bool _isWhole = false;
    bool _hasBeenShown = false;
    Property<bool> _isAnimationPlaying;
};

}  // namespace Quarro
