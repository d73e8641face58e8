#pragma once

#include "engine/flow/operators/Junction.h"

#include <concepts>
#include <cstdint>

namespace Engine {

template <class S>
using ValueOf = typename std::remove_cvref_t<decltype(AsStream(std::declval<const S&>()))>::Value;

template <class T>
class ForwardingInlet final : public Inlet<T, Junction<T>> {
public:
    using Inlet<T, Junction<T>>::Inlet;
    void Next(const T& value) override { this->Target->Downstream->Next(value); }
};

// Sends the values of all streams as they come. Ends when all have ended.
template <class T>
Stream<T> Merge(std::vector<Stream<T>> streams) {
    return MakeStream<T>([streams = std::move(streams)](Held<Observer<T>> downstream) {
        auto junction = MakeHeld<Junction<T>>(downstream);
        junction->AttachStreams([&] {
            for (const Stream<T>& stream : streams) {
                if (!downstream->IsCut()) stream.Attach(MakeHeld<ForwardingInlet<T>>(junction));
            }
        });
    });
}
template <class First, class... Others>
requires(sizeof...(Others) > 0 && (std::same_as<ValueOf<First>, ValueOf<Others>> &&
                                   ...)) auto Merge(const First& first, const Others&... others) {
    return Merge(std::vector<Stream<ValueOf<First>>>{AsStream(first), AsStream(others)...});
}

// Holds the latest value of each stream, in a tuple or a vector.
template <class Latest>
class CombineJunction final : public Junction<Latest> {
public:
    CombineJunction(Held<Observer<Latest>> downstream, Latest latest, std::size_t count)
        : Junction<Latest>(std::move(downstream)), Values(std::move(latest)), MissingCount(count) {}
    Latest Values;
    std::size_t MissingCount;
};

template <class T, class Latest, class Store>
class CombineInlet final : public Inlet<T, CombineJunction<Latest>> {
public:
    CombineInlet(Held<CombineJunction<Latest>> target, Store store)
        : Inlet<T, CombineJunction<Latest>>(std::move(target)), _store(store) {}
    void Next(const T& value) override {
        _store(this->Target->Values, value);
        if (!std::exchange(_hasSentValue, true)) --this->Target->MissingCount;
        if (this->Target->MissingCount == 0) this->Target->Downstream->Next(Latest(this->Target->Values));
    }
    void Complete() override {
        if (_hasSentValue) {
            Inlet<T, CombineJunction<Latest>>::Complete();
        } else {
            this->Target->Complete();
        }
    }

private:
    Store _store;
    bool _hasSentValue = false;
};

template <class T, class Latest, class Store>
void AttachCombined(const Stream<T>& stream, const Held<CombineJunction<Latest>>& junction, Store store) {
    if (junction->Downstream->IsCut()) return;
    stream.Attach(MakeHeld<CombineInlet<T, Latest, Store>>(junction, store));
}

// Sends the latest values of all streams as a tuple whenever one of them sends a new value, but not before
// each has sent one. Ends when all have ended, or when one ends without having sent a value. Handlers can
// take the values as separate parameters:
// `CombineLatest(health, armour).Subscribe([](int health, bool armour) { ... })`.
template <class... S>
requires(sizeof...(S) > 1) auto CombineLatest(const S&... sources) {
    using Latest = std::tuple<ValueOf<S>...>;
    static_assert(std::default_initializable<Latest>, "each value needs a default to start from");
    return MakeStream<Latest>([streams = std::make_tuple(Stream<ValueOf<S>>(AsStream(sources))...)](
                                  Held<Observer<Latest>> downstream) {
        auto junction = MakeHeld<CombineJunction<Latest>>(downstream, Latest(), sizeof...(S));
        junction->AttachStreams([&] {
            [&]<std::size_t... I>(std::index_sequence<I...>) {
                (AttachCombined(std::get<I>(streams), junction,
                                [](Latest& latest, const auto& value) { std::get<I>(latest) = value; }),
                 ...);
            }
            (std::index_sequence_for<S...>());
        });
    });
}

// Combines any number of streams of one type, and sends their latest values as a vector. An empty list sends
// no value, only the end.
template <class T>
Stream<std::vector<T>> CombineLatest(std::vector<Stream<T>> streams) {
    using Latest = std::vector<T>;
    return MakeStream<Latest>([streams = std::move(streams)](Held<Observer<Latest>> downstream) {
        auto junction = MakeHeld<CombineJunction<Latest>>(downstream, Latest(streams.size()), streams.size());
        junction->AttachStreams([&] {
            for (std::size_t i = 0; i < streams.size(); ++i) {
                AttachCombined(streams[i], junction,
                               [i](Latest& latest, const T& value) { latest[i] = value; });
            }
        });
    });
}

template <class S>
class SwitchInlet final : public Inlet<S, Junction<ValueOf<S>>> {
public:
    using Inlet<S, Junction<ValueOf<S>>>::Inlet;
    void Next(const S& newest) override {
        this->Target->CutInlets(this);
        AsStream(newest).Attach(MakeHeld<ForwardingInlet<ValueOf<S>>>(this->Target));
    }
};

// Takes a stream of streams, or of `ReadOnlyProperty` objects, and sends the values of the newest one:
// `player | Select([](const Player& p) { return p.Health; }) | SwitchLatest()`.
inline auto SwitchLatest() {
    return []<class S>(const Stream<S>& upstream) {
        using T = ValueOf<S>;
        return MakeStream<T>([upstream](Held<Observer<T>> downstream) {
            upstream.Attach(MakeHeld<SwitchInlet<S>>(MakeHeld<Junction<T>>(std::move(downstream))));
        });
    };
}

}  // namespace Engine
