#pragma once

#include <cstddef>
#include <exception>
#include <string>
#include <string_view>

namespace Engine {

// Why a piece of data was refused, and where: "levels/a.json: Tiles[3].Speed: expected a number, found text".
// The place grows from the inside out while the error travels, also from a file into one that needs it.
class DataError : public std::exception {
public:
    explicit DataError(std::string reason);

    void InField(std::string_view name);
    void InItem(std::size_t index);
    void InFile(std::string_view file);

    // Without the file.
    const std::string& Field() const { return _field; }
    const char* what() const noexcept override { return _text.c_str(); }

private:
    // What is told so far becomes the reason of a wider place.
    void LeaveFile();
    void UpdateText();

    std::string _file;
    std::string _field;
    std::string _reason;
    std::string _text;
};

}  // namespace Engine
