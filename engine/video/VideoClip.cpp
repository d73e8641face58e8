/*
 * Finds the compressed pictures in a WebM file without decoding them. `VideoClip::Read` loads the
 * whole file into the clip, then has the WebM parser pull bytes through `BytesReader` and report
 * what it finds to `Parser`. That notes the first VP9 track, turns ticks into seconds and lists
 * where each picture of the track lies in the clip's bytes. An error status from a callback ends
 * the parsing, and the pictures listed by then remain usable.
 */
#include "engine/video/VideoClip.h"

#include "engine/data/AssetType.h"
#include "engine/data/DataError.h"
#include "engine/data/SafeFile.h"

#include <algorithm>
#include <cstring>

#include <webm/callback.h>
#include <webm/reader.h>
#include <webm/webm_parser.h>

namespace Engine {

REGISTER_ASSET(VideoClip, "video");

// Reads from memory. The library's own reader would make a copy.
class BytesReader : public webm::Reader {
public:
    explicit BytesReader(std::string_view bytes) : _bytes(bytes) {}

    // Copies what is left if that is less than requested, and lets `Skip` move the position and
    // choose the status.
    webm::Status Read(std::size_t requestedCount, std::uint8_t* buffer, std::uint64_t* actualCount) override {
        const std::string_view part = _bytes.substr(_position, requestedCount);
        std::memcpy(buffer, part.data(), part.size());
        return Skip(requestedCount, actualCount);
    }
    // With 10 bytes left, a request for 16 moves on by 10 and is partial; the next one gets 0 and
    // the end of the file. The position thus never passes the end, which `substr` in `Read` relies
    // on, as it would throw.
    webm::Status Skip(std::uint64_t requestedCount, std::uint64_t* actualCount) override {
        *actualCount = std::min<std::uint64_t>(requestedCount, _bytes.size() - _position);
        _position += *actualCount;
        return webm::Status(*actualCount == requestedCount ? webm::Status::kOkCompleted
                            : *actualCount > 0             ? webm::Status::kOkPartial
                                                           : webm::Status::kEndOfFile);
    }
    std::uint64_t Position() const override { return _position; }

private:
    std::string_view _bytes;
    std::size_t _position = 0;
};

// Records where each picture is in the file. The clip ends where data is invalid.
class VideoClip::Parser : public webm::Callback {
public:
    explicit Parser(VideoClip& clip) : _clip(clip) {}

    webm::Status OnElementBegin(const webm::ElementMetadata& element, webm::Action* action) override {
        *action = webm::Action::kRead;
        // Only segments and clusters may claim more bytes than are left, as they do in a truncated file. Any
        // other element that did so could make the parser allocate far too much memory.
        if (element.id == webm::Id::kSegment || element.id == webm::Id::kCluster) return Ok();
        return element.size <= _clip._bytes.size() - element.position ? Ok() : InvalidValue();
    }
    webm::Status OnInfo(const webm::ElementMetadata&, const webm::Info& info) override {
        // The scale is in nanoseconds per tick. The usual 1000000 gives 0.001 seconds, which is
        // also the value used if the file has no such information.
        _secondsPerTick = static_cast<double>(info.timecode_scale.value()) / 1e9;
        return Ok();
    }
    webm::Status OnTrackEntry(const webm::ElementMetadata&, const webm::TrackEntry& track) override {
        // The first VP9 track wins; later ones, and those with other codecs such as sound, are
        // passed over without an error.
        if (_trackNumber || track.codec_id.value() != "V_VP9") return Ok();
        std::uint64_t width = track.video.value().pixel_width.value();
        std::uint64_t height = track.video.value().pixel_height.value();
        if (!width || !height || width > MaxSide || height > MaxSide) return InvalidValue();
        _trackNumber = track.track_number.value();
        _clip._width = static_cast<int>(width);
        _clip._height = static_cast<int>(height);
        return Ok();
    }
    webm::Status OnClusterBegin(const webm::ElementMetadata&, const webm::Cluster& cluster,
                                webm::Action* action) override {
        *action = webm::Action::kRead;
        _clusterTicks = static_cast<double>(cluster.timecode.value());
        return Ok();
    }
    webm::Status OnSimpleBlockBegin(const webm::ElementMetadata&, const webm::SimpleBlock& block,
                                    webm::Action* action) override {
        return BeginBlock(block, action);
    }
    webm::Status OnBlockBegin(const webm::ElementMetadata&, const webm::Block& block,
                              webm::Action* action) override {
        return BeginBlock(block, action);
    }
    webm::Status OnFrame(const webm::FrameMetadata& frame, webm::Reader* reader,
                         std::uint64_t* bytesLeft) override {
        // The parser may call this several times for one picture. Only the first call records it.
        if (*bytesLeft == frame.size) {
            std::vector<PictureEntry>& pictures = _clip._pictures;
            double previousSeconds = pictures.empty() ? 0 : pictures.back().StartSeconds;
            // Start times may repeat but never go back, as `VideoDecoder` compares each with the
            // next to drop late pictures. After a picture at 4 seconds, one at 3.9 or 14.1 ends
            // the clip, while one at 14 is accepted. The first must begin within 10 seconds.
            if (!(_blockSeconds >= previousSeconds && _blockSeconds <= previousSeconds + MaxPictureSeconds))
                return InvalidValue();
            pictures.push_back({_blockSeconds, static_cast<std::size_t>(frame.position),
                                static_cast<std::size_t>(frame.size)});
        }
        // Moves past the data without copying it, as the recorded position is enough to find it in
        // `_bytes`. This lowers `bytesLeft`, so a repeated call no longer equals the full size
        // above.
        return Skip(reader, bytesLeft);
    }

private:
    static constexpr std::uint64_t MaxSide = 4096;
    // If one picture stayed any longer, players would think the game had frozen.
    static constexpr double MaxPictureSeconds = 10;

    static webm::Status Ok() { return webm::Status(webm::Status::kOkCompleted); }
    static webm::Status InvalidValue() { return webm::Status(webm::Status::kInvalidElementValue); }

    // Blocks of other tracks are skipped, so `OnFrame` sees only pictures of the chosen one. A
    // block's time counts from its cluster: with ticks of 0.001 seconds, cluster 5000 and block 33
    // give 5.033 seconds.
    webm::Status BeginBlock(const webm::Block& block, webm::Action* action) {
        *action =
            _trackNumber && block.track_number == _trackNumber ? webm::Action::kRead : webm::Action::kSkip;
        _blockSeconds = (_clusterTicks + block.timecode) * _secondsPerTick;
        return Ok();
    }

    VideoClip& _clip;
    // 0 until a VP9 track is found; blocks before that are skipped.
    std::uint64_t _trackNumber = 0;
    double _secondsPerTick = 0.001;
    double _clusterTicks = 0;
    double _blockSeconds = 0;
};

std::shared_ptr<VideoClip> VideoClip::Read(const std::string& path) {
    std::optional<std::string> file = SafeFile::Read(path);
    if (!file) throw DataError("there is no video " + path);
    auto clip = std::make_shared<VideoClip>();
    // The bytes must be in their final place before the reader is made, as it only keeps a view of
    // them. The recorded positions count from their beginning, too.
    clip->_bytes = std::move(*file);
    Parser parser(*clip);
    BytesReader reader(clip->_bytes);
    try {
        // Stays false if the parser reports an error or throws.
        clip->_isComplete = webm::WebmParser().Feed(&parser, &reader).completed_ok();
    } catch (const std::exception&) {
        // Keep what was read so far.
    }
    if (clip->_pictures.empty()) throw DataError("there are no VP9 pictures in " + path);
    // The last picture stays as long as the others do on average.
    double lastStart = clip->_pictures.back().StartSeconds;
    // Pictures at 0, 0.04 and 0.08 have two intervals, so the clip lasts 0.08 + 0.08 / 2 = 0.12
    // seconds. A single picture has none, and dividing by 0 is avoided.
    std::size_t intervalCount = clip->_pictures.size() - 1;
    constexpr double DefaultInterval = 1 / 30.0;
    clip->_seconds =
        lastStart + (intervalCount ? lastStart / static_cast<double>(intervalCount) : DefaultInterval);
    return clip;
}

}  // namespace Engine
