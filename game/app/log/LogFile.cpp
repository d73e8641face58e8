/*
 * Writes engine log lines to a file through one registered instance. `Construct` claims
 * `currentFile` and sets the path, `Begin` subscribes that instance to the engine's log, and each
 * line then goes to `HandleLog`. The destructor ends the subscription and frees `currentFile` for
 * another instance.
 */
#include "game/app/log/LogFile.h"

#include "engine/device/Device.h"

#include <cerrno>
#include <cstdlib>
#include <cstring>
#include <memory>
#include <stdexcept>

#include <execinfo.h>

namespace Corvane::SDK::Core {

namespace {

LogFile* currentFile = nullptr;

// The stack trace of the code that is writing to the log.
std::string StackTrace() {
    // This function and its caller.
    constexpr int SkippedCalls = 2;
    void* calls[40];
    int count = ::backtrace(calls, 40);
    std::unique_ptr<char*, void (*)(void*)> symbols(::backtrace_symbols(calls, count), std::free);
    std::string trace;
    for (int i = SkippedCalls; symbols && i < count; ++i)
        trace.append("    ").append(symbols.get()[i]).append("\n");
    return trace;
}

}  // namespace

LogFile::~LogFile() {
    if (_listener) Engine::Log::StopListening(_listener);
    if (currentFile == this) currentFile = nullptr;
}

void LogFile::Construct(Device& device) {
    if (currentFile) throw std::logic_error("a second log file");
    currentFile = this;
    _path = device.DataFolder() + "/application.log";
}

void LogFile::Begin() {
    if (!currentFile || currentFile->_listener) return;
    currentFile->_listener =
        Engine::Log::Listen([file = currentFile](const LogLine& line) { file->HandleLog(line); });
}

void LogFile::HandleLog(const LogLine& line) {
    if (_hasFailed) return;
    // Opened by the first line only, so the truncation happens once. A failed open puts the stream
    // in a failed state, which the check after the flush catches.
    if (!_writer.is_open()) _writer.open(_path, std::ios::trunc);
    _writer << line.Text << '\n';
    if (line.Level >= Engine::LogLevel::Error) _writer << StackTrace();
    // Without the flush, text could stay in the buffer, where a crash would lose it and a disk
    // error would go unnoticed until later.
    _writer.flush();
    if (_writer) return;
    // Set first, because the errors logged here come back to this function.
    _hasFailed = true;
    // Copied before logging, because the calls below may change `errno`.
    std::string cause = std::strerror(errno);
    Engine::Log::Error("Error while writing log to disk");
    Engine::Log::Write(Engine::LogLevel::Exception, _path + ": " + cause);
}

}  // namespace Corvane::SDK::Core
