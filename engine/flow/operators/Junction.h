#pragma once

#include "engine/flow/Stream.h"

#include <vector>

namespace Engine {

// Joins several streams into one, for operators such as `Merge`. Each subscriber gets a junction, with an
// inlet for each stream. The inlets keep the junction alive, and are cut when the subscriber is cut.
class JunctionBase : public Counted, protected LinkHost {
public:
    void AddInlet(Link& inlet) { _inlets.push_back(&inlet); }
    void RemoveInlet(Link& inlet) { std::erase(_inlets, &inlet); }
    bool HasInlets() const { return !_inlets.empty(); }
    void CutInlets(const Link* except = nullptr);

private:
    void OnLinkCut() override { CutInlets(); }

    std::vector<Link*> _inlets;
};

template <class Out>
class Junction : public JunctionBase {
public:
    explicit Junction(Held<Observer<Out>> downstream) : Downstream(std::move(downstream)) {
        Downstream->Join(this);
    }
    ~Junction() override { Downstream->Leave(this); }

    void Fail(const std::exception_ptr& error) {
        CutInlets();
        Downstream->Fail(error);
    }
    void Complete() {
        CutInlets();
        Downstream->Complete();
    }
    void CompleteIfAllEnded() {
        if (!HasInlets() && !IsAttaching) Complete();
    }
    // Calls `attachAll`, which attaches the streams. Only then checks whether all have ended, as one stream
    // may end before the next is attached.
    template <class F>
    void AttachStreams(F attachAll) {
        IsAttaching = true;
        attachAll();
        IsAttaching = false;
        if (!Downstream->IsCut()) CompleteIfAllEnded();
    }

    const Held<Observer<Out>> Downstream;
    bool IsAttaching = false;
};

// Listens to one of a junction's streams.
template <class T, class J>
class Inlet : public Observer<T> {
public:
    explicit Inlet(Held<J> target) : Target(std::move(target)) { Target->AddInlet(*this); }
    ~Inlet() override { Target->RemoveInlet(*this); }
    void Fail(const std::exception_ptr& error) override { Target->Fail(error); }
    void Complete() override {
        this->Cut();
        Target->CompleteIfAllEnded();
    }

protected:
    void OnCut() override { Target->RemoveInlet(*this); }

    const Held<J> Target;
};

}  // namespace Engine
