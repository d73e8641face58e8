#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/ObservableList.h"
#include "game/ui/shutters/IShutter.h"

namespace Quarro {

// Covers the screen and uncovers it again. App-wide; each scene registers its own shutters. At that time the
// previous scene's shutter still covers the screen, so the oldest one is the one in use.
class ShutterModel {
public:
    class Token;

    ShutterModel();

    void RegisterShutter(IShutter& shutter, ShutterTypeEnum type);
    void DeregisterShutter(IShutter& shutter, ShutterTypeEnum type);

    // Finishes when the screen is covered. Waits for a shutter that is still uncovering it, and at the very
    // start for the first one to be registered.
    Task<Token> ShowShutterAsync(ShutterTypeEnum type);

    // The states of the shutters in use.
    const ReadOnlyProperty<ShutterStateEnum>& State() const { return _state; }
    const ReadOnlyProperty<ShutterStateEnum>& InternalState() const { return _internalState; }

private:
    Property<IShutter*>& Current(ShutterTypeEnum type);
    Task<> HideShutterAsync(ShutterTypeEnum type);

    ObservableList<IShutter*> _crossSceneShutters;
    // Null until the first one is registered.
    Property<IShutter*> _activeCrossSceneShutter;
    Property<IShutter*> _internalShutter;
    ReadOnlyProperty<ShutterStateEnum> _state;
    ReadOnlyProperty<ShutterStateEnum> _internalState;
    Disposables _disposables;
};

// Returned to the code that has covered the screen, to uncover it again.
class ShutterModel::Token {
public:
    // Uncovers the screen. If the shutter is still closing, waits for that first.
    Task<> HideAsync() const { return _model->HideShutterAsync(_type); }

private:
    friend class ShutterModel;
    Token(ShutterModel& model, ShutterTypeEnum type) : _model(&model), _type(type) {}

    ShutterModel* _model;
    ShutterTypeEnum _type;
};

}  // namespace Quarro
