/*
 * Tests an operation that hands each request to its handlers and returns their answers to the
 * caller as one stream. Handlers answer through the request's context, at once or later, with
 * values, an end or an error. The fixture writes down what a listener receives as words in
 * `Transcript`, so one comparison covers content and order.
 */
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
    Subscription RecordAnswers(const Stream<std::string>& answers) {
        return answers.Subscribe([this](const std::string& answer) { Transcript += answer + " "; },
                                 [this](const std::exception_ptr&) { Transcript += "error "; },
                                 [this] { Transcript += "end "; });
    }
    Operation Query;
    std::string Transcript;
};

}  // namespace

TEST_F(ReactiveOperationTest, AnswersGivenAtOnceReachTheListener) {
    // Both handlers answer before anyone listens, so the answers are buffered, even the one after `Complete`.
    // The error is ignored, as a stream ends only once.
    Subscription firstHandler = Query.Subscribe([](const Operation::Context& request) {
        request.Next("first" + std::to_string(request.Parameter));
        request.Complete();
    });
    Subscription secondHandler = Query.Subscribe([](const Operation::Context& request) {
        request.Next("second");
        request.Fail(std::make_exception_ptr(std::runtime_error("too late")));
    });
    // `Execute` has called both handlers by the time it returns. The listener then gets the
    // buffered values in order, and the end only after them.
    Subscription listener = RecordAnswers(Query.Execute(7));
    EXPECT_EQ(Transcript, "first7 second end ");
}

TEST_F(ReactiveOperationTest, AnswersWaitWhileNobodyListens) {
    // Empty until `Execute` calls the handler, which merely keeps a copy of the context so that
    // the test can answer later.
    std::optional<Operation::Context> request;
    Subscription handler =
        Query.Subscribe([&](const Operation::Context& context) { request.emplace(context); });
    Stream<std::string> answers = Query.Execute(1);

    Subscription listener = RecordAnswers(answers);
    request->Next("live");
    // `live` has already reached a listener and so wasn't kept. The second listener gets nothing.
    Subscription secondListener = RecordAnswers(answers);
    EXPECT_EQ(Transcript, "live ");
    listener.Dispose();
    secondListener.Dispose();

    // With both listeners gone, the value and the error after it are kept, in this order, for
    // whoever listens next.
    request->Next("kept");
    request->Fail(std::make_exception_ptr(std::runtime_error("on purpose")));
    EXPECT_EQ(Transcript, "live ");
    listener = RecordAnswers(answers);
    EXPECT_EQ(Transcript, "live kept error ");
}

TEST_F(ReactiveOperationTest, AHandlersExceptionReachesTheListener) {
    // The filter lets everything through but puts an operator between the operation and the
    // handler. The exception still has to arrive as an error in the answers and not escape from
    // `Execute`.
    Subscription handler = (Query | Where([](const Operation::Context&) { return true; })).Subscribe([] {
        throw std::runtime_error("on purpose");
    });
    Subscription listener = RecordAnswers(Query.Execute(1));
    EXPECT_EQ(Transcript, "error ");
}

TEST_F(ReactiveOperationTest, ATaskWaitsForTheLastAnswer) {
    std::optional<Operation::Context> request;
    Subscription handler =
        Query.Subscribe([&](const Operation::Context& context) { request.emplace(context); });
    // Which answer is the last is known only when the stream completes, so `yes` alone doesn't
    // finish the task.
    Task<std::string> answer = Last(Query.Execute(1));
    request->Next("no");
    request->Next("yes");
    EXPECT_FALSE(answer.IsDone());
    request->Complete();
    ASSERT_TRUE(answer.IsDone());
    // Reads the result without a coroutine. That needs a finished task, hence the `ASSERT_TRUE`
    // above, which would end the test here.
    EXPECT_EQ(answer.operator co_await().await_resume(), "yes");
}
