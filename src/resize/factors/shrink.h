// The two ways in which a resize by factors shrinks without aliasing. Both return ovkOk or, with nothing written,
// ovkErrSize or ovkErrNoMemory.
#pragma once

#include "frame/buffer.h"
#include "frame/workspace.h"
#include "resize/factors/planes.h"

namespace ovk::resizing {

// A filter that widens as the image shrinks.
template <class T> OvkResult antialias(const Planes<T>& planes, const Mapping& mapping, Workspace callers);

// The mean of the area under each pixel.
template <class T> OvkResult shrinkToMeans(const Planes<T>& planes, const Mapping& mapping, Workspace callers);

// Hands `work` so many bytes. The caller's buffer is sized by the regions alone, and a tiny factor can need more.
template <class Work> OvkResult withMemory(Size bytes, Workspace callers, const Work& work) {
    alignas(64) uint8_t onStack[48 * 1024];
    const bool fitsStack = bytes.value() <= int64_t{sizeof onStack};
    if (fitsStack || bytes.value() <= callers.room<uint8_t>()) {
        work(fitsStack ? Workspace(onStack, bytes) : callers);
        return ovkOk;
    }
    const Buffer<uint8_t> own(bytes.value());
    if (!own) return ovkErrNoMemory;
    work(Workspace(own, bytes));
    return ovkOk;
}

}  // namespace ovk::resizing
