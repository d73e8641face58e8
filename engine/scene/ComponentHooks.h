#pragma once

#include <type_traits>

namespace Engine {

class Collider;
class Component;
struct Collision;

// The hooks of a component class, as functions. Each calls the override of the class and those of its base
// classes, the base's first; `OnDisabled` and `OnDestroyed` call the base's last. Null if none of these
// classes overrides the hook.
struct ComponentHooks {
    using Function = void (*)(Component&);

    Function OnCreated = nullptr;
    Function OnEnabled = nullptr;
    Function OnStarted = nullptr;
    Function OnFixedStep = nullptr;
    Function OnFrame = nullptr;
    Function OnLateFrame = nullptr;
    Function OnDisabled = nullptr;
    Function OnDestroyed = nullptr;
    Function OnTransformChanged = nullptr;
    Function OnParentChanged = nullptr;
    Function OnLayerChanged = nullptr;
    Function OnFieldsChanged = nullptr;
    Function OnCopying = nullptr;
    void (*OnCollisionEnter)(Component&, const Collision&) = nullptr;
    void (*OnCollisionExit)(Component&, const Collision&) = nullptr;
    void (*OnTriggerEnter)(Component&, Collider&, Collider&) = nullptr;
    void (*OnTriggerExit)(Component&, Collider&, Collider&) = nullptr;

    template <class T>
    static ComponentHooks Of();

private:
    template <class Hook, class T, bool RunsBaseLast, class... Args>
    static void Run(Component& component, Args... args) {
        using Base = typename T::Base;
        constexpr bool ClassOverrides =
            !std::is_same_v<typename Hook::template Method<T>, typename Hook::template Method<Base>>;
        constexpr bool BaseOverrides =
            !std::is_same_v<typename Hook::template Method<Base>, typename Hook::template Method<Component>>;
        if constexpr (BaseOverrides && !RunsBaseLast)
            Run<Hook, Base, RunsBaseLast, Args...>(component, args...);
        if constexpr (ClassOverrides) Hook::Call(static_cast<T&>(component), args...);
        if constexpr (BaseOverrides && RunsBaseLast)
            Run<Hook, Base, RunsBaseLast, Args...>(component, args...);
    }
    template <class Hook, class T, bool RunsBaseLast = false, class... Args>
    static void Set(void (*&call)(Component&, Args...)) {
        if constexpr (!std::is_same_v<typename Hook::template Method<T>,
                                      typename Hook::template Method<Component>>)
            call = &Run<Hook, T, RunsBaseLast, Args...>;
    }
};

// Defines a type for a hook, such as `OnCreatedHook`. `Method<T>` is the type of `&T::Name`. It names the
// class that declares the function, so it differs between `T` and its base exactly if `T` overrides the hook.
// `Call` runs the hook as `T` defines it, even if a derived class overrides it.
#define ENGINE_HOOK(Name)                               \
    struct Name##Hook {                                 \
        template <class T>                              \
        using Method = decltype(&T::Name);              \
        template <class T, class... Args>               \
        static void Call(T& component, Args&... args) { \
            component.T::Name(args...);                 \
        }                                               \
    };

ENGINE_HOOK(OnCreated)
ENGINE_HOOK(OnEnabled)
ENGINE_HOOK(OnStarted)
ENGINE_HOOK(OnFixedStep)
ENGINE_HOOK(OnFrame)
ENGINE_HOOK(OnLateFrame)
ENGINE_HOOK(OnDisabled)
ENGINE_HOOK(OnDestroyed)
ENGINE_HOOK(OnTransformChanged)
ENGINE_HOOK(OnParentChanged)
ENGINE_HOOK(OnLayerChanged)
ENGINE_HOOK(OnFieldsChanged)
ENGINE_HOOK(OnCopying)
ENGINE_HOOK(OnCollisionEnter)
ENGINE_HOOK(OnCollisionExit)
ENGINE_HOOK(OnTriggerEnter)
ENGINE_HOOK(OnTriggerExit)

template <class T>
ComponentHooks ComponentHooks::Of() {
    ComponentHooks hooks;
    Set<OnCreatedHook, T>(hooks.OnCreated);
    Set<OnEnabledHook, T>(hooks.OnEnabled);
    Set<OnStartedHook, T>(hooks.OnStarted);
    Set<OnFixedStepHook, T>(hooks.OnFixedStep);
    Set<OnFrameHook, T>(hooks.OnFrame);
    Set<OnLateFrameHook, T>(hooks.OnLateFrame);
    Set<OnDisabledHook, T, true>(hooks.OnDisabled);
    Set<OnDestroyedHook, T, true>(hooks.OnDestroyed);
    Set<OnTransformChangedHook, T>(hooks.OnTransformChanged);
    Set<OnParentChangedHook, T>(hooks.OnParentChanged);
    Set<OnLayerChangedHook, T>(hooks.OnLayerChanged);
    Set<OnFieldsChangedHook, T>(hooks.OnFieldsChanged);
    Set<OnCopyingHook, T>(hooks.OnCopying);
    Set<OnCollisionEnterHook, T>(hooks.OnCollisionEnter);
    Set<OnCollisionExitHook, T>(hooks.OnCollisionExit);
    Set<OnTriggerEnterHook, T>(hooks.OnTriggerEnter);
    Set<OnTriggerExitHook, T>(hooks.OnTriggerExit);
    return hooks;
}

}  // namespace Engine
