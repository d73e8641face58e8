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

// Owns the windows of one scene: makes those that are asked for, says which one covers which, and hands the
// buttons for menus to the topmost.
class UiManager : public ComponentOf<UiManager> {
public:
    // Makes the manager of a scene from the game's template: see `RootUiInstaller`.
    class Factory {
    public:
        virtual ~Factory() = default;
        virtual UiManager& Create(Container& container) = 0;
    };

    static void Describe(Description<UiManager>& fields);
    // `preload` are the windows that the scene shall begin with.
    void Construct(UIManagerModel& model, const WindowsDatabase& database,
                   const std::vector<std::string>& preload, InputModel& input);

    // What all windows of the scene are on.
    Canvas& RootCanvas() const { return *_rootCanvas; }
    // Those that are not closed, from the lowest layer up.
    std::vector<std::pair<std::string, CanvasStage>> OpenWindows() const;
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
    Task<> Answer(Request request);

    // None if there is no such window. An error if it can't be made.
    Task<HolderPointer> GetOrInstantiateCanvas(std::string stringType);
    Task<> Instantiate(std::string stringType, AssetRef<Template> from, Promise<HolderPointer> made);
    HolderPointer CacheSceneWindow(UiCanvas& canvas);
    void SetWindowState(const HolderPointer& holder, CanvasStage state, bool isInitial);
    // Above all others of its layer.
    void MoveOnTop(const HolderPointer& holder);
    void RemoveFromCache(const HolderPointer& holder);

    void SendInputCommand(SystemInputEnum command);
    // Whether a window that still opens shall hear it as soon as it is open. Fingers need no such thing: they
    // can't get to a new button that fast, unless they tap twice where they are.
    bool CountsEarly(SystemInputEnum command, const UiCanvas& window) const;

    // All windows are below it.
    Ref<Canvas> _rootCanvas;

    UIManagerModel* _model = nullptr;
    const WindowsDatabase* _database = nullptr;
    std::optional<WindowShadow> _shadow;
    std::unordered_map<std::string, HolderPointer> _sceneWindows;
    // On their way: whoever asks meanwhile gets the same one.
    std::unordered_map<std::string, Promise<HolderPointer>> _pending;
    std::array<std::vector<HolderPointer>, 4> _layers;
    // The open ones that take the buttons for menus, the topmost last.
    ObservableList<HolderPointer> _windowsStack;
    // A button pressed as the scene begins was still meant for the one before, unless a window has opened.
    bool _isHearing = false;
    // What a window was given last, and what waits for the one that opens.
    std::optional<SystemInputEnum> _latest;
    std::vector<std::pair<HolderPointer, SystemInputEnum>> _early;
};

}  // namespace Quarro
