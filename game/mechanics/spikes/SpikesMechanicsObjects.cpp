#include "game/mechanics/spikes/SpikesMechanicsObjects.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/base/Random.h"
#include "engine/scene/RegisterComponent.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/level/tiles/CTile.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(SpikesMechanicsObject);
REGISTER_COMPONENT(PeriodicSpikesMechanicsObject);

void SpikesMechanicsObject::ProcessNeighbours(const GetTile& getTile) {
    MechanicsSceneObject::ProcessNeighbours(getTile);
    getTile(GridPosition.Value()).MakeEmpty();
}

void PeriodicSpikesMechanicsObject::Describe(Description<PeriodicSpikesMechanicsObject>& fields) {
    using Self = PeriodicSpikesMechanicsObject;
    fields.Include<ConfigurableSceneObject>()
        .Require("Collider", &Self::Collider)
        .Require("View", &Self::View)
        .Add("AudioDirector", &Self::AudioDirector)
        .Add("ShowDelay", &Self::ShowDelay)
        .Add("HideDelay", &Self::HideDelay);
}

void PeriodicSpikesMechanicsObject::ConfigureInternal() {
    SpikesMechanicsObject::ConfigureInternal();
    auto add = [this](const char* name, float& value, float least) {
        ObjectParameterConstraints range;
        range.EditorType = ParameterEditorTypeEnum::FloatRange;
        range.Add(ConstraintNames::Min, least);
        range.Add(ConstraintNames::Max, 10);
        range.Add(ConstraintNames::Step, 0.1f);
        AddParameter<FloatObjectParameter>(name, FloatObjectParameter::Serialize(value), std::move(range))
            .FloatValue
            .Subscribe([this, &value](float now) {
                value = std::max(now, 0.0f);
                if (!_hasBegun) AnimateSpikesGraphics(_randomizeStart || Phase() < _showDuration);
            })
            .AddTo(UntilDestroyed);
    };
    add("Show Duration", _showDuration, std::ceil(ShowDelay));
    add("Hide Duration", _hideDuration, std::ceil(HideDelay));
    add("Start Time", _startTime, 0);
    ObjectParameterConstraints choice;
    choice.EditorType = ParameterEditorTypeEnum::Toggle;
    AddParameter<BoolObjectParameter>("Randomize Start", BoolObjectParameter::Serialize(false),
                                      std::move(choice))
        .BoolValue.Subscribe([this](bool isRandom) { _randomizeStart = isRandom; })
        .AddTo(UntilDestroyed);
    Contract()
        .Simulating
        .Subscribe([this](bool isSimulating) {
            if (!isSimulating || std::exchange(_hasBegun, true)) return;
            UntilDestroyed.Run(LifeCycle(), "moving spikes");
        })
        .AddTo(UntilDestroyed);
}

float PeriodicSpikesMechanicsObject::Phase() const {
    const float cycle = _showDuration + _hideDuration;
    return cycle > 0 ? std::fmod(_startTime, cycle) : 0;
}

void PeriodicSpikesMechanicsObject::AnimateSpikesGraphics(bool isOut) {
    constexpr float Depth = 0.66f, WarningDepth = 0.38f;
    if (!_hasBegun) return View->SetLocalPosition({0, isOut ? 0 : -Depth});
    Sequence moves;
    if (isOut) {
        // They show a little before they hurt.
        moves.Append(MoveTo(*View, {0, -WarningDepth}, ShowDelay * 0.75));
        moves.Append(MoveTo(*View, {}, ShowDelay * 0.25));
    } else {
        moves.Append(MoveTo(*View, {0, -Depth}, HideDelay));
    }
    std::move(moves).Detach();
}

Task<> PeriodicSpikesMechanicsObject::LifeCycle() {
    const float show = _showDuration, hide = _hideDuration, cycle = show + hide;
    const float phase = _randomizeStart ? Random::Shared().Range(0.0f, cycle) : Phase();
    bool isOut = phase < show;
    View->SetLocalPosition({0, isOut ? 0 : -0.66f});
    Collider->SetEnabled(isOut);
    if (cycle <= 0) co_return;
    co_await Delay((isOut ? show : cycle) - phase);
    while (Contract().Simulating.Value()) {
        isOut = !isOut;
        AnimateSpikesGraphics(isOut);
        if (AudioDirector)
            AudioDirector->Model().Event.Next(isOut ? AudioEventEnum::Custom1 : AudioEventEnum::Custom2);
        const float delay = isOut ? ShowDelay : HideDelay;
        co_await Delay(delay);
        Collider->SetEnabled(isOut);
        const float rest = (isOut ? show : hide) - delay;
        // However short they are, time goes on.
        if (rest > 0) {
            co_await Delay(rest);
        } else {
            co_await NextFrame();
        }
    }
}

}  // namespace Quarro
