#pragma once

#include <optional>
#include <string>
#include <string_view>

// Files that are intact at any moment, even if the game is killed or the battery runs out: a reader finds
// either the old content or the new. Thread-safe. Writing waits for the disk: use a `FileWriter` if that
// would hold up a frame. Failures throw a `std::system_error` that names the file.
namespace Engine::SafeFile {

// Replaces the whole file, or creates it together with missing folders.
void Write(const std::string& path, std::string_view content);

// `WriteTemporary` and `Replace` do the work of `Write` in two steps, through a temporary file named by the
// caller. To change several files, write all temporary files before replacing the first file. Then, if the
// disk is full, all files keep their old content. If the game is killed, a temporary file may be left behind,
// complete or not.
void WriteTemporary(const std::string& temporaryPath, std::string_view content);
void Replace(const std::string& path, const std::string& temporaryPath);

// Returns the content that the file has now, which may come from another process.
std::string WriteIfMissingOrEmpty(const std::string& path, std::string_view content);

// No value if there is no such file. Unreadable files are retried for a moment: a sleeping disk may wake up,
// or another program may close the file. Throws for pipes and devices, which might block or never end.
std::optional<std::string> Read(const std::string& path);
// Reads a file or a pipe to its end, as in `./robot <(echo 'until scene LoadingScene')`.
std::optional<std::string> ReadFileOrPipe(const std::string& path);

// Returns true even for a file that can't be read.
bool Exists(const std::string& path);
void Remove(const std::string& path);

// Renames a damaged or unreadable file, so that nothing overwrites it. Returns its new path.
std::string SetAside(const std::string& path);

}  // namespace Engine::SafeFile
