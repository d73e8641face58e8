/*
 * Decodes a sound file through libsndfile, in blocks of floats that become 16-bit integers. The
 * constructor checks the format and sizes the block for its channels; each `Read` continues where
 * the last one, or `Seek`, left the file.
 */
#include "engine/audio/SoundFile.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include <sndfile.h>

namespace Engine {

constexpr int BlockFrames = 2048;

SoundFile::SoundFile(const std::string& path) {
    SF_INFO info{};
    _file = sf_open(path.c_str(), SFM_READ, &info);
    if (!_file) throw std::runtime_error(sf_strerror(nullptr));
    if (info.channels < 1 || info.channels > 2 || info.samplerate <= 0 || info.frames <= 0) {
        // The destructor doesn't run when a constructor throws, so the file is closed here.
        sf_close(_file);
        throw std::runtime_error(info.frames <= 0 ? "it is empty" : "it has more than two channels");
    }
    _rate = info.samplerate;
    _channels = info.channels;
    _frames = info.frames;
    _block.resize(static_cast<std::size_t>(BlockFrames) * _channels);
}

SoundFile::~SoundFile() { sf_close(_file); }

// `samples` needs room for `frames` times the number of channels. 5000 frames are read as 2048,
// 2048 and 904.
int SoundFile::Read(std::int16_t* samples, int frames) {
    int framesRead = 0;
    while (framesRead < frames) {
        auto count = static_cast<int>(
            sf_readf_float(_file, _block.data(), std::min(frames - framesRead, BlockFrames)));
        if (count <= 0) break;
        // Compressed sounds can slightly exceed the full range, which would overflow the integers.
        for (int i = 0; i < count * _channels; ++i)
            *samples++ = static_cast<std::int16_t>(std::lrint(std::clamp(_block[i], -1.0f, 1.0f) * 32767));
        framesRead += count;
    }
    return framesRead;
}

void SoundFile::Seek(std::int64_t frame) { sf_seek(_file, frame, SEEK_SET); }

}  // namespace Engine
