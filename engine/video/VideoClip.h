#pragma once

#include "engine/data/Assets.h"

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

namespace Engine {

// A film: packed VP9 pictures from a WebM file. What can be heard with it is an `AudioClip` beside it.
class VideoClip {
public:
    // Throws a `DataError` if there is nothing to show. A file that is cut off or damaged ends there. Any
    // thread may call; it takes longer than a frame has time.
    static std::shared_ptr<VideoClip> Read(const std::string& path);

    int Width() const { return _width; }
    int Height() const { return _height; }
    double Seconds() const { return _seconds; }
    // Whether the file goes on to its end.
    bool IsWhole() const { return _isWhole; }

    std::size_t PictureCount() const { return _pictures.size(); }
    // When a picture is to be seen, from the start.
    double SecondsOf(std::size_t picture) const { return _pictures[picture].Seconds; }
    std::span<const std::uint8_t> PackedPicture(std::size_t picture) const {
        return {reinterpret_cast<const std::uint8_t*>(_bytes.data()) + _pictures[picture].Begin,
                _pictures[picture].Size};
    }

private:
    struct Picture {
        double Seconds;
        std::size_t Begin;
        std::size_t Size;
    };
    class Parser;

    int _width = 0;
    int _height = 0;
    double _seconds = 0;
    bool _isWhole = false;
    std::vector<Picture> _pictures;
    std::string _bytes;
};

template <>
struct AssetKind<VideoClip> {
    static constexpr std::string_view Extension = ".webm";
    static std::shared_ptr<VideoClip> Load(Assets& assets, const std::string& address) {
        return VideoClip::Read(assets.PathOf(address, Extension));
    }
};

}  // namespace Engine
