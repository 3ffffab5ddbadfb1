// Pixels as a PNG file.
#pragma once

#include <string>

#include "engine/render/atlas.h"

namespace engine {

// Of opaque pixels. False, and a line in the log, when the file can't be written.
bool SavePng(const Pixels& pixels, const std::string& file);

}  // namespace engine
