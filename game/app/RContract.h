#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"
#include "game/Namespaces.h"

#include <initializer_list>
#include <span>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace Quarro {

// Whom a contract belongs to: a scene object, given itself or as one of its components. Known by its id, so
// nobody inherits the contracts of an object that has ended.
class ContractTarget {
public:
    ContractTarget(const SceneObject& object) : _id(object.Id()) {}
    ContractTarget(const SceneObject* object) : _id(object ? object->Id() : 0) {}
    ContractTarget(const Component& component) : ContractTarget(component.Object()) {}
    ContractTarget(const Component* component) : ContractTarget(component ? &component->Object() : nullptr) {}
    ContractTarget(const Ref<SceneObject>& object) : _id(object.Id()) {}

    std::uint64_t Id() const { return _id; }

private:
    std::uint64_t _id;
};

class ContractRegistry;

// What contracts of all types share. See `RContract`.
class RContractBase : public Link {
public:
    // Ends it: nobody finds it any more. Whoever still holds it can go on reading it.
    void Dispose() { Cut(); }
    // Ends it with its owner.
    void AddTo(Disposables& owner) { owner.Add(Subscription(Held<Link>(this))); }

    // Tells contracts of one type on the same object apart; usually empty.
    const std::string& Identifier() const { return _identifier; }
    // What is started here ends with the contract.
    Disposables UntilDisposed;

protected:
    // Called once, when the contract can be found already.
    virtual void Initialize() {}

private:
    friend class ContractRegistry;
    void OnCut() override;

    ContractRegistry* _registry = nullptr;
    std::vector<std::uint64_t> _targets;
    std::string _identifier;
};

// Which objects have contracts of one type, and which.
class ContractRegistry {
public:
    RContractBase* Find(ContractTarget target, std::string_view identifier) const;
    // The first that one of the targets has. It then belongs to all of them.
    RContractBase* FindForAll(std::span<const ContractTarget> targets, std::string_view identifier);
    void Enter(RContractBase& contract, std::span<const ContractTarget> targets, std::string_view identifier);
    void Remove(RContractBase& contract);

private:
    void Link(RContractBase& contract, ContractTarget target);

    std::unordered_map<std::uint64_t, std::vector<Held<RContractBase>>> _byTarget;
};

// One thing that a scene object can do or have done to it: its health, its place among the tiles, its
// touches. Whoever meets the object, by a ray or a touch, asks here for what it needs, without knowing the
// component behind it:
//
//     class CHealth : public RContract<CHealth> { ... };
//
//     _health = CHealth::GetOrCreate(*this);    // the owner; `Held<CHealth> _health`
//     _health->AddTo(UntilDestroyed);
//
//     if (CHealth* health = CHealth::TryGet(hit.Collider)) health->Damage.Execute(1);
//
// It stays until its owner ends it, also when its object is gone.
template <class T>
class RContract : public RContractBase {
public:
    // Null if the object has none. Keep a `Held` to it, not the pointer.
    static T* TryGet(ContractTarget target, std::string_view identifier = {}) {
        return static_cast<T*>(Registry().Find(target, identifier));
    }

    static Held<T> GetOrCreate(ContractTarget target, std::string_view identifier = {}) {
        return GetOrCreate(std::span<const ContractTarget>(&target, 1), identifier);
    }
    // One for several objects, such as a body and its parts. If one of them has it already, the others get
    // it.
    static Held<T> GetOrCreate(std::initializer_list<ContractTarget> targets,
                               std::string_view identifier = {}) {
        return GetOrCreate(std::span(targets.begin(), targets.size()), identifier);
    }
    static Held<T> GetOrCreate(std::span<const ContractTarget> targets, std::string_view identifier = {}) {
        if (RContractBase* found = Registry().FindForAll(targets, identifier)) {
            return Held<T>(static_cast<T*>(found));
        }
        Held<T> made = MakeHeld<T>();
        Registry().Enter(*made, targets, identifier);
        return made;
    }

private:
    // Never destroyed: contracts may end later than anything else.
    static ContractRegistry& Registry() {
        static ContractRegistry& registry = *new ContractRegistry;
        return registry;
    }
};

}  // namespace Quarro
