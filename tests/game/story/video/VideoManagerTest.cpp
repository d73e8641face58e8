/*
 * Checks when a video may play and which of its audio tracks is heard. The fixture rebuilds the
 * video manager on each `Start` while the saved data outlives the restart, so the first test can
 * tell what is remembered: an interrupted video is played again and a finished one is not. That
 * test ends by comparing the saved record itself. The second test needs no manager: it asks
 * bindings and a video item directly.
 */
#include "game/app/AppModel.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/app/storage/StorageSettings.h"
#include "game/services/localization/TranslationLanguage.h"
#include "game/services/localization/TranslationManager.h"
#include "game/story/video/StageCompleteVideoRequest.h"
#include "game/story/video/VideoItem.h"
#include "game/story/video/VideoManager.h"
#include "tests/game/economy/TestEconomy.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

struct VideoManagerTest : testing::Test {
    void SetUp() override { Start(); }
    void Start() {
        // The manager was constructed with services of the economy, so it goes before they are
        // restarted.
        Manager.reset();
        Economy.KillAndRestart();
        Container& services = Economy.Services();
        // Playing a video asks the current scene to change to the video scene, so the map has to
        // be current before a test plays one.
        services.Get<AppModel>().CurrentScene.Set(Map);
        Manager.emplace();
        Manager->Construct(services.Get<AppModel>(), services.Get<IEncryptedObjectStorage>(),
                           services.Get<IAppValidationModel>(), SceneData);
    }
    // Doesn't wait: the model must already be loaded when a test calls this.
    VideoModel& Model() { return **Manager->GetModelAsync().TryGet(); }
    bool TryPlayStartVideo() {
        return Manager->TryPlay(AppStartVideoRequest(), VideoRedirectionEnum::LoadInitialScene);
    }

    // Kept outside the services, so a subscription to its command goes on counting after a
    // restart.
    Held<Scenes::SceneModel> Map = MakeHeld<Scenes::SceneModel>(GameSceneEnum::MapScene);
    Scenes::Model::CrossSceneDataHolder SceneData;
    TestEconomy Economy;
    // Optional so that `Start` can replace it. As the last member, it is destroyed before the
    // economy and the scene data that it uses.
    std::optional<VideoManager> Manager;
};

}  // namespace

TEST_F(VideoManagerTest, InterruptedVideosPlayAgainButFinishedOnesDoNot) {
    int sceneChanges = 0;
    Subscription subscription = Map->ChangeSceneCommand.Subscribe([&](GameSceneEnum scene) {
        EXPECT_EQ(scene, GameSceneEnum::VideoScene);
        ++sceneChanges;
    });
    EXPECT_TRUE(TryPlayStartVideo());
    VideoData opening{"opening", VideoRedirectionEnum::LoadInitialScene};
    EXPECT_EQ(Model().ActiveVideo.Value(), opening);
    Economy.Run(1);
    Start();
    EXPECT_EQ(Model().ActiveVideo.Value(), opening);
    // The interrupted video keeps the redirection that was saved with it.
    EXPECT_TRUE(Manager->TryPlay(AppStartVideoRequest(), VideoRedirectionEnum::GoToMenu));
    EXPECT_EQ(Model().ActiveVideo.Value(), opening);
    // One change before the restart and one after it. Restoring the active video doesn't change
    // the scene by itself; only `TryPlay` does.
    EXPECT_EQ(sceneChanges, 2);

    // Stands in for the player, which would clear the active video and record it as finished.
    Model().ActiveVideo.Set(std::nullopt);
    Model().FinishedVideos.Add("opening");
    Economy.Run(1);
    Start();
    EXPECT_FALSE(TryPlayStartVideo());
    EXPECT_EQ(sceneChanges, 2);
    auto readTask = Economy.Services().Get<IEncryptedObjectStorage>().ReadAsync<Json>(
        "data8", StorageSettings::Instance()->VideoKey);
    // The task is passed as a parameter, not captured, so the coroutine owns it for as long as it
    // runs.
    auto check = [](Task<Json> record) -> Task<> {
        Json json = co_await record;
        EXPECT_EQ(json.ToText(),
                  R"({"ActiveVideo":{"Value":null,"HasValue":true},"FinishedVideos":["opening"]})");
    };
    Task<> checkTask = check(std::move(readTask));
    // If the read were still pending, the comparison above would not have run, and the test would
    // pass without it.
    EXPECT_TRUE(checkTask.IsDone());
}

TEST(VideoItemTest, MatchesItsMomentAndThePlayersLanguage) {
    VideoBinding stage{.BindingType = VideoBindingTypeEnum::StageComplete, .StageId = "stage1"};
    EXPECT_TRUE(stage.Check(StageCompleteVideoRequest("stage1")));
    // Stage ids are compared with regard to case.
    EXPECT_FALSE(stage.Check(StageCompleteVideoRequest("Stage1")));
    EXPECT_FALSE(stage.Check(AppStartVideoRequest()));
    EXPECT_FALSE(VideoBinding().Check(AppStartVideoRequest()));

    Assets content("assets");
    Corvane::SDK::Localization::TranslationManager texts;
    using Language = Corvane::SDK::Localization::TranslationLanguage;
    auto english = std::make_shared<AudioItem>(), french = std::make_shared<AudioItem>();
    VideoItem video;
    EXPECT_EQ(video.GetLocalizedAudio(), nullptr);
    video.AudioTracks = {
        {Language::French, french}, {Language::German, nullptr}, {Language::English, english}};
    for (auto [language, expected] :
         {std::pair{Language::French, french}, {Language::German, english}, {Language::Hindi, english}}) {
        // French has a track. The German entry is null and Hindi has no entry, so both fall back
        // to English.
        texts.SetLanguage(language);
        EXPECT_EQ(video.GetLocalizedAudio(), expected);
    }
    // Takes away the English track. The language is still Hindi, so French, the one track left
    // that isn't null, is used.
    video.AudioTracks.pop_back();
    EXPECT_EQ(video.GetLocalizedAudio(), french);
}
