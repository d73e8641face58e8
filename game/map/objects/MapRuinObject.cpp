/*
 * Shows one of three views of a ruin, depending on its progress, and animates the change between
 * them. `Show` turns a record into a view state and stores it in `_state`, whose subscription then
 * calls `SwitchView`. While digging is in progress, a timer repeats the conversion, because the
 * ruin can become ready without any change to its record. `ConfigureInternal` must run before
 * `BindProgress`, which needs the ruin's id.
 */
#include "game/map/objects/MapRuinObject.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(MapRuinObject);

constexpr double SwitchSeconds = 0.3, NextViewDelaySeconds = 0.1;

void MapRuinObject::Describe(Description<MapRuinObject>& fields) {
    fields.Include<MapObject>()
        .Add("MainView", &MapRuinObject::MainView)
        .Add("ReadyToCollectView", &MapRuinObject::ReadyToCollectView)
        .Add("CompletedView", &MapRuinObject::CompletedView);
}

void MapRuinObject::ConfigureInternal() {
    MapObject::ConfigureInternal();
    _ruinIdParameter = &AddParameter<StringObjectParameter>(RuinParameter, "");
}

void MapRuinObject::BindProgress(const ObservableMap<std::string, RuinProgressData>& ruins) {
    if (RuinId().empty()) return;
    if (const RuinProgressData* progress = ruins.Find(RuinId())) Show(*progress);
    // Shows the first view without animation. The subscription below skips the current state, or
    // it would switch to the same view again, this time animated.
    SwitchView(_state.Value(), true);
    (_state | Skip(1))
        .Subscribe([this](ViewStateEnum state) { SwitchView(state, false); })
        .AddTo(UntilDestroyed);
    ruins.Replaced()
        .Subscribe([this](const MapReplacement<std::string, RuinProgressData>& change) {
            if (change.Key == RuinId()) Show(change.New);
        })
        .AddTo(UntilDestroyed);
}

void MapRuinObject::Show(const RuinProgressData& entry) {
    // The old timer's callback holds a copy of the previous record, and would keep overwriting the
    // new state with it.
    _timer = {};
    // Ticks mostly repeat the same state. `Set`, unlike `Publish`, doesn't report an equal value,
    // so the view only switches once the time is up.
    if (entry.State == RuinProgressStateEnum::InProgress && !entry.TimerEnded()) {
        // Checks every second instead of setting one timer, since the device's clock may jump.
        _timer =
            Interval(1, TimeKind::Real).Subscribe([this, entry] { _state.Set(RuinProgressToState(entry)); });
    }
    _state.Set(RuinProgressToState(entry));
}

MapRuinObject::ViewStateEnum MapRuinObject::RuinProgressToState(const RuinProgressData& entry) {
    switch (entry.State) {
        case RuinProgressStateEnum::Unknown:
            return ViewStateEnum::Main;
        case RuinProgressStateEnum::InProgress:
            return entry.TimerEnded() ? ViewStateEnum::ReadyToCollect : ViewStateEnum::Main;
        case RuinProgressStateEnum::Completed:
            return ViewStateEnum::Completed;
    }
    throw std::out_of_range("Unknown RuinProgressState: " + EnumText(entry.State));
}

void MapRuinObject::SwitchView(ViewStateEnum state, bool force) {
    // Stops a switch that is still running, so that its end can't deactivate the view that is
    // shown next.
    _switchAnimations.Clear();
    Ref<SceneObject> nextView = state == ViewStateEnum::Completed        ? CompletedView
                                : state == ViewStateEnum::ReadyToCollect ? ReadyToCollectView
                                                                         : MainView;
    for (const Ref<SceneObject>& view : {MainView, ReadyToCollectView, CompletedView}) {
        // Compares objects, not fields, so an object that serves for two states stays visible
        // between them.
        if (!view || view == nextView) continue;
        if (force) {
            // Left at scale 0, so that a later animated switch lets the view grow from nothing.
            view->SetLocalScale({0, 0});
            view->SetActive(false);
        } else if (view->IsActiveSelf()) {
            ScaleTo(*view, 0, SwitchSeconds)
                .Eased(Ease::InBack)
                .OnEnd([view] { view->SetActive(false); })
                .AddTo(_switchAnimations);
        }
    }
    // If the state has no view, the others are hidden all the same, and none takes their place.
    if (!nextView) return;
    nextView->SetActive(true);
    if (force) {
        nextView->SetLocalScale({1, 1});
    } else {
        ScaleTo(*nextView, 1, SwitchSeconds)
            .Eased(Ease::OutBack)
            .Delayed(NextViewDelaySeconds)
            .AddTo(_switchAnimations);
    }
}

}  // namespace Quarro
