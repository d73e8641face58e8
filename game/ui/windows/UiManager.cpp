#include "game/ui/windows/UiManager.h"

#include "engine/base/Log.h"
#include "engine/flow/Clocks.h"
#include "engine/flow/Operators.h"
#include "engine/flow/TaskCombinators.h"
#include "engine/graphics/ArtRenderer.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/Wiring.h"
#include "engine/scene/World.h"
#include "engine/ui/FocusSystem.h"
#include "game/input/InputModel.h"
#include "game/ui/windows/UiCanvas.h"

#include <algorithm>
#include <utility>

namespace Quarro {

REGISTER_COMPONENT(UiManager);

static constexpr int OrdersPerLayer = 100;
static constexpr int OrdersBetweenWindows = 5;
static constexpr float ShadowSeconds = 0.2f;

void UiManager::Describe(Description<UiManager>& fields) {
    fields.Require("RootCanvas", &UiManager::_rootCanvas);
}

void UiManager::Construct(UIManagerModel& model, const WindowsDatabase& database,
                          const std::vector<std::string>& preload, InputModel& input) {
    _model = &model;
    _database = &database;
    _shadow.emplace(*_rootCanvas);
    // Keys and gamepads reach the focus through `InputModel`. If the focus also read the devices itself, a
    // press would act twice.
    GetWorld().System<FocusSystem>().ReadsDevices = false;

    model.Unregister.Subscribe([this] { UntilDestroyed.Clear(); }).AddTo(UntilDestroyed);
    model.RequestWindowUntyped
        .Subscribe([this](const Request& request) {
            UntilDestroyed.Run(AnswerRequest(request), "answering a request for a window");
        })
        .AddTo(UntilDestroyed);
    model.RequestShadow.Subscribe([this](const UiShadowRequest& request) { _shadow->Request(request); })
        .AddTo(UntilDestroyed);
    _windowsStack.CountChanged()
        .Subscribe([this](int count) { _model->WindowsStackSize.Set(count); })
        .AddTo(UntilDestroyed);

    UntilDestroyed.Run(Begin(preload, input), "making the windows of a scene");
}

std::vector<std::pair<std::string, CanvasStage>> UiManager::ListOpenWindows() const {
    std::vector<std::pair<std::string, CanvasStage>> open;
    for (const auto& layer : _layers) {
        for (const HolderPointer& holder : layer) {
            CanvasStage stage = holder->Contract->State.Value();
            if (stage != CanvasStage::Closed) open.emplace_back(holder->Window, stage);
        }
    }
    return open;
}

// --- Creating windows ---

Task<> UiManager::Begin(std::vector<std::string> preload, InputModel& input) {
    constexpr double SecondsWithoutInput = 1;
    constexpr std::size_t WindowsPerFrame = 2;
    input.SystemInput()
        .Subscribe([this](SystemInputEnum command) {
            if (_acceptsInput) SendInputCommand(command);
        })
        .AddTo(UntilDestroyed);
    // Wait until the whole scene has been wired and woken up, as its windows may need any part of it.
    co_await Yield();
    std::vector<UiCanvas*> existingWindows;
    _rootCanvas->Object().ForEachBelow<UiCanvas>(
        false, [&](UiCanvas& canvas) { existingWindows.push_back(&canvas); });
    for (UiCanvas* canvas : existingWindows) CacheSceneWindow(*canvas);

    std::vector<Task<HolderPointer>> windowTasks;
    for (const std::string& name : preload) {
        if (_sceneWindows.contains(name)) continue;
        // Create a few windows per frame. Creating all at once would make one frame too long. Creating one
        // per frame would delay the moment from which keys and gamepads work.
        if (!windowTasks.empty() && windowTasks.size() % WindowsPerFrame == 0) co_await Yield();
        windowTasks.push_back(GetOrInstantiateCanvas(name));
    }
    // A window that can't be created doesn't stop the game; the log says why.
    for (Task<HolderPointer>& task : windowTasks) co_await task.WhenDone();
    _model->WindowsPreloaded.Set(true);

    co_await Delay(SecondsWithoutInput, TimeKind::Real);
    _acceptsInput = true;
}

Task<> UiManager::AnswerRequest(Request request) {
    try {
        const bool isNew = !_sceneWindows.contains(request.Parameter);
        HolderPointer holder = co_await GetOrInstantiateCanvas(request.Parameter);
        // A new window's `Animator` only starts in the next frame. If the window opened before that, it would
        // be fully visible for a frame, and only then fade in.
        if (isNew) co_await Yield();
        request.Next(holder ? holder->Contract : nullptr);
    } catch (...) {
        request.Fail(std::current_exception());
    }
    request.Complete();
}

Task<UiManager::HolderPointer> UiManager::GetOrInstantiateCanvas(std::string windowType) {
    const AssetRef<Template>* reference = _database->TryGet(windowType);
    if (!reference) co_return nullptr;
    auto found = _sceneWindows.find(windowType);
    if (found != _sceneWindows.end()) co_return found->second;
    auto pending = _pendingWindows.find(windowType);
    if (pending == _pendingWindows.end()) {
        pending = _pendingWindows.emplace(windowType, Promise<HolderPointer>()).first;
        Promise<HolderPointer> promise = pending->second;
        UntilDestroyed.Run(Instantiate(windowType, *reference, promise), "making a window");
        co_return co_await promise;
    }
    Promise<HolderPointer> promise = pending->second;
    co_return co_await promise;
}

Task<> UiManager::Instantiate(std::string windowType, AssetRef<Template> reference,
                              Promise<HolderPointer> promise) {
    constexpr int MaxArtFrames = 30;
    std::shared_ptr<Template> windowTemplate;
    try {
        windowTemplate = reference.LoadOrThrow();
    } catch (...) {
        Log::Error("Error while instantiating window: " + windowType + " from " + _database->Name() + " db");
        _pendingWindows.erase(windowType);
        promise.Fail(std::current_exception());
        co_return;
    }
    // Wait until the window's images are rendered. Otherwise, it might appear incomplete, or hold up a frame.
    // If they take longer than `MaxArtFrames`, create the window anyway.
    co_await Yield();
    co_await ArtRenderer::WhenRendered(MaxArtFrames);
    HolderPointer holder;
    try {
        SceneObject& object =
            windowTemplate->Instantiate(_rootCanvas->Object(), Wiring::ContainerOf(Object()));
        holder = CacheSceneWindow(object.Need<UiCanvas>());
    } catch (...) {
        Log::Exception("making the window " + windowType, std::current_exception());
    }
    _pendingWindows.erase(windowType);
    promise.Set(holder);
}

UiManager::HolderPointer UiManager::CacheSceneWindow(UiCanvas& canvas) {
    auto holder = MakeHeld<CanvasHolder>();
    holder->Window = canvas.Type().Name;
    holder->Canvas = &canvas;
    holder->Contract = canvas.GetModel();
    CanvasModel& model = *holder->Contract;
    model.SortingLayerId.Set(_rootCanvas->SortingOrder);
    _layers[static_cast<std::size_t>(model.Layer.Value())].push_back(holder);
    _sceneWindows[holder->Window] = holder;

    SetWindowState(holder, model.State.Value(), true);
    (model.State | Skip(1))
        .Subscribe([this, holder](CanvasStage state) { SetWindowState(holder, state, false); })
        .AddTo(UntilDestroyed);
    model.RequestShadow
        .Subscribe([this](const UiShadowRequest& request) { _model->RequestShadow.Execute(request); })
        .AddTo(UntilDestroyed);
    return holder;
}

void UiManager::RemoveFromCache(const HolderPointer& holder) {
    auto found = _sceneWindows.find(holder->Window);
    // A new window of the same name may have replaced it by now.
    if (found != _sceneWindows.end() && found->second == holder) _sceneWindows.erase(found);
    for (auto& layer : _layers) std::erase(layer, holder);
    _windowsStack.Remove(holder);
    _shadow->Release(*holder->Contract, 0, 0);
}

// --- Order and input ---

void UiManager::SetWindowState(const HolderPointer& holder, CanvasStage state, bool isInitial) {
    _model->WindowsStateStream.Next({state, holder->Window});
    CanvasModel& model = *holder->Contract;
    switch (state) {
        case CanvasStage::Closing:
            return _shadow->Release(model, 0, ShadowSeconds);
        case CanvasStage::Closed:
            model.Order.Set(-1);
            _windowsStack.Remove(holder);
            return;
        case CanvasStage::Destroyed:
            return RemoveFromCache(holder);
        case CanvasStage::Opened:
            if (!isInitial) return;
            [[fallthrough]];
        case CanvasStage::Opening:
            _acceptsInput |= state == CanvasStage::Opening;
            MoveOnTop(holder);
            // The window may still be on the stack: if an observer reopens it the moment it closes, this
            // method isn't called for `Closed`.
            _windowsStack.Remove(holder);
            if (model.Modal.Value().IsStackable) _windowsStack.Add(holder);
    }
}

void UiManager::MoveOnTop(const HolderPointer& holder) {
    CanvasModel& model = *holder->Contract;
    int layer = static_cast<int>(model.Layer.Value());
    int highestOrder = -1;
    for (const HolderPointer& other : _layers[static_cast<std::size_t>(layer)]) {
        if (other != holder) highestOrder = std::max(highestOrder, other->Contract->Order.Value());
    }
    int baseOrder = layer * OrdersPerLayer;
    model.Order.Set(highestOrder < baseOrder ? baseOrder : highestOrder + OrdersBetweenWindows);
}

void UiManager::SendInputCommand(SystemInputEnum command) {
    auto& focus = GetWorld().System<FocusSystem>();
    focus.NoteKeyUse();
    // No open window takes menu input, but there may be other buttons on the screen.
    if (_windowsStack.IsEmpty()) return UiCanvas::HandleFocusInput(focus, command);
    const HolderPointer topWindow = _windowsStack[_windowsStack.Count() - 1];
    // If an open list or text field in the window has used the press, the window must not close too.
    if (IsBack(command) && focus.IsBackUsed()) return;
    if (!topWindow->Canvas) return;
    CanvasStage stage = topWindow->Contract->State.Value();
    if (stage == CanvasStage::Opening && ShouldKeepWhileOpening(command, *topWindow->Canvas))
        _earlyCommands.emplace_back(topWindow, command);
    if (stage != CanvasStage::Opened) return;
    _lastCommand = command;
    topWindow->Canvas->ProcessSystemInput(command);
}

bool UiManager::ShouldKeepWhileOpening(SystemInputEnum command, const UiCanvas& window) const {
    using enum SystemInputEnum;
    if (command == Ok) return window.TakesEarlyOk();
    // Drop a repeated press: pressing the pause button twice in quick succession shouldn't end the pause.
    if (IsBack(command)) return command != _lastCommand;
    return command == NavigationLeft || command == NavigationRight || command == NavigationUp ||
           command == NavigationDown;
}

void UiManager::OnFrame() {
    if (_earlyCommands.empty() ||
        _earlyCommands.front().first->Contract->State.Value() == CanvasStage::Opening)
        return;
    for (const auto& [window, command] : std::exchange(_earlyCommands, {})) {
        bool isOnTop = !_windowsStack.IsEmpty() && _windowsStack[_windowsStack.Count() - 1] == window;
        if (isOnTop) SendInputCommand(command);
    }
}

}  // namespace Quarro
