/*
 * Turns Pelko's state and context into what the camera and the on-screen controls need. Flags are
 * followed through whichever context is current, so the subscriptions made in the constructor work
 * before he is created and carry over to a new context.
 */
#include "game/player/PlayerModel.h"

#include "game/app/StreamOperators.h"
#include "game/input/InputModel.h"

namespace Quarro {

namespace {

// Follows a flag of the current context. False while there is no context.
template <class F>
Stream<bool> ObserveFlag(const Property<Held<ICharacterContext>>& context, F flag) {
    return context | Select([flag](const Held<ICharacterContext>& character) {
               return character ? flag(*character) : ReadOnlyProperty<bool>(false);
           }) |
           SwitchLatest();
}

}  // namespace

PlayerModel::PlayerModel(InputModel& input)
    : Input(input),
      VisibleToCamera(State | Select([](PlayerStateEnum state) {
                          // `Respawn` (98) and `WoundedFall` (99) still count as visible; `Dead`
                          // (100) and `Destroyed` (101) don't.
                          return PlayerStateEnum::None < state && state < PlayerStateEnum::Dead;
                      }) |
                      ToProperty(false)),
      OnDestroy(State | Where([](PlayerStateEnum state) { return state == PlayerStateEnum::Destroyed; }) |
                Select([](PlayerStateEnum) { return Unit{}; })),
      OnTeleport(CharacterContext | WhereNotNull() | Select([](const Held<ICharacterContext>& context) {
                     return context->OnTeleport.AsStream();
                 }) |
                 SwitchLatest()) {
    OnDestroy.Subscribe([this] { Loaded.Set(false); }).AddTo(_disposables);

    auto isDeadStream =
        ObserveFlag(CharacterContext, [](ICharacterContext& character) { return character.IsDead; });
    CombineLatest(State, Input.IsControlsVisible, isDeadStream)
        .Subscribe([&input](PlayerStateEnum state, bool areControlsVisible, bool isDead) {
            // All three must agree. `WoundedFall` passes `IsControllable`, for example, but the
            // controls are still hidden if he is dead.
            input.IsControlsVisibleProperty.Set(IsControllable(state) && areControlsVisible && !isDead);
        })
        .AddTo(_disposables);
    ObserveFlag(CharacterContext, [](ICharacterContext& character) { return character.CanInteract; })
        .Subscribe([&input](bool canInteract) {
            input.RichAction.Set(canInteract ? RichActionEnum::InGameAction : RichActionEnum::SystemInputL1);
        })
        .AddTo(_disposables);
    // Runs when `_disposables` is disposed of, so the input doesn't keep this model's action or
    // controls.
    Subscription::OnEnd([&input] {
        input.RichAction.Set(RichActionEnum::SystemInputL1);
        input.IsControlsVisibleProperty.Set(false);
    }).AddTo(_disposables);
}

// `_disposables` is declared first and would be destroyed last. Disposing of it here ends the
// subscriptions while the members they use still exist.
PlayerModel::~PlayerModel() { _disposables.Dispose(); }

}  // namespace Quarro
