/*
 * Checks which symbol an input hint shows. A hint subscribes to the glyphs manager for a list of
 * inputs, and the manager derives the symbol from the device list and the touch flag of the shared
 * input model. The first test changes that model under one long-lived manager, and the second asks
 * the keyboard builder directly.
 */
#include "engine/data/AssetField.h"
#include "game/input/InputModel.h"
#include "game/input/glyphs/InputGlyphsManager.h"

#include <gtest/gtest.h>

using namespace Quarro;
using Input = ExtendedSystemInputEnum;
using Type = ControllerTypeEnum;

TEST(InputGlyphsManager, ShowsTheButtonOnTheDeviceInHand) {
    Assets content("assets");
    auto catalog = content.Load<GlyphsCatalog>("Settings/GlyphsCatalog");
    InputModel input;
    InputGlyphsManager glyphs;
    glyphs.Construct(input, *catalog);
    struct {
        std::vector<Type> Devices;
        std::vector<Input> Inputs;
        std::string Shown;
    } cases[] = {
        {{}, {Input::Ok}, "none"},
        {{Type::PcKeyboard}, {Input::Ok}, "↵"},
        {{Type::PcKeyboard}, {Input::Num9}, "9"},
        {{Type::PcKeyboard}, {Input::Cancel}, "ESC"},
        {{Type::XBoxOne}, {Input::Cancel}, "B"},
        {{Type::NintendoSwitch}, {Input::Cancel}, "A"},
        {{Type::DualShock4, Type::XBoxOne}, {Input::Ok}, "✕"},
        {{Type::XBoxOne}, {Input::NavigationHorizontal}, "⇦⇨"},
        // A gamepad has no digits, so the next alternative is shown, or the next device's button.
        {{Type::XBoxOne}, {Input::Num1, Input::Escape}, "☰"},
        {{Type::XBoxOne, Type::PcKeyboard}, {Input::Num1}, "1"},
        {{Type::AppleTvRemote}, {Input::Ok}, "OK"},
        {{Type::AppleTvRemote}, {Input::NavigationHorizontal}, "none"},
        {{Type::XBoxOne}, {Input::None}, "none"},
    };
    for (const auto& c : cases) {
        InputDevicesMapData devices;
        for (Type type : c.Devices) devices.OrderedControllers.push_back(ControllerMapOf(type));
        input.DevicesMap.Set(devices);
        std::string shown;
        // Subscribing must deliver the current glyph at once, since `shown` starts empty and even
        // a case without devices expects "none". `hint` lives until the end of the iteration, so
        // it also hears both touch changes.
        Subscription hint = glyphs.ObserveGlyphs(c.Inputs).Subscribe(
            [&](const InputGlyphsManager::Glyph& glyph) { shown = glyph ? glyph->Char : "none"; });
        EXPECT_EQ(shown, c.Shown);
        input.UsesTouch.Set(true);
        EXPECT_EQ(shown, "none") << "while the player uses touch";
        // The symbol returns although the devices weren't set again. This also resets the shared
        // model for the next case.
        input.UsesTouch.Set(false);
        EXPECT_EQ(shown, c.Shown);
    }
}

TEST(KeyboardGlyphsBuilder, LabelsKeysLikeTheKeyboard) {
    KeyCombo save{Key::S, Key::LeftControl};
    // The modifier's label comes first, although the combo names S first.
    EXPECT_EQ(KeyboardGlyphsBuilder(Type::PcKeyboard).GetGlyph(save)->Char, "CTRLS");
    EXPECT_EQ(KeyboardGlyphsBuilder(Type::MacKeyboard).GetGlyph(save)->Char, "˄S");
    EXPECT_FALSE(KeyboardGlyphsBuilder(Type::PcKeyboard).GetGlyph({Key::F1}));
}
