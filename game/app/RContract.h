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

// The scene object that a contract belongs to, passed directly or as one of its components. Identified by its
// id, not its address, so that no new object inherits the contracts of a destroyed one.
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

// The common base of all types of contract. See `RContract`.
class RContractBase : public Link {
public:
    // Ends the contract: it can't be found any more, but code that still holds it can go on reading it.
    void Dispose() { Cut(); }
    // Ends the contract together with `owner`.
    void AddTo(Disposables& owner) { owner.Add(Subscription(Held<Link>(this))); }

    // Distinguishes contracts of the same type on one object; usually empty.
    const std::string& Identifier() const { return _identifier; }
    // Anything added here ends with the contract.
    Disposables UntilDisposed;

protected:
    // Called once, right after the contract has been registered.
    virtual void Initialize() {}

private:
    friend class ContractRegistry;
    void OnCut() override;

    ContractRegistry* _registry = nullptr;
    std::vector<std::uint64_t> _targets;
    std::string _identifier;
};

// All contracts of one type, by the objects that have them.
class ContractRegistry {
public:
    RContractBase* Find(ContractTarget target, std::string_view identifier) const;
    // Returns the first contract that any of the targets has, and gives it to all of them. Null if none has
    // one.
    RContractBase* FindAndShare(std::span<const ContractTarget> targets, std::string_view identifier);
    void Add(RContractBase& contract, std::span<const ContractTarget> targets, std::string_view identifier);
    void Remove(RContractBase& contract);

private:
    void Attach(RContractBase& contract, ContractTarget target);

    std::unordered_map<std::uint64_t, std::vector<Held<RContractBase>>> _contractsByTarget;
};

// A contract: one thing that a scene object can do or have done to it, such as taking damage, filling a cell
// or being touched. Code that comes across the object, by a ray or a touch, gets the contract with `TryGet`
// and needn't know the component behind it:
//
//     class CHealth : public RContract<CHealth> { ... };
//
//     _health = CHealth::GetOrCreate(*this);    // in that component; `_health` is a `Held<CHealth>`
//     _health->AddTo(UntilDestroyed);
//
//     if (CHealth* health = CHealth::TryGet(hit.Collider)) health->KillImmediate.Execute();
//
// A contract lasts until the component that created it ends it, even if the object is gone by then.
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
    // Returns one contract for several objects, such as a body and its parts. If one of them already has it,
    // the others get it, too.
    static Held<T> GetOrCreate(std::initializer_list<ContractTarget> targets,
                               std::string_view identifier = {}) {
        return GetOrCreate(std::span(targets.begin(), targets.size()), identifier);
    }
    static Held<T> GetOrCreate(std::span<const ContractTarget> targets, std::string_view identifier = {}) {
        if (RContractBase* found = Registry().FindAndShare(targets, identifier)) {
            return Held<T>(static_cast<T*>(found));
        }
        Held<T> contract = MakeHeld<T>();
        Registry().Add(*contract, targets, identifier);
        return contract;
    }

private:
    // Never destroyed: contracts may end later than anything else.
    static ContractRegistry& Registry() {
        static ContractRegistry& registry = *new ContractRegistry;
        return registry;
    }
};

}  // namespace Quarro
