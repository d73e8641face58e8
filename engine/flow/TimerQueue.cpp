/*
 * Keeps timers in a binary heap with the earliest at index 0. A waiting node stores its own index,
 * so it can be cancelled without a search; entries therefore change place through `Put`, which
 * updates both sides. `Run` takes due nodes off the front one by one and calls them.
 */
#include "engine/flow/TimerQueue.h"

#include "engine/base/Log.h"

#include <cmath>

namespace Engine {

void TimerNode::Cancel() {
    if (_queue) _queue->Remove(_index);
}

TimerQueue::~TimerQueue() {
    while (!_heap.empty()) {
        TimerNode* node = _heap.back().Node;
        Remove(static_cast<std::uint32_t>(_heap.size() - 1));
        node->OnQueueDestroyed();
    }
}

void TimerQueue::Add(TimerNode& node, double time) {
    node.Cancel();
    node._queue = this;
    // Nodes added while the queue runs wait for the next run, even if they are already due.
    if (time <= _runningUntil) time = std::nextafter(_runningUntil, HUGE_VAL);
    _heap.emplace_back();
    SiftUp(static_cast<std::uint32_t>(_heap.size() - 1), {time, ++_lastOrder, &node});
}

void TimerQueue::Run(double now) {
    // While this is 5, a node added for time 3 is moved to just after 5, so the loop below can't
    // reach it.
    _runningUntil = now;
    while (!_heap.empty() && _heap.front().Time <= now) {
        TimerNode* node = _heap.front().Node;
        // The node leaves the heap first, because `OnDue` may destroy it or add it again.
        Remove(0);
        try {
            node->OnDue();
        } catch (...) {
            Log::Exception("timer", std::current_exception());
        }
    }
    _runningUntil = -HUGE_VAL;
}

void TimerQueue::Remove(std::uint32_t index) {
    _heap[index].Node->_queue = nullptr;
    Entry last = _heap.back();
    _heap.pop_back();
    if (index == _heap.size()) return;
    // The last entry may come from another branch: in times 1, 10, 2, 11, 12, 3, 4, removing 11
    // puts 4 below 10, so it has to rise.
    if (index > 0 && last.IsBefore(_heap[(index - 1) / 2])) {
        SiftUp(index, last);
    } else {
        SiftDown(index, last);
    }
}

void TimerQueue::Put(std::uint32_t index, const Entry& entry) {
    _heap[index] = entry;
    entry.Node->_index = index;
}

void TimerQueue::SiftUp(std::uint32_t index, Entry entry) {
    while (index > 0 && entry.IsBefore(_heap[(index - 1) / 2])) {
        Put(index, _heap[(index - 1) / 2]);
        index = (index - 1) / 2;
    }
    Put(index, entry);
}

void TimerQueue::SiftDown(std::uint32_t index, Entry entry) {
    for (;;) {
        std::uint32_t child = index * 2 + 1;
        if (child >= _heap.size()) break;
        if (child + 1 < _heap.size() && _heap[child + 1].IsBefore(_heap[child])) ++child;
        if (!_heap[child].IsBefore(entry)) break;
        Put(index, _heap[child]);
        index = child;
    }
    Put(index, entry);
}

}  // namespace Engine
