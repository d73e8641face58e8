/*
 * Answers a fetch from two files: first the player's copy of an earlier answer, then the file that
 * plays the server. `Fetch` starts `Deliver`, which replaces `_texts` and reports through
 * `Fetched` up to twice, once per file. `GetText` looks only at `_texts`, so it returns defaults
 * until one of the files has been read.
 */
#include "engine/device/StandInRemoteConfig.h"

#include "engine/base/Log.h"
#include "engine/data/SafeFile.h"
#include "engine/flow/Clocks.h"
#include "engine/flow/Workers.h"

namespace Engine {

void StandInRemoteConfig::Fetch() {
    // Drops a delivery that is still waiting, so that an older answer can't arrive after the new
    // one.
    _disposables.Clear();
    _disposables.Run(Deliver(), "the remote configuration");
}

Task<> StandInRemoteConfig::Deliver() {
    using Origin = RemoteConfigOrigin;
    using Status = RemoteConfigStatus;
    // A real service never answers within the call.
    co_await Yield();
    std::optional<std::string> copiedText;
    try {
        copiedText = SafeFile::Read(_copyFile);
        if (copiedText) {
            _texts = Json(Json::Parse(*copiedText).AsObject());
            Fetched.Next({Origin::Cached, Status::Success});
        }
    } catch (const std::exception& error) {
        Log::Warning(std::string("The copy of the remote configuration is lost: ") + error.what());
    }

    if (!SafeFile::Exists(_serverFile)) co_return;
    try {
        const bool isEmpty = SafeFile::Read(_serverFile) == "";
        Json answer = isEmpty ? Json(Json::Object()) : Json::Load(_serverFile);
        const Json* seconds = answer.Find("ArrivesAfterSeconds");
        if (seconds) co_await Delay(seconds->AsNumber(), TimeKind::Real);
        const Json* texts = answer.Find("Texts");
        // The answer replaces the copy's texts as a whole. A key that it lacks falls back to the
        // default, not to the copied value.
        _texts = texts ? Json(texts->AsObject()) : Json(Json::Object());
    } catch (const std::exception& error) {
        Log::Warning(std::string("The remote configuration makes no sense: ") + error.what());
        co_return Fetched.Next({Origin::Default, Status::Failed});
    }
    Fetched.Next({Origin::Remote, Status::Success});

    std::string text = _texts.ToText(2);
    // Without a copy, `copiedText` holds nothing and equals no text, so the first answer is
    // written even if it is empty.
    if (text == copiedText) co_return;
    // The worker gets its own path and text, so it needs nothing from this object, which may be
    // gone by then.
    auto writeCopy = [path = _copyFile, text] { SafeFile::Write(path, text); };
    co_await RunOnWorker(std::move(writeCopy));
}

std::string StandInRemoteConfig::GetText(const std::string& key, const std::string& defaultValue) const {
    const Json* text = _texts.Find(key);
    if (!text) return defaultValue;
    // A number or an object is returned as its JSON text, so values needn't be quoted in the file.
    return text->IsText() ? text->AsText() : text->ToText();
}

}  // namespace Engine
