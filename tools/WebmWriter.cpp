#include "tools/WebmWriter.h"

#include "engine/data/SafeFile.h"

#include <bit>

namespace {

// The ids of elements in a WebM file.
enum Id : std::uint32_t {
    Ebml = 0x1A45DFA3,
    EbmlReadVersion = 0x42F7,
    DocType = 0x4282,
    DocTypeVersion = 0x4287,
    DocTypeReadVersion = 0x4285,
    Segment = 0x18538067,
    Info = 0x1549A966,
    TimecodeScale = 0x2AD7B1,
    Duration = 0x4489,
    MuxingApp = 0x4D80,
    WritingApp = 0x5741,
    Tracks = 0x1654AE6B,
    TrackEntry = 0xAE,
    TrackNumber = 0xD7,
    TrackUid = 0x73C5,
    TrackType = 0x83,
    CodecId = 0x86,
    DefaultDuration = 0x23E383,
    Video = 0xE0,
    PixelWidth = 0xB0,
    PixelHeight = 0xBA,
    Cluster = 0x1F43B675,
    Timecode = 0xE7,
    SimpleBlock = 0xA3,
};

// Returns the lowest `count` bytes of a number. WebM wants the most significant byte first.
std::string Bytes(std::uint64_t number, int count) {
    std::string bytes;
    for (int i = count - 1; i >= 0; --i) bytes += static_cast<char>(number >> (8 * i));
    return bytes;
}

std::string Element(Id id, std::string_view content) {
    int idBytes = (std::bit_width(static_cast<std::uint32_t>(id)) + 7) / 8;
    // The length's first byte, 0x01, says that it is eight bytes long.
    return Bytes(id, idBytes) + Bytes(content.size() | 1ull << 56, 8) + std::string(content);
}

std::string Number(Id id, std::uint64_t number) { return Element(id, Bytes(number, 8)); }

}  // namespace

WebmWriter::WebmWriter(int width, int height, int picturesPerSecond)
    : _width(width), _height(height), _rate(picturesPerSecond) {}

void WebmWriter::Add(std::span<const std::uint8_t> encoded, bool isKeyFrame) {
    std::int64_t time = 1000ll * _pictureCount++ / _rate;
    // Begin a new cluster after 30 s at most: times within one are signed 16-bit numbers of milliseconds,
    // which end at 32 s.
    if (isKeyFrame || time - _clusterStartMilliseconds > 30000) {
        CloseCluster();
        _clusterStartMilliseconds = time;
    }
    constexpr char Track = '\x81';
    std::string block(1, Track);
    block += Bytes(static_cast<std::uint64_t>(time - _clusterStartMilliseconds), 2);
    block += isKeyFrame ? '\x80' : '\0';
    block.append(encoded.begin(), encoded.end());
    _cluster += Element(SimpleBlock, block);
}

void WebmWriter::CloseCluster() {
    if (_cluster.empty()) return;
    _finishedClusters +=
        Element(Cluster, Number(Timecode, static_cast<std::uint64_t>(_clusterStartMilliseconds)) + _cluster);
    _cluster.clear();
}

void WebmWriter::Save(const std::string& path) {
    CloseCluster();
    std::string head = Element(Ebml, Number(EbmlReadVersion, 1) + Element(DocType, "webm") +
                                         Number(DocTypeVersion, 2) + Number(DocTypeReadVersion, 2));
    double milliseconds = 1000.0 * _pictureCount / _rate;
    std::string info =
        Element(Info, Number(TimecodeScale, 1000000) +
                          Element(Duration, Bytes(std::bit_cast<std::uint64_t>(milliseconds), 8)) +
                          Element(MuxingApp, "Pelko") + Element(WritingApp, "Pelko"));
    std::string video = Element(Video, Number(PixelWidth, static_cast<std::uint64_t>(_width)) +
                                           Number(PixelHeight, static_cast<std::uint64_t>(_height)));
    std::string tracks = Element(
        Tracks, Element(TrackEntry,
                        Number(TrackNumber, 1) + Number(TrackUid, 1) + Number(TrackType, 1) +
                            Element(CodecId, "V_VP9") +
                            Number(DefaultDuration, static_cast<std::uint64_t>(1000000000 / _rate)) + video));
    Engine::SafeFile::Write(path, head + Element(Segment, info + tracks + _finishedClusters));
}
