#pragma once

#include <optional>
#include <string>
#include <string_view>

// Files that are whole at any moment, also after a kill or an empty battery: a reader finds either the
// old content or the new. Any thread may call; a write waits for the disk, so a game does it on a worker.
// Failures throw a `std::runtime_error` that names the file.
namespace Engine::SafeFile {

// Makes missing folders on the way.
void Write(const std::string& path, std::string_view content);
// The same through a temporary file with a name of the caller's choice. A kill may leave it behind, cut off
// or whole.
void Write(const std::string& path, std::string_view content, const std::string& temporary);

// Writes what nobody has written yet, and gives what the file holds: another process may have been faster.
std::string WriteFirst(const std::string& path, std::string_view content);

// None if there is no such file.
std::optional<std::string> Read(const std::string& path);

bool Exists(const std::string& path);
void Remove(const std::string& path);

// Renames a file whose content makes no sense, so that nothing overwrites it. Gives its new path.
std::string KeepAside(const std::string& path);

}  // namespace Engine::SafeFile
