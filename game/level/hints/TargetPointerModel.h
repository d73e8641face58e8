#pragma once

#include "engine/flow/ObservableList.h"
#include "engine/flow/Property.h"
#include "engine/scene/SceneObject.h"
#include "game/Namespaces.h"

namespace Quarro {

// What the arrow on the screen points at. Several callers may ask for it at once: the first target in the
// list is shown, the others wait.
class TargetPointerModel {
    struct Entry {
        int Token = 0;
        Ref<SceneObject> Target;
        bool operator==(const Entry&) const = default;
    };
    // Tokens share the list, since they may outlive the level's model.
    struct List : Counted {
        ObservableList<Entry> Entries;
        int LastToken = 0;
    };

public:
    // The targets of one caller. They are all released when the token ends.
    class ControlToken {
    public:
        ControlToken() = default;
        ControlToken(ControlToken&&) noexcept = default;
        ControlToken& operator=(ControlToken&& other) noexcept;
        ~ControlToken() { Dispose(); }

        // Adds it after all others, or before them if it interrupts.
        void SetTarget(Ref<SceneObject> target, bool interruptPreviousTarget);
        void ReleaseTarget(Ref<SceneObject> target);
        void Dispose();

    private:
        friend class TargetPointerModel;
        explicit ControlToken(Held<List> list) : _list(std::move(list)), _number(++_list->LastToken) {}

        Held<List> _list;
        int _number = 0;
    };

    TargetPointerModel();

    ControlToken GetControl() { return ControlToken(_list); }

private:
    Held<List> _list = MakeHeld<List>();

public:
    // None while nobody has set a target.
    const ReadOnlyProperty<Ref<SceneObject>> CurrentTarget;
};

}  // namespace Quarro
