#pragma once

#include <cstddef>
#include <exception>
#include <string>
#include <string_view>

namespace Engine {

// Why data was rejected, and where: "levels/a.json: Tiles[3].Speed: expected a number, found text". The
// location grows from the inside out as the error travels, even from one file into another that refers to it.
class DataError : public std::exception {
public:
    explicit DataError(std::string reason);

    void InField(std::string_view name);
    void InItem(std::size_t index);
    void InFile(std::string_view file);

    // The location within the file: "Tiles[3].Speed".
    const std::string& Field() const { return _field; }
    const char* what() const noexcept override { return _text.c_str(); }

private:
    // Turns the text so far into the reason for an error in an outer file.
    void LeaveFile();
    void UpdateText();

    std::string _file;
    std::string _field;
    std::string _reason;
    std::string _text;
};

}  // namespace Engine
