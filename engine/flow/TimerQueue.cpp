#include "engine/flow/TimerQueue.h"

#include "engine/base/Log.h"

#include <cmath>

namespace Engine {

void TimerNode::Cancel() {
    if (_queue) _queue->Remove(_place);
}

TimerQueue::~TimerQueue() {
    while (!_heap.empty()) {
        TimerNode* node = _heap.back().Node;
        Remove(static_cast<std::uint32_t>(_heap.size() - 1));
        node->Lost();
    }
}

void TimerQueue::Add(TimerNode& node, double time) {
    node.Cancel();
    node._queue = this;
    // Nodes added while the queue runs wait for the next run, even if they are already due.
    if (time <= _runningUntil) time = std::nextafter(_runningUntil, HUGE_VAL);
    _heap.emplace_back();
    Rise(static_cast<std::uint32_t>(_heap.size() - 1), {time, ++_lastOrder, &node});
}

void TimerQueue::Run(double now) {
    _runningUntil = now;
    while (!_heap.empty() && _heap.front().Time <= now) {
        TimerNode* node = _heap.front().Node;
        Remove(0);
        try {
            node->Due();
        } catch (...) {
            Log::Exception("timer", std::current_exception());
        }
    }
    _runningUntil = -HUGE_VAL;
}

void TimerQueue::Remove(std::uint32_t place) {
    _heap[place].Node->_queue = nullptr;
    Entry last = _heap.back();
    _heap.pop_back();
    if (place == _heap.size()) return;
    if (place > 0 && last.Before(_heap[(place - 1) / 2])) {
        Rise(place, last);
    } else {
        Sink(place, last);
    }
}

void TimerQueue::Put(std::uint32_t place, const Entry& entry) {
    _heap[place] = entry;
    entry.Node->_place = place;
}

void TimerQueue::Rise(std::uint32_t place, Entry entry) {
    while (place > 0 && entry.Before(_heap[(place - 1) / 2])) {
        Put(place, _heap[(place - 1) / 2]);
        place = (place - 1) / 2;
    }
    Put(place, entry);
}

void TimerQueue::Sink(std::uint32_t place, Entry entry) {
    for (;;) {
        std::uint32_t child = place * 2 + 1;
        if (child >= _heap.size()) break;
        if (child + 1 < _heap.size() && _heap[child + 1].Before(_heap[child])) ++child;
        if (!_heap[child].Before(entry)) break;
        Put(place, _heap[child]);
        place = child;
    }
    Put(place, entry);
}

}  // namespace Engine
