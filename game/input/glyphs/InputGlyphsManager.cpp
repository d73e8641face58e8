/*
 * Turns inputs of the game into a stream of glyphs, worked out again when the devices change or
 * touch begins or ends. Each request becomes a list of alternatives, and each alternative is a
 * combination of inputs shown as one picture. The search goes through the controllers and takes
 * the picture from the catalog, or from a builder for keyboards. `Construct` must come first, and
 * the manager must outlive its streams, which capture it.
 */
#include "game/input/glyphs/InputGlyphsManager.h"

#include "engine/flow/Operators.h"
#include "game/input/InputModel.h"

namespace Quarro {

namespace {

// Returns the positions of the buttons for these inputs, combined as flags. `None` if the controller lacks
// one of the buttons.
template <class Position>
Position CombinePositions(const ControllerMap<Position>& map, const std::vector<SystemInputEnum>& inputs) {
    // If up had the value 1 and down 2, both together would give 3, which the catalog looks up as
    // a single glyph. One missing button rejects the whole combination, as half of it would
    // mislead the player.
    int flags = 0;
    for (SystemInputEnum input : inputs) {
        auto position = map.Map.find(input);
        if (position == map.Map.end()) return Position::None;
        flags |= static_cast<int>(position->second);
    }
    return static_cast<Position>(flags);
}

// Returns a pointer that doesn't own the glyph. The catalog owns it, and lives as long as the app.
InputGlyphsManager::Glyph Borrow(const GlyphContent* glyph) { return {std::shared_ptr<void>(), glyph}; }

}  // namespace

void InputGlyphsManager::Construct(InputModel& input, const GlyphsCatalog& catalog) {
    _input = &input;
    _catalog = &catalog;
}

Stream<InputGlyphsManager::Glyph> InputGlyphsManager::ObserveGlyphs(SystemInputEnum input) const {
    return ObserveAlternatives({{input}});
}

Stream<InputGlyphsManager::Glyph> InputGlyphsManager::ObserveGlyphs(
    const std::vector<ExtendedSystemInputEnum>& inputs) const {
    std::vector<InputCombination> alternatives;
    // `None` becomes an empty combination, which `Find` skips, so a list with nothing else gives a
    // null glyph.
    for (ExtendedSystemInputEnum input : inputs) alternatives.push_back(ToSystemInputArray(input));
    return ObserveAlternatives(std::move(alternatives));
}

Stream<InputGlyphsManager::Glyph> InputGlyphsManager::ObserveAlternatives(
    std::vector<InputCombination> alternatives) const {
    return CombineLatest(_input->DevicesMap, _input->UsesTouch) |
           Select([this, alternatives = std::move(alternatives)](const InputDevicesMapData& devices,
                                                                 bool usesTouch) {
               return usesTouch ? nullptr : Find(devices, alternatives);
           });
}

InputGlyphsManager::Glyph InputGlyphsManager::Find(const InputDevicesMapData& devices,
                                                   const std::vector<InputCombination>& alternatives) const {
    // Devices outrank alternatives: the second alternative on the first device wins over the first
    // alternative on the second device.
    for (const auto& controller : devices.OrderedControllers) {
        for (const InputCombination& inputs : alternatives) {
            if (inputs.empty()) continue;
            if (Glyph glyph = FindOnController(*controller, inputs)) return glyph;
        }
    }
    return nullptr;
}

InputGlyphsManager::Glyph InputGlyphsManager::FindOnController(const IControllerMap& controller,
                                                               const InputCombination& inputs) const {
    ControllerTypeEnum type = controller.Controller();
    if (IsGamepad(type)) {
        const GamepadGlyphs* glyphs = _catalog->FindGamepadGlyphs(type);
        // The cast relies on the type alone, so a controller for which `IsGamepad` is true must be
        // a `GamepadMap`.
        GamepadControlEnum positions = CombinePositions(static_cast<const GamepadMap&>(controller), inputs);
        if (!glyphs || positions == GamepadControlEnum::None) return nullptr;
        // A missing glyph gives a pointer that tests as null, so `Find` goes on to the next
        // alternative.
        return Borrow(glyphs->Find(positions));
    }
    // Only gamepads have pictures for several buttons at once. This also ensures that `inputs[0]`
    // exists below.
    if (inputs.size() != 1) return nullptr;
    if (IsTvRemote(type)) {
        const TvRemoteGlyphs* glyphs = _catalog->FindTvRemoteGlyphs(type);
        TvRemoteControlEnum position = CombinePositions(static_cast<const TvRemoteMap&>(controller), inputs);
        if (!glyphs || position == TvRemoteControlEnum::None) return nullptr;
        return Borrow(glyphs->Find(position));
    }
    // Whatever is neither a gamepad nor a remote is treated as a keyboard, so a new kind of
    // controller needs its own branch above.
    auto& keyboard = static_cast<const KeyboardMap&>(controller);
    auto key = keyboard.Map.find(inputs[0]);
    if (key == keyboard.Map.end()) return nullptr;
    bool isPc = type == ControllerTypeEnum::PcKeyboard;
    return (isPc ? _pcKeyboardGlyphsBuilder : _macKeyboardGlyphsBuilder).GetGlyph(key->second);
}

}  // namespace Quarro
