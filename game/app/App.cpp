#include "game/app/App.h"

#include <stdexcept>

namespace {

App* current = nullptr;

}  // namespace

App::App(Engine::Loop& loop) : _loop(loop) {
    if (current) throw std::logic_error("a second app root");
    current = this;
    loop.FixedStep
        .Subscribe([this] {
            _preFixed.Dispatch();
            _fixed.Dispatch();
            _postFixed.Dispatch();
        })
        .AddTo(_disposables);
    loop.Frame
        .Subscribe([this] {
            _preFrame.Dispatch();
            _frame.Dispatch();
            _postFrame.Dispatch();
        })
        .AddTo(_disposables);
    loop.LateFrame.Subscribe([this] { _lateFrame.Dispatch(); }).AddTo(_disposables);
}

App::~App() { current = nullptr; }

App& App::Current() {
    if (!current) throw std::logic_error("there is no app root");
    return *current;
}

void App::Main() {
    App& app = Current();
    app._model.State.Set(Quarro::AppStateEnum::Initialized);
    const std::string& scene = app._loop.GetWorld().Scene().Name();
    app._model.CurrentSceneEnum.Set(
        Engine::ParseEnumAnyCase<Quarro::GameSceneEnum>(scene).value_or(Quarro::GameSceneEnum::LoadingScene));
}
