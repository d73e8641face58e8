#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/ObservableList.h"
#include "game/ui/shutters/IShutter.h"

namespace Quarro {

// Covers the screen and uncovers it again, with the shutters that each scene registers. App-wide. When scenes
// change, the old scene's shutter covers the screen and uncovers the new scene. Only then does the new
// scene's shutter become the current one.
class ShutterModel {
public:
    class Token;

    ShutterModel();

    void RegisterShutter(IShutter& shutter, ShutterTypeEnum type);
    void DeregisterShutter(IShutter& shutter, ShutterTypeEnum type);

    // Covers the screen with the current shutter of this type. Finishes once the screen is covered, or at
    // once if another call is already covering it. If the shutter is still uncovering the screen, first
    // waits until that is done.
    //
    // If no shutter of this type is registered, logs an error and covers nothing. But if no `Scene` shutter
    // has ever been registered, waits for the first one.
    //
    // If there are two `Scene` shutters, hides the old scene's and covers the screen with the new scene's.
    Task<Token> ShowShutterAsync(ShutterTypeEnum type);

    // The states of the current `Scene` shutter and of the current `Internal` one.
    const ReadOnlyProperty<ShutterStateEnum>& State() const { return _state; }
    const ReadOnlyProperty<ShutterStateEnum>& InternalState() const { return _internalState; }

private:
    Property<IShutter*>& Current(ShutterTypeEnum type);
    Task<> HideShutterAsync(ShutterTypeEnum type);

    ObservableList<IShutter*> _crossSceneShutters;
    // Null until the first `Scene` shutter is registered.
    Property<IShutter*> _activeCrossSceneShutter;
    Property<IShutter*> _internalShutter;
    ReadOnlyProperty<ShutterStateEnum> _state;
    ReadOnlyProperty<ShutterStateEnum> _internalState;
    Disposables _disposables;
};

// Lets the code that covered the screen uncover it again. Destroying the token isn't enough: the screen stays
// covered until `HideAsync` is called.
class ShutterModel::Token {
public:
    // Uncovers the screen. If the screen isn't fully covered yet, waits for that first.
    Task<> HideAsync() const { return _model->HideShutterAsync(_type); }

private:
    friend class ShutterModel;
    Token(ShutterModel& model, ShutterTypeEnum type) : _model(&model), _type(type) {}

    ShutterModel* _model;
    ShutterTypeEnum _type;
};

}  // namespace Quarro
