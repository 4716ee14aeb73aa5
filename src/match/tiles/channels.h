// Images of any type and layout, read into and written from rows of floats or doubles, one channel at a time. Nothing
// else on the way through the tiles knows the caller's types.
#pragma once

#include "vector/convert.h"

namespace ovk::match {

// The elements of one channel are brought together, or spread out, in pieces of this length.
inline constexpr int channelPiece = 256;

template <class Real> class ChannelReader {
public:
    template <class T>
    ChannelReader(Image<const T> image, int channels)
        : image{(const char*)image.data, image.step}, channels(channels), read(readAs<T>) {}

    void operator()(Real* values, int count, OvkPoint2D from, int channel) const {
        read(values, count, image.line(from.y), std::ptrdiff_t{from.x} * channels + channel, channels);
    }

private:
    template <class T> static void readAs(Real* values, int count, const char* line, std::ptrdiff_t x, int channels) {
        const T* element = (const T*)line + x;
        if (channels == 1) return convertRow(values, count, element);
        for (int done = 0; done < count; done += channelPiece) {
            T piece[channelPiece];
            const int n = std::min(count - done, channelPiece);
#pragma GCC unroll 4
            for (int i = 0; i < n; ++i)
                std::memcpy(piece + i, element + std::ptrdiff_t{done + i} * channels, sizeof(T));
            convertRow(values + done, n, piece);
        }
    }

    Image<const char> image;
    int channels;
    void (*read)(Real*, int, const char*, std::ptrdiff_t, int);
};

// Integers are rounded in the processor's mode and held within their range.
template <class Real> class ChannelWriter {
public:
    template <class T>
    ChannelWriter(Image<T> image, int channels)
        : image{(char*)image.data, image.step}, channels(channels), write(writeAs<T>) {}

    void operator()(const Real* values, int count, OvkPoint2D to, int channel) const {
        write(values, count, image.line(to.y), std::ptrdiff_t{to.x} * channels + channel, channels);
    }

private:
    template <class T> static void writeAs(const Real* values, int count, char* line, std::ptrdiff_t x, int channels) {
        T* element = (T*)line + x;
        if (channels == 1) return convertRow(element, count, values);
        for (int done = 0; done < count; done += channelPiece) {
            T piece[channelPiece];
            const int n = std::min(count - done, channelPiece);
            convertRow(piece, n, values + done);
#pragma GCC unroll 4
            for (int i = 0; i < n; ++i)
                std::memcpy(element + std::ptrdiff_t{done + i} * channels, piece + i, sizeof(T));
        }
    }

    Image<char> image;
    int channels;
    void (*write)(const Real*, int, char*, std::ptrdiff_t, int);
};

}  // namespace ovk::match
