#pragma once

#include "engine/flow/ObservableList.h"
#include "engine/flow/Property.h"
#include "engine/scene/SceneObject.h"
#include "game/Namespaces.h"

namespace Quarro {

// Decides which object the arrow of `TargetPointerWindow` points to. Callers add their targets to a list. The
// arrow points to the first one, and the others wait.
class TargetPointerModel {
    struct Entry {
        int TokenId = 0;
        Ref<SceneObject> Target;
        bool operator==(const Entry&) const = default;
    };
    // Tokens share the list, since they may outlive the level's model.
    struct List : Counted {
        ObservableList<Entry> Entries;
        int LastTokenId = 0;
    };

public:
    // Holds the targets of one caller, and releases them all when it is destroyed.
    class ControlToken {
    public:
        ControlToken() = default;
        ControlToken(ControlToken&&) noexcept = default;
        ControlToken& operator=(ControlToken&& other) noexcept;
        ~ControlToken() { Dispose(); }

        // Adds a target at the end of the list, or at the start if `interruptPreviousTarget` is true.
        void SetTarget(Ref<SceneObject> target, bool interruptPreviousTarget);
        void ReleaseTarget(Ref<SceneObject> target);
        void Dispose();

    private:
        friend class TargetPointerModel;
        explicit ControlToken(Held<List> list) : _list(std::move(list)), _id(++_list->LastTokenId) {}

        Held<List> _list;
        int _id = 0;
    };

    TargetPointerModel();

    ControlToken GetControl() { return ControlToken(_list); }

private:
    Held<List> _list = MakeHeld<List>();

public:
    // Null while there is no target.
    const ReadOnlyProperty<Ref<SceneObject>> CurrentTarget;
};

}  // namespace Quarro
