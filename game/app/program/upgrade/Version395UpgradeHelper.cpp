/*
 * Looks up the intro video flag in the old settings, finds the video that answers an app start
 * request, and adds its id to the record "data8". If the flag isn't set or no video matches, it
 * succeeds without writing.
 */
#include "game/app/program/upgrade/Version395UpgradeHelper.h"

#include "game/app/storage/IEncryptedObjectStorage.h"
#include "game/app/storage/StorageSettings.h"
#include "game/story/requests/IVideoManager.h"
#include "game/story/video/VideoItem.h"
#include "game/ui/settings/SettingsManagerV372ManualUpgrader.h"

#include <algorithm>

namespace Quarro {

namespace {

// True for settings like these: {"Settings":{"introVideo":{"Value":true}}}
bool WasIntroVideoShown(const Json& settings) {
    // A missing level gives null and counts as not shown, as does any value other than true.
    const Json* values = settings.Find("Settings");
    const Json* introVideo = values ? values->Find("introVideo") : nullptr;
    const Json* value = introVideo ? introVideo->Find("Value") : nullptr;
    return value && *value == Json(true);
}

}  // namespace

void Version395UpgradeHelper::Construct(IEncryptedObjectStorage& storage, Preferences& preferences,
                                        Device& device) {
    _storage = &storage;
    _preferences = &preferences;
    _device = &device;
}

Task<bool> Version395UpgradeHelper::ExecuteAsync() {
    // The settings may not have been moved out of the preferences yet.
    SettingsManagerV372ManualUpgrader settingsUpgrader(*_storage, *_preferences, *_device);
    Json settings = co_await settingsUpgrader.ReadAsync();
    if (!WasIntroVideoShown(settings)) co_return true;
    std::shared_ptr<const VideoItem> video = VideoDatabase::Instance()->First(
        [](const VideoItem& item) { return item.Check(AppStartVideoRequest()); });
    if (!video) co_return true;

    std::string key = StorageSettings::Instance()->VideoKey;
    Json record = co_await _storage->ReadAsync<Json>("data8", key);
    // Without a usable record, a new one is started with an empty `ActiveVideo`; the list of
    // finished videos follows below.
    if (!record.IsObject()) {
        record = Json();
        record["ActiveVideo"].Add("Value", Json());
        record["ActiveVideo"].Add("HasValue", true);
    }
    // This refers into `record`, so adding to it changes what is written.
    Json& finishedVideos = record["FinishedVideos"];
    // The step can run twice, so an id that is already listed isn't added again.
    if (finishedVideos.IsList() && std::ranges::count(finishedVideos.AsList(), Json(video->ResourceId)))
        co_return true;
    finishedVideos.Add(video->ResourceId);
    // A failed write returns false, which leaves the step to be repeated.
    co_return co_await _storage->WriteAsync("data8", record, key);
}

}  // namespace Quarro
