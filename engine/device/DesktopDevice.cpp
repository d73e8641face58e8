#include "engine/device/DesktopDevice.h"

#include "engine/base/Log.h"
#include "engine/data/SafeFile.h"
#include "engine/flow/Operators.h"
#include "engine/graphics/Window.h"

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <stdexcept>

#include <SDL.h>
#include <openssl/rand.h>

namespace Engine {

static std::string EnvironmentVariable(const char* name) {
    const char* value = std::getenv(name);
    return value ? value : "";
}

std::string DesktopDevice::DefaultDataFolder() {
    std::string dataHome = EnvironmentVariable("XDG_DATA_HOME");
    if (dataHome.empty()) dataHome = EnvironmentVariable("HOME") + "/.local/share";
    return dataHome + "/Pelko";
}

DesktopDevice::DesktopDevice(Window& window, Options options) : _options(std::move(options)) {
    std::string& folder = _options.DataFolder;
    if (folder.empty()) folder = DefaultDataFolder();
    while (folder.size() > 1 && folder.back() == '/') folder.pop_back();
    // If the folder can't be created, the game still runs. Each write tries again to create it.
    std::error_code ignoredError;
    std::filesystem::create_directories(folder, ignoredError);
    _hasFocus.Set(window.HasFocus().Value());
    _eventSubscription = window.Events.Subscribe([this](const SDL_Event* event) { HandleEvent(*event); });
    _pointerSubscription = (IsPointerVisible | Skip(1)).Subscribe([](bool isVisible) {
        SDL_ShowCursor(isVisible ? SDL_ENABLE : SDL_DISABLE);
    });
}

void DesktopDevice::HandleEvent(const SDL_Event& event) {
    switch (event.type) {
        case SDL_QUIT:
        case SDL_APP_TERMINATING:
            return QuitRequested.Next();
        case SDL_APP_WILLENTERBACKGROUND:
            return SetPaused(true);
        case SDL_APP_DIDENTERFOREGROUND:
            return SetPaused(false);
        case SDL_WINDOWEVENT:
            switch (event.window.event) {
                case SDL_WINDOWEVENT_MINIMIZED:
                    return SetPaused(true);
                case SDL_WINDOWEVENT_RESTORED:
                case SDL_WINDOWEVENT_MAXIMIZED:
                    return SetPaused(false);
                case SDL_WINDOWEVENT_FOCUS_GAINED:
                    return _hasFocus.Set(true);
                case SDL_WINDOWEVENT_FOCUS_LOST:
                    return _hasFocus.Set(false);
                default:
                    return;
            }
        default:
            return;
    }
}

std::string DesktopDevice::Language() const {
    SDL_Locale* locales = SDL_GetPreferredLocales();
    std::string language = "en";
    if (locales && locales[0].language) {
        language = locales[0].language;
        if (locales[0].country) language += std::string("-") + locales[0].country;
    }
    SDL_free(locales);
    return language;
}

static std::string NewId() {
    unsigned char bytes[16];
    if (RAND_bytes(bytes, sizeof bytes) != 1)
        throw std::runtime_error("The system provides no random numbers");
    std::string id;
    for (unsigned char byte : bytes) {
        for (int digit : {byte >> 4, byte & 15}) id += "0123456789abcdef"[digit];
    }
    return id;
}

const std::string& DesktopDevice::Id() {
    if (_id.empty()) _id = ReadId();
    if (_id.empty()) _id = NewId();
    if (_isIdReadable) SaveIdIfMissing();
    return _id;
}

std::string DesktopDevice::ReadId() {
    try {
        std::string text = SafeFile::Read(IdFile()).value_or("");
        // Text editors add a line break at the end.
        std::string_view id = std::string_view(text).substr(0, text.find_last_not_of("\r\n") + 1);
        bool isValid = id.size() == 32 && id.find_first_not_of("0123456789abcdef") == id.npos;
        if (isValid) return std::string(id);
        if (SafeFile::Exists(IdFile()))
            Log::Error("The device's id is damaged; the old file is kept as " + SafeFile::SetAside(IdFile()));
    } catch (const std::exception& error) {
        // The file may be readable next time, so don't overwrite it with this run's temporary id.
        Log::Error(std::string("The device's id cannot be read: ") + error.what());
        _isIdReadable = false;
    }
    return "";
}

void DesktopDevice::SaveIdIfMissing() {
    try {
        // Saved games depend on the id, so a missing file is written again: the disk may have been full, or
        // the player may have deleted the folder.
        if (SafeFile::Exists(IdFile())) return;
        // If another instance has just written an id to the same folder, use that one.
        _id = SafeFile::WriteIfMissingOrEmpty(IdFile(), _id);
        _isSaveErrorLogged = false;
    } catch (const std::exception& error) {
        // Logged only once, however often it is retried.
        if (!std::exchange(_isSaveErrorLogged, true))
            Log::Error(std::string("The device's id cannot be saved: ") + error.what());
    }
}

bool DesktopDevice::OpenLink(const std::string& link) {
    // The program that opens may cover our window without taking the focus, and the player needs the pointer
    // to use it.
    IsPointerVisible.Set(true);
    // Without a scheme ("https:"), the link could be taken for a file, or for an option of the program that
    // opens it.
    std::size_t colon = link.find(':');
    bool hasScheme = colon != link.npos && colon > 0 &&
                     std::all_of(link.begin(), link.begin() + static_cast<std::ptrdiff_t>(colon),
                                 [](unsigned char c) { return std::isalnum(c); });
    if (hasScheme && SDL_OpenURL(link.c_str()) == 0) return true;
    Log::Warning("Nothing can open the link " + link);
    return false;
}

bool DesktopDevice::Share(const std::string& path, const std::string&, const std::string&) {
    std::string link = "file://";
    for (char c : std::filesystem::absolute(path).parent_path().string()) {
        bool needsNoEscape = std::isalnum(static_cast<unsigned char>(c)) ||
                             std::string_view("/-._~").find(c) != std::string_view::npos;
        char escaped[4] = {};
        std::snprintf(escaped, sizeof escaped, "%%%02X", static_cast<unsigned char>(c));
        link += needsNoEscape ? std::string(1, c) : escaped;
    }
    return OpenLink(link);
}

void DesktopDevice::KeepScreenOn(bool isOn) {
    if (isOn) {
        _wasScreenSaverEnabled = SDL_IsScreenSaverEnabled();
        SDL_DisableScreenSaver();
    } else if (_wasScreenSaverEnabled) {
        SDL_EnableScreenSaver();
    }
}

}  // namespace Engine
