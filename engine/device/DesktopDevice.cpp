#include "engine/device/DesktopDevice.h"

#include "engine/base/Log.h"
#include "engine/data/SafeFile.h"
#include "engine/graphics/Window.h"

#include <algorithm>
#include <filesystem>
#include <stdexcept>

#include <SDL.h>
#include <openssl/rand.h>

namespace Engine {

static std::string TakeText(char* text) {
    std::string taken = text ? text : "";
    SDL_free(text);
    return taken;
}

DesktopDevice::DesktopDevice(Window& window, Options options) : _options(std::move(options)) {
    std::string& folder = _options.DataFolder;
    if (folder.empty()) folder = TakeText(SDL_GetPrefPath("", "Pelko"));
    if (folder.empty()) throw std::runtime_error(std::string("No folder for saved games: ") + SDL_GetError());
    std::filesystem::create_directories(folder);
    while (folder.size() > 1 && folder.back() == '/') folder.pop_back();
    _hasFocus.Set(window.HasFocus().Value());
    _events = window.Events.Subscribe([this](const SDL_Event* event) { Take(*event); });
}

void DesktopDevice::Take(const SDL_Event& event) {
    switch (event.type) {
        case SDL_QUIT:
        case SDL_APP_TERMINATING:
            return QuitAsked.Next();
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

const std::string& DesktopDevice::Id() {
    if (!_id.empty()) return _id;
    std::string path = _options.DataFolder + "/device.id";
    bool isReadable = true;
    try {
        std::string kept = SafeFile::Read(path).value_or("");
        bool isWhole = kept.size() == 32 && kept.find_first_not_of("0123456789abcdef") == kept.npos;
        if (isWhole) return _id = kept;
        if (!kept.empty())
            Log::Error("The device's id is damaged; kept aside as " + SafeFile::KeepAside(path));
    } catch (const std::exception& error) {
        // The one in the file may be good next time, so this run's stays out of it.
        Log::Error(std::string("The device's id cannot be read: ") + error.what());
        isReadable = false;
    }

    unsigned char bytes[16];
    if (RAND_bytes(bytes, sizeof bytes) != 1) throw std::runtime_error("The system gives no random numbers");
    for (unsigned char byte : bytes) {
        for (int digit : {byte >> 4, byte & 15}) _id += "0123456789abcdef"[digit];
    }
    try {
        // Saved games depend on it: two that start at once must agree.
        if (isReadable) _id = SafeFile::WriteFirst(path, _id);
    } catch (const std::exception& error) {
        Log::Error(std::string("The device's id cannot be kept: ") + error.what());
    }
    return _id;
}

bool DesktopDevice::OpenLink(const std::string& link) {
    // Without its kind ("https:") it could be taken for a file or an option of the program that opens it.
    std::size_t colon = link.find(':');
    bool hasKind = colon != link.npos && colon > 0 &&
                   std::all_of(link.begin(), link.begin() + static_cast<std::ptrdiff_t>(colon),
                               [](unsigned char c) { return std::isalnum(c); });
    if (hasKind && SDL_OpenURL(link.c_str()) == 0) return true;
    Log::Warning("Nothing opens the link " + link);
    return false;
}

bool DesktopDevice::Share(const std::string& path, const std::string&, const std::string&) {
    std::string link = "file://";
    for (char c : std::filesystem::absolute(path).parent_path().string()) {
        bool isPlain = std::isalnum(static_cast<unsigned char>(c)) ||
                       std::string_view("/-._~").find(c) != std::string_view::npos;
        char escaped[4] = {};
        std::snprintf(escaped, sizeof escaped, "%%%02X", static_cast<unsigned char>(c));
        link += isPlain ? std::string(1, c) : escaped;
    }
    return OpenLink(link);
}

void DesktopDevice::KeepScreenOn(bool isOn) {
    if (isOn) {
        _couldScreenSleep = SDL_IsScreenSaverEnabled();
        SDL_DisableScreenSaver();
    } else if (_couldScreenSleep) {
        SDL_EnableScreenSaver();
    }
}

}  // namespace Engine
