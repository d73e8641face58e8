#pragma once

#include <optional>
#include <string>
#include <string_view>

// Files that are whole at any moment, also after a kill or an empty battery: a reader finds either the
// old content or the new. Any thread may call; a write waits for the disk, so a game does it on a worker.
// Failures throw a `std::system_error` that names the file.
namespace Engine::SafeFile {

// Makes missing folders on the way.
void Write(const std::string& path, std::string_view content);

// The same in two steps, through a temporary file with a name of the caller's choice: so several files can
// change together. A kill may leave it behind, cut off or whole.
void Prepare(const std::string& temporary, std::string_view content);
void Replace(const std::string& path, const std::string& temporary);

// Writes what nobody has written yet, and gives what the file holds: another process may have been faster.
std::string WriteFirst(const std::string& path, std::string_view content);

// None if there is no such file. What can't be read is tried again for a moment: disks wake up, and other
// programs close their files. Only plain files are read: a pipe may stay silent, and a device never end.
std::optional<std::string> Read(const std::string& path);
// Also from a pipe, to its end: `robot <(tools/way)`.
std::optional<std::string> ReadStream(const std::string& path);

// Also if it can't be read.
bool Exists(const std::string& path);
void Remove(const std::string& path);

// Renames a file whose content makes no sense, so that nothing overwrites it. Gives its new path.
std::string KeepAside(const std::string& path);

}  // namespace Engine::SafeFile
