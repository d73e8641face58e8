#include "engine/base/Log.h"
#include "engine/base/Vector2Int.h"
#include "engine/data/DataError.h"
#include "engine/graphics/ArtFile.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/RenderSystem.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteDrawing.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/graphics/Window.h"
#include "engine/inject/Container.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Template.h"

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <set>

#include <gtest/gtest.h>
#include <unistd.h>

using namespace Engine;

namespace {

// The material of a `Drawable` is const: it may be shared, and setting a value would affect everything that
// uses it.
template <class T>
concept CanChangeSharedMaterial = requires(T& drawing) {
    drawing.Material->Set(0, 1.0f);
};
static_assert(!CanChangeSharedMaterial<SpriteRenderer>);

// The view is 10 units wide and high, on 100 × 100 pixels, with (0, 0) in the middle.
struct SpriteTest : testing::Test {
    SpriteTest() {
        std::filesystem::create_directories(Folder);
        Queue.Begin({.OrthographicSize = 5, .ScreenSize = {100, 100}});
    }
    ~SpriteTest() override { std::filesystem::remove_all(Folder); }

    // Writes a file and returns its address.
    std::string Write(const std::string& name, const std::string& text) {
        std::ofstream(Folder / name) << text;
        return name.substr(0, name.find('.'));
    }
    // Writes art that is three units wide and high: a red border of one unit, green in the middle.
    std::string WriteFrameArt() {
        return Write("frame.svg",
                     R"(<svg xmlns="http://www.w3.org/2000/svg" width="300" height="300"
                            data-border="100 100 100 100" data-pivot="0 0">
                        <rect width="300" height="300" fill="#ff0000"/>
                        <rect x="100" y="100" width="100" height="100" fill="#00ff00"/></svg>)");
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
    // Returns the colours from left to right at this height: "r", "g", "b", "." for black, and "m" for the
    // magenta of missing art.
    std::string ColorsAt(float y) const {
        std::string row;
        for (int x = 5; x < 100; x += 10) {
            const std::uint8_t* pixel = Screenshot.At(x, static_cast<int>((5 - y) * 10));
            row += pixel[0] > 200 && pixel[2] > 200 ? 'm'
                   : pixel[0] > 200                 ? 'r'
                   : pixel[1] > 200                 ? 'g'
                   : pixel[2] > 200                 ? 'b'
                                                    : '.';
        }
        return row;
    }

    std::filesystem::path Folder =
        std::filesystem::temp_directory_path() / ("pelko-sprites-" + std::to_string(getpid()));
    Window Screen{Window::Kind::Offscreen, {.Size = {100, 100}}};
    Loop Game{Workers::Mode::Repeatable};
    Assets Content{Folder};
    // Created here so that `Game.Step` renders art.
    RenderSystem& Rendering = Game.GetWorld().System<RenderSystem>();
    RenderQueue Queue;
    Bitmap Screenshot;
};

TEST_F(SpriteTest, IsStretchedSlicedOrRepeated) {
    std::shared_ptr<Sprite> frame = Content.Load<Sprite>(WriteFrameArt());
    EXPECT_EQ(frame->Size(), (Vector2{3, 3}));
    EXPECT_EQ(frame->Pivot(), Vector2{});
    DrawSprite(Queue, {}, *frame, {-5, 2, 9, 3}, SpriteMode::Simple, {}, ~0u);
    DrawSprite(Queue, {}, *frame, {-5, -1, 9, 3}, SpriteMode::Sliced, {}, ~0u);
    DrawSprite(Queue, {}, *frame, {-5, -5, 9, 3}, SpriteMode::Tiled, {}, ~0u);
    Draw();
    EXPECT_EQ(ColorsAt(3.5f), "rrrgggrrr.");
    EXPECT_EQ(ColorsAt(0.5f), "rgggggggr.");
    EXPECT_EQ(ColorsAt(-3.5f), "rgggggggr.");
    EXPECT_EQ(ColorsAt(-1.5f), "..........");
    EXPECT_EQ(Queue.DrawCallCount(), 1);

    // Without a border the whole picture repeats, and the last piece is cut.
    std::string twoColors =
        Write("half.svg", R"(<svg viewBox="0 0 200 100"><path d="M0 0h100v100h-100z" fill="#f00"/>
                                            <path d="M100 0h100v100h-100z" fill="#00f"/></svg>)");
    Queue.Begin(Queue.View());
    DrawSprite(Queue, {}, *Content.Load<Sprite>(twoColors), {-5, 0, 7, 2}, SpriteMode::Tiled, {}, ~0u);
    Draw();
    EXPECT_EQ(ColorsAt(0.5f), "rbrbrbr...");
    EXPECT_EQ(ColorsAt(1.5f), "rbrbrbr...");
}

TEST_F(SpriteTest, FillsItsPixelsUpToTheEdges) {
    auto file = ArtFile::Read(Content.PathOf(WriteFrameArt(), ".svg"));
    for (Vector2Int size : {Vector2Int{108, 108}, {307, 205}, {33, 91}, {1, 1}}) {
        Bitmap bitmap = file->Render(size.X, size.Y);
        ASSERT_EQ((Vector2Int{bitmap.Width, bitmap.Height}), size);
        EXPECT_EQ(bitmap.At(0, 0)[3], 255);
        EXPECT_EQ(bitmap.At(size.X - 1, size.Y - 1)[3], 255) << size.X;
    }
}

TEST_F(SpriteTest, IsDrawnAtTheSizeAtWhichItAppears) {
    std::shared_ptr<Sprite> frame = Content.Load<Sprite>(WriteFrameArt());
    EXPECT_EQ(frame->FindOrRequestImage(50, 50)->PixelsPerUnit, 50);
    // A larger image arrives with the next frame; until then the old one is used.
    EXPECT_EQ(frame->FindOrRequestImage(150, 50)->PixelsPerUnit, 50);
    Game.Step(0.02);
    EXPECT_EQ(frame->FindOrRequestImage(150, 50)->PixelsPerUnit, 150);
    EXPECT_EQ(frame->FindOrRequestImage(50, 50)->PixelsPerUnit, 50);
    // Images that are no longer drawn are freed within 600 frames; the newest one stays.
    for (int i = 0; i < 700; ++i) Game.Step(0.02);
    EXPECT_EQ(frame->FindOrRequestImage(50, 50)->PixelsPerUnit, 150);
}

TEST_F(SpriteTest, LimitsThePixelsOfHugeSoftAndDistantArt) {
    auto widthOf = [this](const std::string& name, const std::string& attributes) {
        std::string art = Write(name, "<svg width=\"600\" height=\"600\" " + attributes +
                                          "><path d=\"M0 0h600v600h-600z\" fill=\"#f00\"/></svg>");
        std::shared_ptr<Sprite> sprite = Content.Load<Sprite>(art);
        sprite->FindOrRequestImage(400, 400);
        Game.Step(0.02);
        const Sprite::Image* image = sprite->FindOrRequestImage(400, 400);
        // The image counts as large enough, or it would be requested again in every frame.
        EXPECT_EQ(image->PixelsPerUnit, 400);
        // The image also stays the same when the sprite grows.
        std::shared_ptr<Texture> texture = image->Texture;
        for (int i = 0; i < 3; ++i, Game.Step(0.02)) sprite->FindOrRequestImage(900, 900);
        EXPECT_EQ(sprite->FindOrRequestImage(900, 900)->Texture, texture);
        return texture->Width();
    };
    // Huge art gets twice the pixels of a 1280 × 720 canvas, about 1358 squared. Soft art keeps the 600
    // pixels of its file, and a detail of 0.5 halves the width.
    EXPECT_EQ(widthOf("huge.svg", ""), 1358);
    EXPECT_EQ(widthOf("soft.svg", "data-soft=\"yes\""), 600);
    EXPECT_EQ(widthOf("far.svg", "data-detail=\"0.5\""), 679);
}

TEST_F(SpriteTest, IsDrawnBeforeItIsFirstShown) {
    std::shared_ptr<Sprite> frame = Content.Load<Sprite>(WriteFrameArt());
    std::shared_ptr<Sprite> missing = Content.Load<Sprite>("nowhere");
    for (int i = 0; i < 3; ++i) Game.Step(0.02);
    // The image was rendered in advance, at the scale of a canvas, not at the one requested now. The window's
    // 100 pixels show 1280 canvas units, and a sprite's unit is 100 canvas units.
    EXPECT_EQ(frame->FindOrRequestImage(6, 6)->PixelsPerUnit, 7.8125f);
}

// A growing sprite passes through many sizes, and each image would take up memory for a while.
TEST_F(SpriteTest, IsRarelyRedrawnWhileItGrows) {
    std::shared_ptr<Sprite> frame = Content.Load<Sprite>(WriteFrameArt());
    std::set<float> sizes;
    float size = 50;
    for (int i = 0; i < 70; ++i) {
        if (i < 60) size *= 1.02f;
        sizes.insert(frame->FindOrRequestImage(size, 50)->PixelsPerUnit);
        Game.Step(0.02);
    }
    EXPECT_LE(sizes.size(), 4u);
    EXPECT_EQ(frame->FindOrRequestImage(size, 50)->PixelsPerUnit, size);
}

TEST_F(SpriteTest, TemplatesReferToSpritesAndMaterials) {
    WriteFrameArt();
    Write("blue.glsl", R"(uniform vec4 _Color; uniform sampler2D _Art;
                          vec4 Shade(vec2 uv, vec4 tint) { return _Color + texture(_Art, vec2(0.5)); })");
    Write("water.json", R"({"Shader": "blue", "Values": {"_Color": [0, 0, 1, 1], "_Art": "frame"}})");
    Write("pond.json", R"({"Components": [{"Type": "SpriteRenderer", "Sprite": "frame", "Mode": "Sliced",
                           "Size": {"x": 4, "y": 3}, "Material": "water"}]})");
    Container services;
    SceneObject& scene = Game.GetWorld().Scene();
    auto& pond = *Content.Load<Template>("pond")->Instantiate(scene, services).Get<SpriteRenderer>();
    EXPECT_EQ(pond.LocalRect(), (Rect{0, 0, 4, 3}));
    scene.AddChild("Camera").Add<Camera>();
    Game.Step(0.02);
    // Blue, plus the green from the middle of the art.
    const std::uint8_t* pixel = (Screenshot = Screen.TakeScreenshot()).At(60, 40);
    EXPECT_EQ((std::vector<int>{pixel[0], pixel[1], pixel[2]}), (std::vector{0, 255, 255}));

    Write("faulty.json", R"({"Shader": "blue", "Blend": "Never"})");
    EXPECT_THROW(Content.Load<Material>("faulty"), DataError);
}

TEST_F(SpriteTest, MissingAndDamagedArtShowsAPlaceholder) {
    std::vector<std::string> logged;
    int listener = Log::Listen([&](const LogLine& line) { logged.push_back(line.Text); });
    std::string files[] = {"nowhere", Write("cut.svg", "<svg width='3' height=\"3\"><rect"),
                           Write("no.png", "no picture"), Write("size.svg", "<svg></svg>")};
    float x = -5;
    for (const std::string& file : files) {
        for (int i = 0; i < 2; ++i) {
            DrawSprite(Queue, {}, *Content.Load<Sprite>(file), {x++, 0, 1, 1}, SpriteMode::Simple, {}, ~0u);
        }
    }
    Log::StopListening(listener);
    EXPECT_EQ(logged.size(), 4u);
    Draw();
    EXPECT_EQ(ColorsAt(0.9f).find('m') != std::string::npos, true);
}

}  // namespace
