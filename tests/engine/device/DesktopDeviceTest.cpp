/*
 * Checks how the desktop device keeps its id, reports pauses and focus, refuses bad links and
 * finds the language. The id lives in the file `device.id` in the data folder, so a second
 * `DesktopDevice` on the same folder plays the next start of the game. No real window is needed:
 * the fixture sends SDL events through the `Window` that the device was given.
 */
#include "engine/base/Log.h"
#include "engine/device/DesktopDevice.h"
#include "engine/graphics/Window.h"

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <vector>

#include <SDL.h>
#include <gmock/gmock.h>

namespace Engine {

class DesktopDeviceTest : public testing::Test {
protected:
    // The process id in the folder's name keeps parallel runs apart. Clearing the folder here as
    // well helps if an earlier run crashed and left one with the same name.
    DesktopDeviceTest() { std::filesystem::remove_all(Folder); }
    ~DesktopDeviceTest() override { std::filesystem::remove_all(Folder); }

    // `windowEvent` matters for `SDL_WINDOWEVENT` only. The event lives on the stack, so handlers
    // mustn't keep the pointer.
    void Send(Uint32 type, Uint8 windowEvent = 0) {
        SDL_Event event{};
        event.type = type;
        event.window.event = windowEvent;
        Screen.Events.Next(&event);
    }

    const std::string Folder =
        std::filesystem::temp_directory_path() / ("device" + std::to_string(::getpid()));
    Window Screen{Window::Kind::None, {}};
};

TEST_F(DesktopDeviceTest, KeepsItsIdForGood) {
    std::string id = DesktopDevice(Screen, {.DataFolder = Folder}).Id();
    EXPECT_EQ(id.size(), 32u);
    // The first device is already gone, so the same id can only come from the file.
    EXPECT_EQ(DesktopDevice(Screen, {.DataFolder = Folder}).Id(), id);
    EXPECT_NE(DesktopDevice(Screen, {.DataFolder = Folder + "/other"}).Id(), id);

    // The id survives if an editor adds a line break, and if the folder is deleted while the game runs.
    std::ofstream(Folder + "/device.id") << id << '\n';
    DesktopDevice device(Screen, {.DataFolder = Folder});
    EXPECT_EQ(device.Id(), id);
    std::filesystem::remove_all(Folder);
    // Called for its effect: asking for the id writes the lost file again, as the new device on
    // the next line proves.
    device.Id();
    EXPECT_EQ(DesktopDevice(Screen, {.DataFolder = Folder}).Id(), id);

    // An unreadable id isn't replaced, because its file may be readable next time.
    std::filesystem::rename(Folder + "/device.id", Folder + "/away");
    std::filesystem::create_directory(Folder + "/device.id");
    DesktopDevice deviceWithUnreadableId(Screen, {.DataFolder = Folder});
    // The folder in place of the file makes reading fail. The device then works with a temporary
    // id, and tells so.
    EXPECT_FALSE(deviceWithUnreadableId.IsIdPermanent());
    EXPECT_NE(deviceWithUnreadableId.Id(), id);
    std::filesystem::remove(Folder + "/device.id");
    std::filesystem::rename(Folder + "/away", Folder + "/device.id");
    EXPECT_EQ(DesktopDevice(Screen, {.DataFolder = Folder}).Id(), id);

    // A damaged id is replaced, but its file is kept, as it may help to recover the saved games.
    std::ofstream(Folder + "/device.id") << id.substr(0, 9);
    // Only 9 of the 32 characters are left, which can't pass as an id.
    std::string newId = DesktopDevice(Screen, {.DataFolder = Folder}).Id();
    EXPECT_NE(newId, id);
    EXPECT_EQ(DesktopDevice(Screen, {.DataFolder = Folder}).Id(), newId);
    std::vector<std::string> contents;
    // The name of the kept file doesn't matter here, so the test searches the contents of all
    // files for the 9 characters.
    for (const auto& file : std::filesystem::directory_iterator(Folder)) {
        std::string content;
        std::ifstream(file.path()) >> content;
        contents.push_back(content);
    }
    EXPECT_THAT(contents, testing::Contains(id.substr(0, 9)));
}

TEST_F(DesktopDeviceTest, WorksWithoutAFolder) {
    // `/dev/null` is no folder, so nothing can be created below it. The id can't be stored, but it
    // still has its full length.
    EXPECT_EQ(DesktopDevice(Screen, {.DataFolder = "/dev/null/Pelko"}).Id().size(), 32u);
}

TEST_F(DesktopDeviceTest, ReportsPausesFocusAndQuitting) {
    DesktopDevice device(Screen, {.DataFolder = Folder});
    std::vector<std::string> reported;
    Subscription paused = device.IsPaused().Subscribe(
        [&](bool isPaused) { reported.push_back(isPaused ? "paused" : "goes on"); });
    Subscription focus = device.HasFocus().Subscribe(
        [&](bool hasFocus) { reported.push_back(hasFocus ? "focus" : "no focus"); });
    Subscription quit = device.QuitRequested.Subscribe([&] { reported.push_back("quit"); });
    // Drops whatever was reported during subscribing, so that only reactions to the events below
    // count.
    reported.clear();
    Send(SDL_WINDOWEVENT, SDL_WINDOWEVENT_FOCUS_LOST);
    Send(SDL_WINDOWEVENT, SDL_WINDOWEVENT_MINIMIZED);
    // The game is already paused because it was minimized, so a second "paused" would be wrong.
    Send(SDL_APP_WILLENTERBACKGROUND);
    Send(SDL_WINDOWEVENT, SDL_WINDOWEVENT_RESTORED);
    Send(SDL_WINDOWEVENT, SDL_WINDOWEVENT_FOCUS_GAINED);
    Send(SDL_QUIT);
    EXPECT_THAT(reported, testing::ElementsAre("no focus", "paused", "goes on", "focus", "quit"));
}

TEST_F(DesktopDeviceTest, OpensOnlyLinks) {
    DesktopDevice device(Screen, {.DataFolder = Folder});
    Log::SetPrintLevel(LogLevel::Exception);
    // Nothing, a command-line option, a path, and a colon without a scheme before it.
    for (const char* link : {"", "--help", "/etc/passwd", ":x"}) EXPECT_FALSE(device.OpenLink(link)) << link;
    Log::SetPrintLevel(LogLevel::Info);
}

TEST_F(DesktopDeviceTest, KnowsTheLanguage) {
    DesktopDevice device(Screen, {.DataFolder = Folder});
    // The device already exists, so it has to look at the variables when it is asked, not when it
    // is constructed. The encoding is cut off, and the underscore becomes a hyphen.
    setenv("LANG", "pt_BR.UTF-8", 1);
    unsetenv("LANGUAGE");
    EXPECT_EQ(device.Language(), "pt-BR");
    // The "C" locale names no language, so English is the fallback.
    setenv("LANG", "C", 1);
    EXPECT_EQ(device.Language(), "en");
}

}  // namespace Engine
