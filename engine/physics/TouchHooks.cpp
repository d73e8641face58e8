/*
 * Passes one touch change on to the components of `collision.Own`'s object, then to those of its
 * body's object. The other side is only an argument here; its own hooks aren't called.
 */
#include "engine/physics/TouchHooks.h"

#include "engine/physics/Collider.h"
#include "engine/physics/Rigidbody.h"

namespace Engine {

// By index: a hook may add components or destroy the object.
template <class F>
static void ForEachComponent(SceneObject& object, F&& call) {
    // The size is read again on each pass, so components that a hook appends are called too.
    for (std::size_t i = 0; i < object.Components().size() && !object.IsDestroyed(); i++) {
        Component& component = *object.Components()[i];
        World::RunAndLogErrors(component, [&] { call(component); });
    }
}

void CallTouchHooks(const Collision& collision, const TouchChange& touch) {
    Collider &own = collision.Own, &other = collision.Other;
    auto callHook = [&](Component& component) {
        if (touch.IsTrigger && touch.IsEnter)
            component.Call(&ComponentHooks::OnTriggerEnter, own, other);
        else if (touch.IsTrigger)
            component.Call(&ComponentHooks::OnTriggerExit, own, other);
        else if (touch.IsEnter)
            component.Call(&ComponentHooks::OnCollisionEnter, collision);
        else
            component.Call(&ComponentHooks::OnCollisionExit, collision);
    };
    Rigidbody* body = own.Body();
    ForEachComponent(own.Object(), callHook);
    // A body on the collider's own object is skipped, or its components would be told twice.
    if (body && &body->Object() != &own.Object()) ForEachComponent(body->Object(), callHook);
}

}  // namespace Engine
