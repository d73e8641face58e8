/*
 * Feeds sequences of server responses to the service and checks when a requested variable is
 * answered and with what. Each case builds a fresh service, sends its responses, asks for one key
 * and then cancels, so that a request still waiting has to settle for what it has.
 */
#include "game/services/variables/RemoteConfigService.h"

#include <map>
#include <vector>

#include <gtest/gtest.h>

using namespace Engine;
using Origin = RemoteConfigOrigin;
using Status = RemoteConfigStatus;

namespace {

// Fetch does nothing because the test sends the responses itself through Fetched.
struct FakeRemoteConfig : RemoteConfig {
    void Fetch() override {}
    bool HasKey(const std::string& key) const override { return Texts.contains(key); }
    // `at` throws for a missing key, so the service has to ask HasKey first.
    std::string GetText(const std::string& key, const std::string&) const override { return Texts.at(key); }
    std::map<std::string, std::string> Texts{{"Known", "1:3:A"}, {"Empty", ""}};
};

// Stands for an empty optional, which must stay distinct from a key whose text is empty.
constexpr const char* None = "none";

}  // namespace

// Values that the server has sent in this run are returned at once. Those from an earlier run are only
// returned when the caller stops waiting.
TEST(RemoteConfigService, UsesTheBestConfigurationReceived) {
    struct {
        std::vector<RemoteConfig::Response> Responses;
        const char* Name;
        bool IsImmediate;
        const char* Answer;
    } cases[] = {
        {{}, "Known", false, None},
        {{{Origin::Remote, Status::Failed}}, "Known", false, None},
        {{{Origin::Remote, Status::Pending}}, "Known", false, None},
        {{{Origin::Cached, Status::Success}}, "Known", false, "1:3:A"},
        {{{Origin::Remote, Status::Success}}, "Known", true, "1:3:A"},
        {{{Origin::Remote, Status::Success}}, "Empty", true, ""},
        {{{Origin::Remote, Status::Success}}, "Unknown", true, None},
        {{{Origin::Remote, Status::Success}, {Origin::Cached, Status::Success}}, "Known", true, "1:3:A"},
    };
    for (const auto& [responses, name, isImmediate, expected] : cases) {
        FakeRemoteConfig config;
        RemoteVariables::Service::RemoteConfigService service;
        service.Construct(config);
        service.Initialize();
        for (const RemoteConfig::Response& response : responses) config.Fetched.Next(response);
        CancellationSource cancellation;
        Task<std::optional<std::string>> answer = service.FetchVariableAsync(name, cancellation.Token());
        EXPECT_EQ(answer.IsDone(), isImmediate) << name << " after " << responses.size();
        // Cancelling doesn't fail the request: it ends the wait with the cached value or with
        // nothing.
        cancellation.Cancel();
        ASSERT_TRUE(answer.IsDone());
        // await_resume is called without suspending, so the result must be there already; the
        // assertion above ensures it.
        EXPECT_EQ(answer.operator co_await().await_resume().value_or(None), expected);
    }
}
