#pragma once

#include "engine/data/Assets.h"

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

namespace Engine {

// A video: compressed VP9 pictures from a WebM file. Its sound is a separate `AudioClip`.
class VideoClip {
public:
    // Throws a `DataError` if there is nothing to show. If the file is truncated or damaged, the clip ends
    // where the damage begins. Any thread may call this; it takes longer than a frame.
    static std::shared_ptr<VideoClip> Read(const std::string& path);

    int Width() const { return _width; }
    int Height() const { return _height; }
    double Seconds() const { return _seconds; }
    // Whether the file is complete and undamaged.
    bool IsComplete() const { return _isComplete; }

    std::size_t PictureCount() const { return _pictures.size(); }
    // When a picture is due, in seconds from the start.
    double PictureStartSeconds(std::size_t index) const { return _pictures[index].StartSeconds; }
    std::span<const std::uint8_t> CompressedPicture(std::size_t index) const {
        return {reinterpret_cast<const std::uint8_t*>(_bytes.data()) + _pictures[index].Begin,
                _pictures[index].Size};
    }

private:
    // Where a compressed picture is in `_bytes`, and when it is due.
    struct PictureEntry {
        double StartSeconds;
        std::size_t Begin;
        std::size_t Size;
    };
    class Parser;

    int _width = 0;
    int _height = 0;
    double _seconds = 0;
    bool _isComplete = false;
    std::vector<PictureEntry> _pictures;
    std::string _bytes;
};

template <>
struct AssetLoader<VideoClip> {
    static constexpr std::string_view Extension = ".webm";
    static std::shared_ptr<VideoClip> Load(Assets& assets, const std::string& address) {
        return VideoClip::Read(assets.PathOf(address, Extension));
    }
};

}  // namespace Engine
