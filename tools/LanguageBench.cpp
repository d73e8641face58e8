/*
 * Measures how long it takes to change the language with 200 labels on the screen, and how long it
 * takes to load the texts. The first benchmark fills a pack with made-up texts under the same keys
 * for three languages, and ties each label to one key. It then goes back to English untimed and
 * times the change to the other language together with the next frame. Made-up texts fix the
 * number of different letters, which matters when the glyph atlas has to be filled again.
 */
#include "engine/flow/Clocks.h"
#include "engine/graphics/Bitmap.h"
#include "engine/graphics/GlyphAtlas.h"
#include "engine/graphics/Window.h"
#include "engine/scene/Loop.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/UiRect.h"
#include "game/services/localization/KeyLocalization.h"
#include "game/services/localization/TranslationLanguage.h"
#include "game/services/localization/TranslationManager.h"

#include <benchmark/benchmark.h>

using namespace Engine;
using namespace Corvane::SDK::Localization;

namespace {

constexpr int LabelCount = 200;

// Creates short texts out of `letterCount` different letters, beginning with `firstCodePoint`.
LocalizationPack::Texts MakeTexts(int firstCodePoint, int letterCount) {
    LocalizationPack::Texts texts;
    // `letter` runs on from one label to the next. The 200 labels have 1,600 letters together, so
    // 400 different ones appear exactly four times each.
    for (int label = 0, letter = 0; label < LabelCount; ++label) {
        std::string& text = texts["text." + std::to_string(label)];
        for (int i = 0; i < 8; ++i, letter = (letter + 1) % letterCount) {
            int codePoint = firstCodePoint + letter;
            if (codePoint < 0x80) {
                text += static_cast<char>(codePoint);
            } else {
                // Writes the letter as three bytes of UTF-8: 0x4e00 becomes e4 b8 80. Three bytes
                // are right from 0x800 to 0xffff, so the letters must not lie between 0x80 and
                // 0x7ff.
                text += static_cast<char>(0xe0 | codePoint >> 12);
                text += static_cast<char>(0x80 | (codePoint >> 6 & 0x3f));
                text += static_cast<char>(0x80 | (codePoint & 0x3f));
            }
        }
    }
    return texts;
}

// Changes the language while 200 labels are on the screen, and measures until the next frame is submitted.
// With `clearsAtlas`, the glyph atlas has none of the language's letters yet.
void SwitchLanguage(benchmark::State& state, TranslationLanguage to, bool clearsAtlas) {
    Assets content("assets");
    content.Load<LocalizationPack>("texts/English")
        ->Reset({{TranslationLanguage::English, MakeTexts('a', 26)},
                 {TranslationLanguage::Japanese, MakeTexts(0x4e00, 400)},
                 {TranslationLanguage::Chinese, MakeTexts(0x4e00, 400)}});
    Window screen(Window::Kind::Offscreen, {.Size = {1280, 720}});
    Loop loop(Workers::Mode::Repeatable);
    TranslationManager texts;
    SceneObject& canvas = loop.GetWorld().Scene().AddChild("Screen");
    canvas.Add<Canvas>();
    for (int i = 0; i < LabelCount; ++i) {
        SceneObject& object = canvas.AddChild("Label");
        auto& rect = object.Add<UiRect>();
        rect.SetSizeDelta({120, 30});
        // Ten columns and twenty rows around the middle of the screen. Label 37 is in column 7 of
        // row 3, at x = 875 - 562 = 313 and y = 102 - 323 = -221.
        rect.SetAnchoredPosition(
            {static_cast<float>(i % 10) * 125 - 562, static_cast<float>(i / 10) * 34 - 323});
        TextStyle style;
        style.Size = 20;
        object.Add<UiLabel>().SetStyle(style);
        object.Add<KeyLocalization>().SetLocalizationKey("text." + std::to_string(i));
    }
    auto frame = [&] { loop.Step(0.02); };
    // Shows the language once before measuring, so that the work of its first use isn't timed.
    TranslationManager::SetLanguage(to);
    frame();
    for (auto _ : state) {
        state.PauseTiming();
        TranslationManager::SetLanguage(TranslationLanguage::English);
        // Clearing comes after the change to English and before the frame, so that the frame
        // brings back only English letters.
        if (clearsAtlas) GlyphAtlas::Shared().Clear();
        frame();
        // Wait until that frame has been drawn.
        screen.TakeScreenshot();
        state.ResumeTiming();
        TranslationManager::SetLanguage(to);
        frame();
    }
}
// This is the one case that keeps the atlas. Its difference from `JapaneseNew` is what adding the
// 400 letters costs.
BENCHMARK_CAPTURE(SwitchLanguage, Japanese, TranslationLanguage::Japanese, false)
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(SwitchLanguage, JapaneseNew, TranslationLanguage::Japanese, true)
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(SwitchLanguage, ChineseNew, TranslationLanguage::Chinese, true)
    ->Unit(benchmark::kMillisecond);

// Both objects are created and destroyed in each pass, so the time includes cleaning up.
void LoadTexts(benchmark::State& state) {
    for (auto _ : state) {
        Assets content("assets");
        TranslationManager texts;
        benchmark::DoNotOptimize(&texts);
    }
}
BENCHMARK(LoadTexts)->Unit(benchmark::kMillisecond);

}  // namespace
