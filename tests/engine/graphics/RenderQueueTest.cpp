/*
 * Draws coloured boxes into an offscreen window through a render queue and compares the pixels
 * read back with colours worked out by hand. The fixture begins the queue; a test then adds
 * drawings, calls Draw and asks ColorAt, which reads the screenshot that Draw left behind. A test
 * that draws several pictures begins the queue again before each, as that drops the earlier
 * drawings. DrawCallCount and DrawnItemCount show whether drawings were merged or skipped, which
 * the picture can't tell.
 */
#include "engine/base/Random.h"
#include "engine/flow/Clocks.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/RenderQueue.h"
#include "engine/graphics/RenderTarget.h"
#include "engine/graphics/Texture.h"
#include "engine/graphics/Window.h"
#include "tests/engine/graphics/PureColors.h"

#include <cstdlib>

#include <gtest/gtest.h>

using namespace Engine;

namespace {

// The view is 10 units wide and high, on 100 × 100 pixels, with (0, 0) in the middle.
struct RenderQueueTest : testing::Test {
    RenderQueueTest() { Queue.Begin({.OrthographicSize = 5, .ScreenSize = {100, 100}}); }

    // The corners start at the lower left and go on to the upper left, upper right and lower
    // right. The upper ones get v = 0, so a texture's first row is at the top.
    void AddBox(const DrawOptions& options, const Rect& area, const Color& color) {
        Vertex corners[4] = {{area.Min(), {0, 1}, PackTint(color)},
                             {{area.X, area.Max().Y}, {0, 0}, PackTint(color)},
                             {area.Max(), {1, 0}, PackTint(color)},
                             {{area.Max().X, area.Y}, {1, 1}, PackTint(color)}};
        Queue.AddQuads(options, corners, {});
    }
    void Draw() {
        Screen.Clear(Color::Black());
        Queue.Draw();
        Screenshot = Screen.TakeScreenshot();
        if (const char* folder = std::getenv("PICTURES")) {
            Screenshot.SavePng(std::string(folder) + "/" +
                               testing::UnitTest::GetInstance()->current_test_info()->name() + ".png");
        }
    }
    // Returns the colour at a place in the world, as "rrggbb".
    std::string ColorAt(float x, float y) const {
        // World y points up while rows count from the top: (-3, -2.5) is column 20, row 75. An x
        // of 5 or a y of -5 would give 100, one past the last pixel.
        const std::uint8_t* pixel =
            Screenshot.At(static_cast<int>((x + 5) * 10), static_cast<int>((5 - y) * 10));
        char text[8];
        std::snprintf(text, sizeof text, "%02x%02x%02x", pixel[0], pixel[1], pixel[2]);
        return text;
    }

    // Members are created in this order and destroyed in reverse, so the window exists for as long
    // as the queue does.
    Window Screen{Window::Kind::Offscreen, {.Size = {100, 100}}};
    RenderQueue Queue;
    Bitmap Screenshot;
};

TEST_F(RenderQueueTest, LaterAndHigherDrawingsCoverOthers) {
    Rect area{-4, -4, 2, 2};
    AddBox({.Order = 1}, area, Red);
    AddBox({.Order = 0}, area, Green);
    area.X = 0;
    // A smaller Z is nearer to the viewer, so this red covers the green at Z = 1 that is added
    // after it.
    AddBox({.Z = -1}, area, Red);
    AddBox({.Z = 1}, area, Green);
    area.X = 3;
    AddBox({}, area, Green);
    AddBox({}, area, Red);
    Draw();
    EXPECT_EQ(ColorAt(-3, -3), "ff0000");
    EXPECT_EQ(ColorAt(1, -3), "ff0000");
    EXPECT_EQ(ColorAt(4, -3), "ff0000");
    EXPECT_EQ(ColorAt(-3, 3), "000000");
    EXPECT_EQ(Queue.DrawCallCount(), 1);
}

// Large numbers of drawings are sorted with a different algorithm.
TEST_F(RenderQueueTest, ManyDrawingsAreSortedLikeFew) {
    int topIndex = 0;
    auto optionsOf = [](int i) {
        // Order runs from -15 to 15 and Z from -2 to 2. The pair repeats every 155 boxes, so many
        // boxes tie and only the order of adding decides between them.
        return DrawOptions{.Order = i * 7 % 31 - 15, .Z = static_cast<float>(i % 5) - 2};
    };
    for (int i = 0; i < 1000; ++i) {
        // The colour holds the box's index, so the pixel tells which box ended up on top.
        AddBox(optionsOf(i), {-1, -1, 2, 2},
               {static_cast<float>(i % 250) / 255, static_cast<float>(i / 250) / 255, 0, 1});
        DrawOptions options = optionsOf(i), top = optionsOf(topIndex);
        // The `<=` lets the later of two equal boxes win, as in the queue. The result is 890: it
        // has Order 15 and Z -2, like 115 and 735, but comes last. Its colour is 140, 3, or
        // "8c0300".
        if (options.Order > top.Order || (options.Order == top.Order && options.Z <= top.Z)) topIndex = i;
    }
    Draw();
    char expected[24];
    std::snprintf(expected, sizeof expected, "%02x%02x00", topIndex % 250, topIndex / 250);
    EXPECT_EQ(ColorAt(0, 0), expected);
}

TEST_F(RenderQueueTest, AGroupIsSortedAsOneDrawing) {
    Rect area{-1, -1, 2, 2};
    AddBox({.Order = 5}, area, Green);
    // The 100 inside counts only within the group. Outside, the group has order 4 and lies below
    // the green box with order 5.
    Queue.BeginGroup(4);
    AddBox({.Order = 100}, area, Red);
    Queue.EndGroup();
    area.X = 3;
    // Blue at 2 covers the inner group at 1, and the whole outer group at 6 covers the green box
    // at 5, though that is added later.
    Queue.BeginGroup(6);
    AddBox({.Order = 2}, area, Blue);
    Queue.BeginGroup(1);
    AddBox({.Order = 100}, area, Red);
    Queue.EndGroup();
    Queue.EndGroup();
    AddBox({.Order = 5}, area, Green);
    Draw();
    EXPECT_EQ(ColorAt(0, 0), "00ff00");
    EXPECT_EQ(ColorAt(4, 0), "0000ff");
}

TEST_F(RenderQueueTest, AGroupIsTintedAndFadesAsOnePicture) {
    int right = Queue.AddMask();
    AddBox({.Mask = right, .MaskRole = MaskRole::Shape}, {0, -5, 5, 10}, {});
    AddBox({}, {-5, -5, 10, 10}, Blue);
    // The group's drawings are combined first and faded together. If they faded one by one, green
    // would shine through the red and (3, -2.5) would be about (0.5, 0.25, 0.25) instead of (0.5,
    // 0, 0.5).
    Queue.BeginGroup(1, 0, {1, 1, 1, 0.5f});
    AddBox({}, {-4, -4, 8, 4}, Green);
    AddBox({.Order = 1, .Mask = right}, {-4, -4, 8, 2}, Red);
    // The tint turns white into magenta. At half opacity over the green it gives (0.5, 0.5, 0.5),
    // and the outer group's half over blue makes that (0.25, 0.25, 0.75).
    Queue.BeginGroup(2, 0, {1, 0, 1, 0.5f});
    AddBox({}, {-4, -1, 8, 1}, Color::White());
    Queue.EndGroup();
    Queue.EndGroup();
    AddBox({.Order = 2, .Mask = right}, {-5, 4, 10, 1}, Green);
    Draw();
    EXPECT_EQ(ColorAt(-3, 1) + ColorAt(-3, -2.5f), "0000ff00807f");
    // The green behind the red doesn't show; the mask works within the group and after it.
    EXPECT_EQ(ColorAt(3, -2.5f) + ColorAt(-3, -3.5f), "80007f00807f");
    EXPECT_EQ(ColorAt(3, 4.5f) + ColorAt(-3, 4.5f), "00ff000000ff");
    // Half magenta and half green, and half of that over blue.
    EXPECT_EQ(ColorAt(-3, -0.5f), "4040bf");
}

TEST_F(RenderQueueTest, DrawingsCanShowInsideOrOutsideAMask) {
    int left = Queue.AddMask();
    // A mask within another shows only where both do. Its shape covers the whole upper half, yet
    // (3, 3) stays green because that place is outside `left`.
    int upperLeft = Queue.AddMask(left);
    int empty = Queue.AddMask();
    AddBox({.Mask = left, .MaskRole = MaskRole::Shape}, {-5, -5, 5, 10}, {});
    // This shape overlaps the first one from x = -2 to 0. Places covered twice still count as
    // inside, which the checks at x = -1 show.
    AddBox({.Mask = left, .MaskRole = MaskRole::Shape}, {-2, -5, 2, 10}, {});
    AddBox({.Mask = upperLeft, .MaskRole = MaskRole::Shape}, {-5, 0, 10, 5}, {});
    Rect all{-5, -5, 10, 10};
    AddBox({.Order = 0, .Mask = left, .MaskRole = MaskRole::Outside}, all, Green);
    AddBox({.Order = 1, .Mask = left}, all, Red);
    AddBox({.Order = 2, .Mask = upperLeft}, all, Blue);
    // A mask without shapes hides everything drawn inside it; otherwise this white box would cover
    // the whole picture.
    AddBox({.Order = 3, .Mask = empty}, all, Color::White());
    Draw();
    EXPECT_EQ(ColorAt(3, 3), "00ff00");
    EXPECT_EQ(ColorAt(-1, -3), "ff0000");
    EXPECT_EQ(ColorAt(-1, 3), "0000ff");
}

TEST_F(RenderQueueTest, TexturesAreTintedAndPremultiplied) {
    // Upper row white, lower row half transparent white.
    std::uint8_t pixels[16] = {255, 255, 255, 255, 255, 255, 255, 255,
                               128, 128, 128, 128, 128, 128, 128, 128};
    auto texture = Texture::Create(2, 2, pixels, TextureFilter::Nearest);
    AddBox({}, {-5, -5, 10, 10}, Blue);
    // In the lower half the texture gives (128, 0, 0) with alpha 128. Its colour already includes
    // the alpha, so it is added as it is to the remaining 127 of blue.
    AddBox({.Texture = texture.get()}, {-5, -5, 10, 10}, Red);
    AddBox({.Texture = texture.get()}, {0, -5, 5, 10}, Green.WithAlpha(0.5f));
    Draw();
    EXPECT_EQ(ColorAt(-3, 3), "ff0000");
    EXPECT_EQ(ColorAt(-3, -3), "80007f");
    EXPECT_EQ(ColorAt(3, 3), "7f8000");
    EXPECT_EQ(Queue.DrawCallCount(), 1);
}

TEST_F(RenderQueueTest, UpToFourTexturesShareADrawCall) {
    std::shared_ptr<Texture> textures[5];
    for (int i = 0; i < 5; ++i) {
        std::uint8_t pixel[4] = {static_cast<std::uint8_t>(i * 50), 0, 255, 255};
        textures[i] = Texture::Create(1, 1, pixel);
    }
    // The boxes use four textures in turn, with untextured boxes in between.
    for (int i = 0; i < 8; ++i) {
        AddBox({.Texture = textures[i % 4].get()}, {i - 5.0f, 0, 1, 1}, {});
        AddBox({}, {i - 5.0f, 1, 1, 1}, Green);
    }
    Draw();
    EXPECT_EQ(Queue.DrawCallCount(), 1);
    // These are boxes 0, 1, 5 and 7, with textures 0, 1, 1 and 3. The red values 0, 50 and 150 are
    // 00, 32 and 96 in hexadecimal.
    EXPECT_EQ(ColorAt(-4.5f, 0.5f) + ColorAt(-3.5f, 0.5f) + ColorAt(0.5f, 0.5f) + ColorAt(2.5f, 0.5f),
              "0000ff3200ff3200ff9600ff");
    EXPECT_EQ(ColorAt(2.5f, 1.5f), "00ff00");
    Queue.Begin(Queue.View());
    // The fifth texture no longer fits into the first draw call, so a second one is needed.
    for (int i = 0; i < 5; ++i) AddBox({.Texture = textures[i].get()}, {i - 1.0f, 0, 1, 1}, {});
    Draw();
    EXPECT_EQ(Queue.DrawCallCount(), 2);
    EXPECT_EQ(ColorAt(3.5f, 0.5f), "c800ff");
}

TEST_F(RenderQueueTest, MaterialsHaveTheirOwnShadersAndValues) {
    Material disc("disc", R"(
        uniform float _Size;
        uniform vec4 _Colors[2];
        vec4 Shade(vec2 uv, vec4 tint) { return length(WorldPosition) < _Size ? _Colors[0] : _Colors[1]; }
    )");
    disc.Set(disc.FindOrAddSlot("_Size"), 2.0f);
    Vector4 colors[] = {{1, 0, 0, 1}, {0, 1, 0, 1}};
    disc.Set(disc.FindOrAddSlot("_Colors"), colors);
    Material glow(Blend::Add);
    AddBox({.Material = &disc}, {-5, -5, 10, 10}, {});
    // Added to the disc's red, this blue gives magenta at (1, -1), which is 1.41 from the middle
    // and so within the disc's size of 2.
    AddBox({.Material = &glow}, {-5, -5, 10, 5}, Blue);
    Draw();
    EXPECT_EQ(ColorAt(1, 1), "ff0000");
    EXPECT_EQ(ColorAt(3, 3), "00ff00");
    EXPECT_EQ(ColorAt(1, -1), "ff00ff");
}

TEST_F(RenderQueueTest, ShadersKnowTheTimeAndThePlaceWithinADrawing) {
    Clocks clocks;
    clocks.BeginFrame(0.25);
    Material water("water", "vec4 Shade(vec2 uv, vec4 tint) { return vec4(QuadPosition, Seconds, 1.0); }");
    // Shaders tell a quad's corners apart by the vertex index modulo 4. Three vertices before the quad
    // mustn't shift that.
    const Vertex corners[3] = {};
    Queue.AddMesh({}, corners, {}, {});
    AddBox({.Material = &water}, {-4, -4, 8, 4}, {});
    Draw();
    // The pixel's middle is 0.05 from the quad's left and lower edges: 0.05 / 8 × 255 rounds to 2
    // and 0.05 / 4 × 255 to 3. The 0.25 seconds give 64, or 40 in hexadecimal.
    EXPECT_EQ(ColorAt(-3.95f, -3.95f), "020340");
    EXPECT_EQ(ColorAt(3.95f, -0.05f), "fdfc40");
    EXPECT_EQ(ColorAt(-3.95f, -0.05f), "02fc40");
}

// Draws the boxes one by one, so that none are skipped, and compares that with drawing them all at once.
TEST_F(RenderQueueTest, SkippingHiddenDrawingsDoesNotChangeThePicture) {
    Screen.SetSize({320, 240});
    const CameraView view{.OrthographicSize = 5, .ScreenSize = {320, 240}};
    std::vector<std::uint8_t> pixels;
    for (int i = 0; i < 64 * 64; ++i) {
        const auto x = static_cast<std::uint8_t>(i % 64 * 4), y = static_cast<std::uint8_t>(i / 64 * 4);
        pixels.insert(pixels.end(), {x, y, 128, 255});
    }
    const auto texture = Texture::Create(64, 64, pixels.data());
    Random random(3);
    // The first box is larger than the view, which is 13.3 units wide and 10 high, so the texture
    // fills the background.
    std::vector<std::pair<Rect, Color>> boxes{{{-7, -6, 14, 12}, {}}};
    for (int i = 0; i < 60; ++i) {
        // A negative width mirrors the box. Its Min then lies to the right of its Max, which is
        // why `add` sorts the x values for the solid area.
        const float width = random.Range(-5.0f, 5.0f), height = random.Range(1.0f, 4.0f);
        boxes.push_back({{random.Range(-7.0f, 7.0f), random.Range(-6.0f, 4.0f), width, height},
                         {random.Value(), random.Value(), 1, i % 4 ? 1 : 0.5f}});
    }
    auto add = [&](const std::pair<Rect, Color>& box) {
        const auto& [area, color] = box;
        const Vector2 a = area.Min(), b = area.Max();
        const Rect solidArea = Rect::MinMax({std::min(a.X, b.X), a.Y}, {std::max(a.X, b.X), b.Y});
        // Every fourth random box is half transparent. It gets an empty solid area, since what
        // lies behind it must still be drawn.
        AddBox({.Texture = texture.get(), .SolidArea = color.A == 1 ? solidArea : Rect{}}, area, color);
    };
    // Cleared only once: the boxes drawn one by one have to pile up into a complete picture.
    Screen.Clear(Color::Black());
    for (const auto& box : boxes) {
        Queue.Begin(view);
        add(box);
        Queue.Draw();
    }
    const Bitmap completePicture = Screen.TakeScreenshot();
    Queue.Begin(view);
    for (const auto& box : boxes) add(box);
    Draw();
    // There are 61 boxes with the background, so fewer than 60 means that at least two were
    // skipped.
    EXPECT_LT(Queue.DrawnItemCount(), 60);
    int differentBytes = 0;
    for (std::size_t i = 0; i < completePicture.Pixels.size(); ++i)
        differentBytes += std::abs(completePicture.Pixels[i] - Screenshot.Pixels[i]) > 2;
    EXPECT_EQ(differentBytes, 0);
}

TEST_F(RenderQueueTest, SoftMaterialsLookTheSameAtALowerResolution) {
    Material soft(
        "soft",
        "vec4 Shade(vec2 uv, vec4 tint) { return vec4(0.5 + WorldPosition / 20.0, 0.0, 1.0) * 0.5; }");
    auto draw = [&] {
        Queue.Begin(Queue.View());
        AddBox({}, {-5, -5, 10, 10}, Blue);
        // The box reaches beyond the view on all sides, so the comparison covers the smooth
        // gradient and not the box's edges.
        AddBox({.Material = &soft}, {-9, -9, 20, 20}, {});
        Draw();
        return Screenshot;
    };
    // This is a copy, so it outlasts the next draw, which replaces Screenshot.
    const Bitmap fullDetail = draw();
    soft.SetDetail(0.25f);
    draw();
    for (int y = 0; y < 100; ++y) {
        for (int x = 0; x < 100; ++x) {
            for (int channel = 0; channel < 3; ++channel)
                ASSERT_NEAR(fullDetail.At(x, y)[channel], Screenshot.At(x, y)[channel], 2);
        }
    }
}

TEST_F(RenderQueueTest, RenderTargetsAreUprightTextures) {
    RenderTarget target(50, 50);
    RenderQueue targetQueue;
    targetQueue.Begin({.OrthographicSize = 1, .ScreenSize = {50, 50}});
    for (Vertex& v : targetQueue.AddQuads({}, 1)) v = {{0, 0}, {}, PackTint(Red)};
    // Beginning again drops that quad.
    targetQueue.Begin({.OrthographicSize = 1, .ScreenSize = {50, 50}});
    // AddQuads returns the four vertices of the new quad for the caller to fill in.
    std::span<Vertex> upperQuad = targetQueue.AddQuads({}, 1);
    Vector2 corners[] = {{-1, 0}, {-1, 1}, {1, 1}, {1, 0}};
    for (int i = 0; i < 4; ++i) upperQuad[i] = {corners[i], {}, PackTint(Red)};
    targetQueue.Draw(&target);
    AddBox({.Texture = target.GetTexture().get()}, {-5, -5, 10, 10}, {});
    Draw();
    EXPECT_EQ(ColorAt(0, 3), "ff0000");
    EXPECT_EQ(ColorAt(0, -3), "000000");
}

}  // namespace
