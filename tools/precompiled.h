// What nearly every file includes, compiled once. A file still includes what it uses.
#pragma once

#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <span>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/core/log.h"
#include "engine/core/world.h"
#include "engine/time/routine.h"

// Compiled once, in engine/core/instances.cpp, not in every file that uses them.
extern template class std::basic_string<char>;
extern template class std::vector<std::string>;
extern template class std::vector<engine::Data>;
extern template class std::vector<std::pair<std::string, engine::Data>>;
extern template class std::function<void()>;
extern template class engine::Event<>;
