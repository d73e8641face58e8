#pragma once

#include <cmath>
#include <cstdint>
#include <vector>

namespace Engine {

class TimerQueue;

// Something due at a certain time. Leaves its queue when it is destroyed.
class TimerNode {
public:
    TimerNode() = default;
    TimerNode(const TimerNode&) = delete;
    TimerNode& operator=(const TimerNode&) = delete;
    virtual ~TimerNode() { Cancel(); }

    void Cancel();
    bool IsWaiting() const { return _queue != nullptr; }

protected:
    // Called when the time has come. May destroy the node.
    virtual void OnDue() = 0;
    // Called if the queue is destroyed before the time comes. May destroy the node.
    virtual void OnQueueDestroyed() {}

private:
    friend class TimerQueue;
    TimerQueue* _queue = nullptr;
    std::uint32_t _index = 0;
};

// The timers of one clock, earliest first; ties keep the order in which they were added.
class TimerQueue {
public:
    TimerQueue() = default;
    TimerQueue(const TimerQueue&) = delete;
    TimerQueue& operator=(const TimerQueue&) = delete;
    ~TimerQueue();

    // A node that is already waiting moves to the new time.
    void Add(TimerNode& node, double time);
    // Calls `OnDue` for all nodes whose time has come, and logs exceptions. Nodes added meanwhile have to
    // wait for the next run.
    void Run(double now);

private:
    friend class TimerNode;
    struct Entry {
        double Time;
        std::uint64_t Order;
        TimerNode* Node;
        bool IsBefore(const Entry& other) const {
            return Time != other.Time ? Time < other.Time : Order < other.Order;
        }
    };
    void Remove(std::uint32_t index);
    void Put(std::uint32_t index, const Entry& entry);
    void SiftUp(std::uint32_t index, Entry entry);
    void SiftDown(std::uint32_t index, Entry entry);

    std::vector<Entry> _heap;
    std::uint64_t _lastOrder = 0;
    double _runningUntil = -HUGE_VAL;
};

}  // namespace Engine
