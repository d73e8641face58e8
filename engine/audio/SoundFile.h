#pragma once

#include <cstdint>
#include <string>
#include <vector>

struct sf_private_tag;

namespace Engine {

// Reads a sound file as 16-bit samples.
class SoundFile {
public:
    // Throws if the file can't be read, is empty or has more than two channels.
    explicit SoundFile(const std::string& path);
    ~SoundFile();
    SoundFile(const SoundFile&) = delete;
    SoundFile& operator=(const SoundFile&) = delete;

    int Rate() const { return _rate; }
    int Channels() const { return _channels; }
    // A frame is one sample of each channel.
    std::int64_t Frames() const { return _frames; }

    // Returns how many frames were read; fewer than asked for at the end or where the file is damaged.
    int Read(std::int16_t* samples, int frames);
    void Seek(std::int64_t frame);

private:
    sf_private_tag* _file = nullptr;
    int _rate = 0;
    int _channels = 0;
    std::int64_t _frames = 0;
    std::vector<float> _block;
};

}  // namespace Engine
