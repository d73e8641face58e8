/*
 * Builds a WebM file with a single VP9 track in memory, as elements nested in each other. An
 * element starts with its length, so its content must be complete before it is wrapped. Pictures
 * therefore gather in an open cluster, which is wrapped and moved to the finished ones when the
 * next cluster starts or the file is saved. Saving then puts the header, the info and the track
 * description in front of the clusters.
 */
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
std::string BigEndianBytes(std::uint64_t number, int count) {
    std::string bytes;
    for (int i = count - 1; i >= 0; --i) bytes += static_cast<char>(number >> (8 * i));
    return bytes;
}

// Ids are written as they stand, since their leading bits already tell their length. Content of 5
// bytes gets the length bytes 01 00 00 00 00 00 00 05.
std::string Element(Id id, std::string_view content) {
    // Rounds the used bits up to whole bytes: 0xA3 has 8 bits and takes 1 byte, 0x4282 has 15 and
    // takes 2.
    int idByteCount = (std::bit_width(static_cast<std::uint32_t>(id)) + 7) / 8;
    // The length takes eight bytes. The first of them is 0x01, which says so.
    return BigEndianBytes(id, idByteCount) + BigEndianBytes(content.size() | 1ull << 56, 8) +
           std::string(content);
}

// Spends eight bytes on even a small number, as leading zeros don't change its value.
std::string NumberElement(Id id, std::uint64_t number) { return Element(id, BigEndianBytes(number, 8)); }

}  // namespace

// The rate must be above zero, as both `Add` and `Save` divide by it.
WebmWriter::WebmWriter(int width, int height, int picturesPerSecond)
    : _width(width), _height(height), _picturesPerSecond(picturesPerSecond) {}

void WebmWriter::Add(std::span<const std::uint8_t> encodedPicture, bool isKeyFrame) {
    // Computed from the count instead of adding up rounded steps, so that rounding errors don't
    // grow: 30 pictures a second give 0, 33, 66 and 100 ms.
    std::int64_t time = 1000ll * _pictureCount++ / _picturesPerSecond;
    // A picture's time is stored in milliseconds since the start of its cluster, as a signed 16-bit number.
    // Such numbers end at 32 s, so no cluster may be longer.
    if (isKeyFrame || time - _clusterStartMilliseconds > 30000) {
        CloseCluster();
        _clusterStartMilliseconds = time;
    }
    // The track number 1 in a single byte, whose top bit marks the length. It must match the
    // `TrackNumber` written in `Save`.
    constexpr char FirstTrack = '\x81';
    std::string block(1, FirstTrack);
    block += BigEndianBytes(static_cast<std::uint64_t>(time - _clusterStartMilliseconds), 2);
    block += isKeyFrame ? '\x80' : '\0';
    block.append(encodedPicture.begin(), encodedPicture.end());
    _openCluster += Element(SimpleBlock, block);
}

void WebmWriter::CloseCluster() {
    // The first picture gets here with nothing collected, and no empty cluster may result from it.
    if (_openCluster.empty()) return;
    _finishedClusters +=
        Element(Cluster, NumberElement(Timecode, static_cast<std::uint64_t>(_clusterStartMilliseconds)) +
                             _openCluster);
    _openCluster.clear();
}

void WebmWriter::Save(const std::string& path) {
    CloseCluster();
    std::string ebmlHeader =
        Element(Ebml, NumberElement(EbmlReadVersion, 1) + Element(DocType, "webm") +
                          NumberElement(DocTypeVersion, 2) + NumberElement(DocTypeReadVersion, 2));
    // A time unit is 1,000,000 ns, so this duration, the cluster times and the block times all
    // count milliseconds.
    double durationMilliseconds = 1000.0 * _pictureCount / _picturesPerSecond;
    std::string info = Element(
        Info, NumberElement(TimecodeScale, 1000000) +
                  Element(Duration, BigEndianBytes(std::bit_cast<std::uint64_t>(durationMilliseconds), 8)) +
                  Element(MuxingApp, "Pelko") + Element(WritingApp, "Pelko"));
    std::string video = Element(Video, NumberElement(PixelWidth, static_cast<std::uint64_t>(_width)) +
                                           NumberElement(PixelHeight, static_cast<std::uint64_t>(_height)));
    auto nanosecondsPerPicture = static_cast<std::uint64_t>(1000000000 / _picturesPerSecond);
    std::string tracks = Element(
        Tracks, Element(TrackEntry, NumberElement(TrackNumber, 1) + NumberElement(TrackUid, 1) +
                                        NumberElement(TrackType, 1) + Element(CodecId, "V_VP9") +
                                        NumberElement(DefaultDuration, nanosecondsPerPicture) + video));
    Engine::SafeFile::Write(path, ebmlHeader + Element(Segment, info + tracks + _finishedClusters));
}
