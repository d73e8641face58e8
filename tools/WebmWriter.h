#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>

// Writes encoded VP9 pictures into a WebM file at a constant frame rate. Keeps them all in memory until
// `Save`.
class WebmWriter {
public:
    WebmWriter(int width, int height, int picturesPerSecond);

    void Add(std::span<const std::uint8_t> encodedPicture, bool isKeyFrame);
    // Throws if the file can't be written.
    void Save(const std::string& path);

private:
    void CloseCluster();

    int _width;
    int _height;
    int _picturesPerSecond;
    int _pictureCount = 0;
    std::int64_t _clusterStartMilliseconds = 0;
    std::string _openCluster;
    std::string _finishedClusters;
};
