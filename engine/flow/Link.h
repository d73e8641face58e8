#pragma once

#include "engine/base/Counted.h"

namespace Engine {

// Holds links and is notified when one of them is cut.
class LinkHost {
public:
    virtual void OnLinkCut() = 0;

protected:
    ~LinkHost() = default;
};

// Something that runs until it is cut: a subscription, a timer, a running task.
class Link : public Counted {
public:
    // Ends whatever is running. A second call does nothing.
    void Cut() {
        if (_isCut) return;
        Held<Link> alive(this);
        _isCut = true;
        if (_host) std::exchange(_host, nullptr)->OnLinkCut();
        OnCut();
    }
    bool IsCut() const { return _isCut; }
    void Join(LinkHost* host) { _host = host; }
    // Called when a host lets go of the link. Does nothing if the link has joined a different host by now.
    void Leave(LinkHost* host) {
        if (_host == host) _host = nullptr;
    }

protected:
    virtual void OnCut() {}

private:
    LinkHost* _host = nullptr;
    bool _isCut = false;
};

}  // namespace Engine
