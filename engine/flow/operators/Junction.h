#pragma once

#include "engine/flow/Stream.h"

#include <vector>

namespace Engine {

// Joins several streams into one, for operators such as `Merge`. Each subscriber gets a junction, with an
// inlet for each stream. The inlets keep the junction alive, and are cut when the observer below it is cut.
class JunctionBase : public Counted, protected LinkHost {
public:
    void Enter(Link& inlet) { _inlets.push_back(&inlet); }
    void Leave(Link& inlet) { std::erase(_inlets, &inlet); }
    bool HasInlets() const { return !_inlets.empty(); }
    void CutInlets(const Link* except = nullptr);

private:
    void OnLinkCut() override { CutInlets(); }

    std::vector<Link*> _inlets;
};

template <class Out>
class Junction : public JunctionBase {
public:
    explicit Junction(Held<Observer<Out>> below) : Below(std::move(below)) { Below->Join(this); }
    ~Junction() override { Below->Leave(this); }

    void Fail(const std::exception_ptr& error) {
        CutInlets();
        Below->Fail(error);
    }
    void Complete() {
        CutInlets();
        Below->Complete();
    }
    // Called when an inlet has left because its stream ended.
    void InletEnded() {
        if (!HasInlets() && !IsOpening) Complete();
    }
    // Attaches several streams without completing in between, as the first may end before the next is
    // attached.
    template <class F>
    void Open(F attachAll) {
        IsOpening = true;
        attachAll();
        IsOpening = false;
        if (!Below->IsCut()) InletEnded();
    }

    const Held<Observer<Out>> Below;
    bool IsOpening = false;
};

// Listens to one of a junction's streams.
template <class T, class J>
class Inlet : public Observer<T> {
public:
    explicit Inlet(Held<J> target) : Target(std::move(target)) { Target->Enter(*this); }
    ~Inlet() override { Target->Leave(*this); }
    void Fail(const std::exception_ptr& error) override { Target->Fail(error); }
    void Complete() override {
        this->Cut();
        Target->InletEnded();
    }

protected:
    void OnCut() override { Target->Leave(*this); }

    const Held<J> Target;
};

}  // namespace Engine
