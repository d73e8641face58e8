#pragma once

#include <cstddef>
#include <exception>
#include <string>
#include <string_view>

namespace Engine {

// Why data was rejected, and where: "levels/a.json: Tiles[3].Speed: expected a number, found text". The code
// that reads a field, an item or a file catches the error, adds that part of the location and rethrows it. If
// one file refers to another, the message names both.
class DataError : public std::exception {
public:
    explicit DataError(std::string reason);

    void PrependField(std::string_view name);
    void PrependItem(std::size_t index);
    void PrependFile(std::string_view file);

    // The location within the file: "Tiles[3].Speed".
    const std::string& FieldPath() const { return _fieldPath; }
    const char* what() const noexcept override { return _text.c_str(); }

private:
    // Called before a location is added. If the error already names a file, the new location is in a second
    // file, which refers to the first. The message about the first file then becomes the reason for the
    // error in the second.
    void MoveFileIntoReason();
    void UpdateText();

    std::string _file;
    std::string _fieldPath;
    std::string _reason;
    std::string _text;
};

}  // namespace Engine
