#include "game/input/glyphs/InputGlyphsManager.h"

#include "engine/flow/Operators.h"
#include "game/input/InputModel.h"

namespace Quarro {

namespace {

// Returns the controls that stand for these inputs on this controller, combined as flags. `None` if one is
// missing.
template <class Position>
Position Combine(const ControllerMap<Position>& map, const std::vector<SystemInputEnum>& inputs) {
    int all = 0;
    for (SystemInputEnum input : inputs) {
        auto position = map.Map.find(input);
        if (position == map.Map.end()) return Position::None;
        all |= static_cast<int>(position->second);
    }
    return static_cast<Position>(all);
}

// Returns a pointer that doesn't own the glyph. The catalog owns it, and lives as long as the app.
InputGlyphsManager::Glyph Borrow(const GlyphContent* glyph) { return {std::shared_ptr<void>(), glyph}; }

}  // namespace

void InputGlyphsManager::Construct(InputModel& input, const GlyphsCatalog& catalog) {
    _input = &input;
    _catalog = &catalog;
}

Stream<InputGlyphsManager::Glyph> InputGlyphsManager::ObserveGlyphs(SystemInputEnum input) const {
    return Observe({{input}});
}

Stream<InputGlyphsManager::Glyph> InputGlyphsManager::ObserveGlyphs(
    const std::vector<ExtendedSystemInputEnum>& inputs) const {
    std::vector<Alternative> alternatives;
    for (ExtendedSystemInputEnum input : inputs) alternatives.push_back(ToSystemInputArray(input));
    return Observe(std::move(alternatives));
}

Stream<InputGlyphsManager::Glyph> InputGlyphsManager::Observe(std::vector<Alternative> alternatives) const {
    return CombineLatest(_input->DevicesMap, _input->UsesTouch) |
           Select([this, alternatives = std::move(alternatives)](const InputDevicesMapData& devices,
                                                                 bool usesTouch) {
               return usesTouch ? nullptr : Find(devices, alternatives);
           });
}

InputGlyphsManager::Glyph InputGlyphsManager::Find(const InputDevicesMapData& devices,
                                                   const std::vector<Alternative>& alternatives) const {
    for (const auto& controller : devices.OrderedControllers) {
        for (const Alternative& inputs : alternatives) {
            if (inputs.empty()) continue;
            if (Glyph glyph = FindOn(*controller, inputs)) return glyph;
        }
    }
    return nullptr;
}

InputGlyphsManager::Glyph InputGlyphsManager::FindOn(const IControllerMap& controller,
                                                     const Alternative& inputs) const {
    ControllerTypeEnum type = controller.Controller();
    if (IsGamepad(type)) {
        const GamepadGlyphs* glyphs = _catalog->FindGamepadGlyphs(type);
        GamepadControlEnum controls = Combine(static_cast<const GamepadMap&>(controller), inputs);
        bool hasControls = glyphs && controls != GamepadControlEnum::None;
        return hasControls ? Borrow(glyphs->Find(controls)) : nullptr;
    }
    if (inputs.size() != 1) return nullptr;
    if (IsTvRemote(type)) {
        const TvRemoteGlyphs* glyphs = _catalog->FindTvRemoteGlyphs(type);
        TvRemoteControlEnum control = Combine(static_cast<const TvRemoteMap&>(controller), inputs);
        bool hasControls = glyphs && control != TvRemoteControlEnum::None;
        return hasControls ? Borrow(glyphs->Find(control)) : nullptr;
    }
    auto& keyboard = static_cast<const KeyboardMap&>(controller);
    auto key = keyboard.Map.find(inputs[0]);
    if (key == keyboard.Map.end()) return nullptr;
    bool isPc = type == ControllerTypeEnum::PcKeyboard;
    return (isPc ? _pcKeyboardGlyphsBuilder : _macKeyboardGlyphsBuilder).GetGlyph(key->second);
}

}  // namespace Quarro
