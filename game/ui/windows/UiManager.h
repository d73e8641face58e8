#pragma once

#include "engine/flow/ObservableList.h"
#include "engine/flow/Promise.h"
#include "engine/scene/ComponentType.h"
#include "game/ui/windows/UIManagerModel.h"
#include "game/ui/windows/WindowShadow.h"
#include "game/ui/windows/WindowsDatabase.h"

#include <array>
#include <optional>

namespace Quarro {

class InputModel;
class UiCanvas;
enum class SystemInputEnum : int;

// Owns the windows of one scene: creates them on request, decides which one covers which, and passes menu
// input to the one opened last.
class UiManager : public ComponentOf<UiManager> {
public:
    // Creates a scene's manager from the template that `RootUiInstaller` names.
    class Factory {
    public:
        virtual ~Factory() = default;
        virtual UiManager& Create(Container& container) = 0;
    };

    static void Describe(Description<UiManager>& fields);
    // `preload` lists the class names of the windows to create in advance.
    void Construct(UIManagerModel& model, const WindowsDatabase& database,
                   const std::vector<std::string>& preload, InputModel& input);

    // The canvas that holds all windows of the scene.
    Canvas& RootCanvas() const { return *_rootCanvas; }
    // The class names and stages of the windows that aren't closed, from the lowest layer up.
    std::vector<std::pair<std::string, CanvasStage>> ListOpenWindows() const;
    int WindowStackCount() const { return _windowsStack.Count(); }

    void OnFrame() override;

private:
    struct CanvasHolder : Counted {
        std::string Window;
        Ref<UiCanvas> Canvas;
        Held<CanvasModel> Contract;
    };
    using HolderPointer = Held<CanvasHolder>;
    using Request = ReactiveOperation<std::string, Held<CanvasModel>>::Context;

    Task<> Begin(std::vector<std::string> preload, InputModel& input);
    Task<> AnswerRequest(Request request);

    // Returns null if there is no such window, or if creating it fails. Throws if its template can't be
    // loaded.
    Task<HolderPointer> GetOrInstantiateCanvas(std::string windowType);
    Task<> Instantiate(std::string windowType, AssetRef<Template> reference, Promise<HolderPointer> promise);
    HolderPointer CacheSceneWindow(UiCanvas& canvas);
    void SetWindowState(const HolderPointer& holder, CanvasStage state, bool isInitial);
    // Moves the window above all others in its layer.
    void MoveOnTop(const HolderPointer& holder);
    void RemoveFromCache(const HolderPointer& holder);

    void SendInputCommand(SystemInputEnum command);
    // Whether to keep a command that arrives while the window is opening, and pass it on once the window is
    // open.
    bool ShouldKeepWhileOpening(SystemInputEnum command, const UiCanvas& window) const;

    Ref<Canvas> _rootCanvas;

    UIManagerModel* _model = nullptr;
    const WindowsDatabase* _database = nullptr;
    std::optional<WindowShadow> _shadow;
    std::unordered_map<std::string, HolderPointer> _sceneWindows;
    // Windows that are being created, so that a second request for one doesn't create it again.
    std::unordered_map<std::string, Promise<HolderPointer>> _pendingWindows;
    std::array<std::vector<HolderPointer>, 4> _layers;
    // The open windows that take menu input, in the order in which they were opened. Only the last one gets
    // the input.
    ObservableList<HolderPointer> _windowsStack;
    // Whether menu input is passed on. False at the start of a scene, since a press may still be meant for
    // the previous scene. Becomes true as soon as a window opens, or a second after the initial windows are
    // ready.
    bool _acceptsInput = false;
    // The last command passed to a window.
    std::optional<SystemInputEnum> _lastCommand;
    // Commands for windows that are still opening.
    std::vector<std::pair<HolderPointer, SystemInputEnum>> _earlyCommands;
};

}  // namespace Quarro
