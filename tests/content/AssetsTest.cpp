#include "engine/audio/AudioEngine.h"
#include "engine/base/Log.h"
#include "engine/data/AssetType.h"
#include "engine/graphics/ArtFile.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/RenderQueue.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/Window.h"

#include <filesystem>
#include <set>

#include <gtest/gtest.h>

using namespace Engine;
namespace fs = std::filesystem;

namespace {

// Draws a sprite or a material, as some of their faults only show then. Does nothing for other assets.
void DrawSpriteOrMaterial(const AssetType& type, const std::shared_ptr<void>& asset,
                          const std::string& file) {
    RenderQueue queue;
    queue.Begin({});
    if (type.Name == TypeName<Sprite>()) {
        std::shared_ptr<const ArtFile> art = ArtFile::Read(file);
        if (art && art->Render(100, 100).Width == 0) throw std::runtime_error("it can't be drawn");
    } else if (type.Name == TypeName<Material>()) {
        queue.AddQuads({.Material = static_cast<Material*>(asset.get())}, 1);
    }
    queue.Draw();
}

struct AssetsTest : testing::Test {
    AssetsTest() {
        _logListenerId = Log::Listen([this](const LogLine& line) {
            if (line.Level >= LogLevel::Warning) Faults += "\n  " + line.Text;
        });
    }
    ~AssetsTest() override { Log::StopListening(_logListenerId); }

    void Check(const std::string& address, const std::string& extension) {
        const AssetType* type = AssetType::Find(address, extension);
        if (!type) {
            Faults += "\n  no type of asset has such files here";
            return;
        }
        try {
            DrawSpriteOrMaterial(*type, type->Load(Content, address), Content.PathOf(address, extension));
        } catch (const std::exception& error) {
            Faults += "\n  " + std::string(type->Name) + ": " + error.what();
            if (type->Root.empty())
                Faults += "\n  If it is of another type, that type lacks a REGISTER_ASSET.";
        }
    }

    Assets Content{"assets"};
    Window Screen{Window::Kind::Offscreen, {}};
    AudioEngine Audio{AudioEngine::Kind::Recorded};
    std::string Faults;

private:
    int _logListenerId = 0;
};

// Adds to `faults` all texts that look like addresses but lead to no asset or folder. `knownAddresses` are
// those of all JSON assets, including derived ones, which have no file.
void AddDeadAddresses(const Json& json, const std::set<std::string>& knownAddresses, std::string& faults) {
    if (json.IsList()) {
        for (const Json& item : json.AsList()) AddDeadAddresses(item, knownAddresses, faults);
    } else if (json.IsObject()) {
        for (const Json::Member& member : json.AsObject())
            AddDeadAddresses(member.Value, knownAddresses, faults);
    } else if (json.IsText()) {
        fs::path path = "assets/" + json.AsText();
        std::string folder = json.AsText().substr(0, json.AsText().find('/'));
        if (folder.size() == json.AsText().size() || folder == ".." || !fs::is_directory("assets/" + folder))
            return;
        for (const char* extension : {"", ".json", ".svg", ".png", ".ogg", ".webm", ".txt", ".glsl"}) {
            if (fs::exists(path.string() + extension)) return;
        }
        auto firstInFolder = knownAddresses.lower_bound(json.AsText() + "/");
        if (knownAddresses.contains(json.AsText()) ||
            (firstInFolder != knownAddresses.end() && firstInFolder->starts_with(json.AsText() + "/")))
            return;
        // The address of a group in an audio mixer starts with that of the mixer's file.
        if (fs::exists(path.parent_path().string() + ".json")) return;
        faults += "\n  " + json.AsText();
    }
}

// Adds to `faults` all buttons that would do nothing, because their window isn't among `windows`.
void AddDeadButtons(const Json& json, const std::set<std::string>& windows, std::string& faults) {
    if (json.IsList()) {
        for (const Json& item : json.AsList()) AddDeadButtons(item, windows, faults);
    } else if (json.IsObject()) {
        const Json *type = json.Find("Type"), *window = json.Find("WindowType");
        if (type && type->IsText() && type->AsText() == "UiWindowButton" && window &&
            !windows.contains(window->AsText()))
            faults += "\n  " + window->AsText();
        for (const Json::Member& member : json.AsObject()) AddDeadButtons(member.Value, windows, faults);
    }
}

}  // namespace

// Addresses are only looked up when they are needed, so a dead one may go unnoticed in the game.
TEST(Addresses, LeadToAssets) {
    Assets content("assets");
    std::vector<std::string> addresses = content.List("", ".json");
    const std::set<std::string> knownAddresses(addresses.begin(), addresses.end());
    for (const std::string& address : addresses) {
        // `Likeness.json` also names folders that don't exist, because all of their assets are derived.
        if (address == "Likeness") continue;
        std::string faults;
        AddDeadAddresses(content.ReadJson(address), knownAddresses, faults);
        if (!faults.empty()) ADD_FAILURE() << address << " refers to missing assets:" << faults;
    }
}

TEST(WindowButtons, OpenOnlyListedWindows) {
    Assets content("assets");
    const Json list = content.ReadJson("Databases/windows/Main");
    std::set<std::string> windows;
    for (const Json& entry : list.At("Windows").AsList()) windows.insert(entry.At("Window").AsText());
    for (const std::string& address : content.List("", ".json")) {
        if (address == "Likeness") continue;
        std::string faults;
        AddDeadButtons(content.ReadJson(address), windows, faults);
        if (!faults.empty())
            ADD_FAILURE() << address << " opens windows that Databases/windows/Main lacks:" << faults;
    }

    // The game may have no `UiWindowButton` at the moment, so the check itself is tested with made-up ones.
    std::string faults;
    AddDeadButtons(Json::Parse(R"({"Children": [{"Components": [
        {"Type": "UiWindowButton", "WindowType": "SettingsWindow"},
        {"Type": "UiWindowButton", "WindowType": "ForgottenWindow"}]}]})"),
                   windows, faults);
    EXPECT_EQ(faults, "\n  ForgottenWindow");
}

TEST_F(AssetsTest, EachCanBeLoaded) {
    std::vector<std::string> files = Content.List("", "");
    for (const std::string& address : Content.List("", ".json")) {
        // Add the assets that have no file of their own, because they are derived from others.
        if (!fs::exists("assets/" + address + ".json")) files.push_back(address + ".json");
    }
    for (const fs::path path : files) {
        // Skip files that aren't assets by themselves. Shaders are checked with their materials, `Content`
        // has already read Palette.json and Likeness.json, and RemoteConfig.json replaces an online service.
        if (path.extension() == ".md" || path.extension() == ".glsl" || path == "Palette.json" ||
            path == "Likeness.json" || path == "stand-ins/RemoteConfig.json")
            continue;
        Faults.clear();
        Check((path.parent_path() / path.stem()).generic_string(), path.extension());
        if (!Faults.empty()) ADD_FAILURE() << path.generic_string() << Faults;
    }
}
