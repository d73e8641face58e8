#pragma once

#include <coroutine>

namespace Engine {

// One waiting coroutine. Lives in the coroutine's own frame, so waiting allocates nothing, and leaves its
// list when the frame is destroyed.
class WaitNode {
public:
    WaitNode() = default;
    WaitNode(const WaitNode&) = delete;
    WaitNode& operator=(const WaitNode&) = delete;
    ~WaitNode() { Unlink(); }

    std::coroutine_handle<> Waiter;

private:
    friend class WaitList;
    void Unlink() {
        _next->_previous = _previous;
        _previous->_next = _next;
        _next = _previous = this;
    }

    WaitNode* _next = this;
    WaitNode* _previous = this;
};

// Coroutines that wait for the same event, in order of arrival.
class WaitList {
public:
    void Add(WaitNode& node) {
        node.Unlink();
        node._previous = _head._previous;
        node._next = &_head;
        _head._previous->_next = &node;
        _head._previous = &node;
    }

    // Resumes all coroutines that are waiting now. Any that start to wait meanwhile aren't resumed yet.
    void ResumeAll() {
        WaitList waiters;
        waiters.TakeFrom(*this);
        while (!waiters.IsEmpty()) {
            WaitNode* node = waiters._head._next;
            node->Unlink();
            node->Waiter.resume();
        }
    }

    void MoveTo(WaitList& other) {
        while (!IsEmpty()) other.Add(*_head._next);
    }

    bool IsEmpty() const { return _head._next == &_head; }

private:
    void TakeFrom(WaitList& other) {
        if (other.IsEmpty()) return;
        _head._next = other._head._next;
        _head._previous = other._head._previous;
        _head._next->_previous = _head._previous->_next = &_head;
        other._head._next = other._head._previous = &other._head;
    }

    WaitNode _head;
};

}  // namespace Engine
