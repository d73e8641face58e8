#include "engine/flow/Operators.h"
#include "game/app/ReactiveOperation.h"

#include <optional>
#include <stdexcept>
#include <string>

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

using Operation = ReactiveOperation<int, std::string>;

struct ReactiveOperationTest : testing::Test {
    // Records the answers that a requester receives.
    Subscription Listen(const Stream<std::string>& answers) {
        return answers.Subscribe([this](const std::string& answer) { Heard += answer + " "; },
                                 [this](const std::exception_ptr&) { Heard += "error "; },
                                 [this] { Heard += "end "; });
    }
    Operation Ask;
    std::string Heard;
};

}  // namespace

TEST_F(ReactiveOperationTest, AnswersGivenAtOnceReachTheRequester) {
    // Both handlers answer before anyone listens, so the answers are buffered, even the one after `Complete`.
    // Only the error is ignored, as the request has already ended.
    Subscription first = Ask.Subscribe([](const Operation::Context& request) {
        request.Next("first" + std::to_string(request.Parameter));
        request.Complete();
    });
    Subscription second = Ask.Subscribe([](const Operation::Context& request) {
        request.Next("second");
        request.Fail(std::make_exception_ptr(std::runtime_error("too late")));
    });
    Subscription requester = Listen(Ask.Execute(7));
    EXPECT_EQ(Heard, "first7 second end ");
}

TEST_F(ReactiveOperationTest, AnswersWaitWhileNobodyListens) {
    std::optional<Operation::Context> request;
    Subscription responder =
        Ask.Subscribe([&](const Operation::Context& context) { request.emplace(context); });
    Stream<std::string> answers = Ask.Execute(1);

    Subscription requester = Listen(answers);
    request->Next("live");
    Subscription another = Listen(answers);
    EXPECT_EQ(Heard, "live ");
    requester.Dispose();
    another.Dispose();

    request->Next("kept");
    request->Fail(std::make_exception_ptr(std::runtime_error("on purpose")));
    EXPECT_EQ(Heard, "live ");
    requester = Listen(answers);
    EXPECT_EQ(Heard, "live kept error ");
}

TEST_F(ReactiveOperationTest, AHandlersExceptionReachesTheRequester) {
    Subscription responder = (Ask | Where([](const Operation::Context&) { return true; })).Subscribe([] {
        throw std::runtime_error("on purpose");
    });
    Subscription requester = Listen(Ask.Execute(1));
    EXPECT_EQ(Heard, "error ");
}

TEST_F(ReactiveOperationTest, ATaskWaitsForTheLastAnswer) {
    std::optional<Operation::Context> request;
    Subscription responder =
        Ask.Subscribe([&](const Operation::Context& context) { request.emplace(context); });
    Task<std::string> answer = Last(Ask.Execute(1));
    request->Next("no");
    request->Next("yes");
    EXPECT_FALSE(answer.IsDone());
    request->Complete();
    ASSERT_TRUE(answer.IsDone());
    EXPECT_EQ(answer.operator co_await().await_resume(), "yes");
}
